namespace TwentyNine;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A message with any of seven answers below it. The table asks on <see cref="TwentyNineNewCommonPanel"/> now.</summary>
public sealed class TwentyNineCommonPanel : Node
{
    const float width = 600, height = 420;

    readonly Label title = new("", 40, 800, Palette.Plum) { Fits = true }, message = new("", 26, 600, Palette.Plum) { Wraps = true };
    readonly Dictionary<string, PushButton> buttons =
        new[] { "SINGLE", "SET", "CANCEL", "OK", "SHOW", "REDOUBLE", "DOUBLE" }.ToDictionary(static name => name, static name => PushButton.Secondary(name));

    public TwentyNineCommonPanel() : base("Message")
    {
        Size = new(width, height);
        Active = false;
        Add(new Panel()).Fill();
        Add(title).Sized(width - 80, 48).At(width / 2, 60);
        Add(message).Sized(width - 80, 120).At(width / 2, 160);
        foreach (var button in buttons.Values) Add(button).Hidden();
    }

    /// <param name="buttonNames">"SINGLE", "SET", "CANCEL", "OK", "SHOW", "REDOUBLE", "DOUBLE"; others show nothing</param>
    public void Showpanel(string title, string message, IEnumerable<string> buttonNames, Action? shown = null)
    {
        (this.title.Text, this.message.Text) = (title, message);
        PushButton[] asked = [.. buttonNames.Distinct().Where(buttons.ContainsKey).Select(name => buttons[name])];
        for (int i = 0; i < asked.Length; i++)
        {
            asked[i].Active = true;
            asked[i].Sized(Math.Min(208, (width - 60) / asked.Length - 10), 84)
                .At(width / 2 + (i - (asked.Length - 1) / 2f) * (asked[i].Width + 10), height - 80);
        }
        Active = true;
        shown?.Invoke();
    }

    public void HidePanel(Action? hidden = null)
    {
        foreach (var button in buttons.Values) button.Active = false;
        Active = false;
        hidden?.Invoke();
    }

    /// <summary>Hears of OK and CANCEL.</summary>
    public void AddListenerToBtns(Action listener) => buttons["OK"].Clicked = buttons["CANCEL"].Clicked = listener;
}

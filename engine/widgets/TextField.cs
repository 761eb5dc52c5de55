using SkiaSharp;

namespace Zolo.Engine;

/// <summary>One line of text that the player types. It takes the keys while it has the focus.</summary>
public class TextField : Node, ITakesText
{
    readonly Label shown;
    string text = "";
    int caret;

    public TextField(string hint, float size = 26)
    {
        Hint = hint;
        shown = Add(new Label(hint, size, 500) { Align = Align.Left });
        shown.Fill();
        Tapped = _ => World.Input.Focus = this;
        Show();
    }

    public string Hint { get; }
    public int MaxLength { get; set; } = 100;
    public SKColor TextColour { get; set; } = new(0xFF, 0xF6, 0xE5);
    public SKColor HintColour { get; set; } = new(0xE9, 0xC3, 0xD2);

    /// <summary>Called after every change by the player.</summary>
    public Action<string>? Changed { get; set; }
    /// <summary>The player pressed Enter.</summary>
    public Action<string>? Submitted { get; set; }

    public bool HasFocus => World.Input.Focus == this;

    public string Text
    {
        get => text;
        set
        {
            text = value;
            caret = text.Length;
            Show();
        }
    }

    public void Type(string typed)
    {
        typed = new string(typed.Where(static letter => !char.IsControl(letter)).ToArray());
        if (typed.Length == 0 || text.Length + typed.Length > MaxLength) return;
        Change(text.Insert(caret, typed), caret + typed.Length);
    }

    public void Press(Key key)
    {
        switch (key)
        {
            case Key.Backspace when caret > 0: Change(text.Remove(caret - 1, 1), caret - 1); break;
            case Key.Delete when caret < text.Length: Change(text.Remove(caret, 1), caret); break;
            case Key.Left: caret = Math.Max(0, caret - 1); break;
            case Key.Right: caret = Math.Min(text.Length, caret + 1); break;
            case Key.Home: caret = 0; break;
            case Key.End: caret = text.Length; break;
            case Key.Enter: Submitted?.Invoke(text); break;
        }
    }

    public void LoseFocus() { }

    void Change(string now, int place)
    {
        text = now;
        caret = place;
        Show();
        Changed?.Invoke(text);
    }

    void Show()
    {
        shown.Text = text.Length > 0 ? text : Hint;
        shown.Colour = text.Length > 0 ? TextColour : HintColour;
    }

    protected override void DrawOver(Painter painter)
    {
        if (!HasFocus || World.RealNow % 1 > 0.5) return;
        float x = TextLayout.Measure(text[..caret], shown.FontSize, shown.Weight) + 1, high = shown.FontSize * 1.1f;
        painter.Rect(x, (Height - high) / 2, 2.5f, high, TextColour, 1);
    }

    protected override void OnActive(bool active)
    {
        if (!active && HasFocus) World.Input.Focus = null;
    }
}

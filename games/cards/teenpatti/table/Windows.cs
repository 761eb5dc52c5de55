namespace Zolo.TeenPatti;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Another player asks for a side show; the time to answer runs.</summary>
public sealed class SideShowWindow : QuestionWindow
{
    readonly Label time;

    public SideShowWindow(Button accept, Button reject) : base("Side show", "Side show", "", accept, reject, 470, dims: false)
    {
        Frame.Anchor = new(0.5f, 0);
        Frame.At(0, 520).Wide(0, 250);
        time = Frame.Add(new Label("", 30, 800, Palette.Gold)).At(Frame.Width - 60, 46);
    }

    public string Time { set => time.Text = value; }

    public void Open(string words)
    {
        Words = words;
        Open();
    }
}

/// <summary>What a table plays for.</summary>
public sealed class LimitsList : Node
{
    readonly Label[] amounts = new Label[3];

    public LimitsList(float width) : base("Limits")
    {
        Size = new(width, 150);
        string[] names = ["Boot amount", "Chaal limit", "Pot limit"];
        for (int i = 0; i < names.Length; i++)
        {
            float y = 25 + 50 * i;
            Add(new Label(names[i], 26, 700, Palette.Plum) { Align = Align.Left }).Sized(width / 2, 50).At(width / 4, y);
            amounts[i] = Add(new Label("", 28, 700, Palette.Plum) { Align = Align.Right }).Sized(width / 2, 50).At(width * 0.75f, y);
        }
    }

    public void Show(params int[] limits)
    {
        for (int i = 0; i < amounts.Length; i++) amounts[i].Text = "$" + limits[i].ToString("N0", CultureInfo.InvariantCulture);
    }
}

public sealed class LimitsWindow : DialogWindow
{
    public LimitsWindow(Button okay) : base("Info", "Limits", 500, 400)
    {
        Limits = Frame.Add(new LimitsList(400)).At(Centre, 192);
        Frame.Add(okay).At(Centre, 320);
    }

    public LimitsList Limits { get; }
}

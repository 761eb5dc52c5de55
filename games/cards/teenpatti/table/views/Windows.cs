using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

namespace Zolo.TeenPatti;

/// <summary>A window over the table with a title and a sheet of paper.</summary>
public class Window : Node
{
    protected readonly Node Frame = new DialogFrame();
    readonly Label title = Texts.Title("", 40);
    readonly PanelMotion motion;

    public Window(string name, string heading, float width, float height, bool dims = true) : base(name)
    {
        this.Fill();
        if (dims) Add(new Dim());
        Add(Frame).Sized(width, height).Anchored(0.5f, 0.5f);
        Frame.Add(title).At(width / 2, 46);
        Heading = heading;
        motion = new PanelMotion(this, Frame);
        Active = false;
    }

    /// <summary>The hand beneath waits while the window is open.</summary>
    public bool HoldsGame { init => motion.HoldsGame = value; }

    /// <summary>What the back key does; without it the window waits for its answer.</summary>
    public Action? Back { init => motion.Back = value; }

    public string Heading { set => title.Text = value; }

    protected float Centre => Frame.Width / 2;

    public void Open() => motion.Open();
    public void Close() => motion.Close();
}

/// <summary>Says something and offers one or two ways on.</summary>
public class QuestionWindow : Window
{
    readonly Label text;

    public QuestionWindow(string name, string heading, string words, Button no, Button yes, float width = 560, bool dims = true) : base(name, heading, width, 340, dims)
    {
        text = Frame.Add(new Label(words, 26, 600, Palette.Plum) { Wraps = true }).Sized(width - 80, 100).At(Centre, 160);
        no.Width = yes.Width = (width - 2 * DialogFrame.Border - 60) / 2;
        Frame.Add(no).At(Centre - no.Width / 2 - 10, 258);
        Frame.Add(yes).At(Centre + yes.Width / 2 + 10, 258);
    }

    public string Words { set => text.Text = value; }
}

/// <summary>Another player asks for a side show; the time to answer runs.</summary>
public sealed class SideShowWindow : QuestionWindow
{
    readonly Label time;

    public SideShowWindow(Button no, Button yes) : base("Side show", "Side show", "", no, yes, 470, dims: false)
    {
        Frame.Anchor = new(0.5f, 0);
        Frame.Position = new(0, 250);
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
        for (int i = 0; i < amounts.Length; i++) amounts[i].Text = "$" + limits[i].ToString(CultureInfo.InvariantCulture);
    }
}

public sealed class LimitsWindow : Window
{
    public LimitsWindow(Button okay) : base("Info", "Limits", 500, 400)
    {
        Limits = Frame.Add(new LimitsList(400)).At(Centre, 192);
        Frame.Add(okay).At(Centre, 320);
    }

    public LimitsList Limits { get; }
}

namespace Zolo.CardKit;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>A window over the table with a title and a sheet of paper.</summary>
public class DialogWindow : Node
{
    protected readonly Node Frame = new DialogFrame();
    readonly Label title = Texts.Title("", 40);
    readonly PanelMotion motion;

    public DialogWindow(string name, string heading, float width, float height, bool dims = true) : base(name)
    {
        this.Fill();
        if (dims) Add(new Dim());
        Add(Frame).Sized(width, height).Anchored(0.5f, 0.5f);
        Frame.Add(title).Anchored(0.5f, 0).At(0, 46);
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

/// <summary>Says something and offers two ways on.</summary>
public class QuestionWindow : DialogWindow
{
    readonly Label text;

    /// <param name="right">the safe answer, in marigold</param>
    public QuestionWindow(string name, string heading, string words, Button left, Button right, float width = 560, bool dims = true)
        : base(name, heading, width, 340, dims)
    {
        text = Frame.Add(new Label(words, 26, 600, Palette.Plum) { Wraps = true }).Sized(width - 80, 100).At(Centre, 160);
        left.Width = right.Width = (width - 2 * DialogFrame.Border - 60) / 2;
        Frame.Add(left).At(Centre - left.Width / 2 - 10, 258);
        Frame.Add(right).At(Centre + right.Width / 2 + 10, 258);
    }

    public string Words { set => text.Text = value; }
}

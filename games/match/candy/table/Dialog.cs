namespace CandyMatch;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>A window over the game with a title and a button that closes it.</summary>
public sealed class Dialog : Node
{
    public const float Wide = 580, Half = Wide / 2;

    readonly PanelMotion motion;
    readonly Label title;

    public Dialog(string heading, float height, bool canClose = true) : base(heading)
    {
        this.Fill();
        Solid = true;
        Add(new Dim());
        Add(Window).Sized(Wide, height).Anchored(0.5f, 0.5f).At(0, -20);
        title = Window.Add(Texts.Title(heading, 40)).At(Half, 46);
        motion = new(this, Window) { Closed = () => Closed() };
        if (canClose)
        {
            motion.Back = Close;
            Window.Add(new RoundButton("close", Close, size: 60)).At(Wide - 44, 40);
        }
        Active = false;
    }

    public DialogFrame Window { get; } = new();
    public string Heading { set => title.Text = value; }
    public bool IsOpen => motion.IsOpen;

    /// <summary>Told when it closes, however.</summary>
    public Action Closed { get; set; } = static () => { };

    public void Open() => motion.Open(seconds: 0.3);
    public void Close() => motion.Close();
}

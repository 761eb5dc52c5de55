namespace CandyMatch;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>A window over the game with a title and a button that closes it.</summary>
public sealed class Dialog : Node
{
    public const float Wide = 580, Half = Wide / 2;

    const float column = 442;

    readonly PanelMotion motion;
    readonly Label title;
    readonly Node dim;
    readonly bool isBeside;

    /// <param name="isBeside">in a wide window it stands in the column beside the board</param>
    public Dialog(string heading, float height, bool canClose = true, bool isBeside = false) : base(heading)
    {
        this.Fill();
        (dim, this.isBeside) = (Add(new Dim()), isBeside);
        Add(Window).Sized(Wide, height).Anchored(0.5f, 0.5f).At(0, -20);
        title = Window.Add(Texts.Title(heading, 40)).At(Half, 46);
        motion = new(this, Window) { Closed = () => Closed(), HoldsGame = !isBeside };
        if (canClose)
        {
            motion.Back = Close;
            Window.Add(new RoundButton("close", Close, size: 60)).At(Wide - 44, 40);
        }
        Active = false;
    }

    public DialogFrame Window { get; } = new();
    public string Heading { set => title.Text = value; }
    public bool IsOpen => motion is { IsOpen: true };

    /// <summary>Told when it closes, however.</summary>
    public Action Closed { get; set; } = static () => { };

    public void Open() => motion.Open(Arrange(), seconds: 0.3);

    /// <returns>how large the window is drawn</returns>
    float Arrange()
    {
        bool isAside = isBeside && Width > Height;
        dim.Active = !isAside;
        Window.Position = isAside ? new(387, 158) : new(0, -20);
        return isAside ? column / Wide : 1;
    }

    protected override void Resized()
    {
        if (IsOpen) Window.Scale = new(Arrange());
    }
    public void Close() => motion.Close();
}

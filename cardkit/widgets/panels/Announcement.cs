using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>
/// Tells the player something between two steps of a game: a picture, a title, some lines. It goes at a tap or by itself and
/// then calls back. With a large button it is the page before a game starts, and waits for that.
/// </summary>
public sealed class Announcement : Component
{
    const float width = 560, room = width - 80;

    readonly Panel paper = new();
    readonly Image picture = new((Picture?)null, "Picture");
    readonly Label title = new("", 40, 800, Palette.Plum) { Fits = true }, text = new("", 26, 600, Palette.Plum) { Wraps = true };
    readonly Label hint = new("Tap to Continue", 22, 700, Palette.Plum.Fade(0.6f));
    PushButton? start;
    PanelMotion motion = null!;
    TimedStep? waiting;
    Action? then;

    /// <summary>The words on the large button: "Play".</summary>
    public string? Button { get; init; }

    /// <summary>How high the picture is.</summary>
    public float PictureHeight { get; init; } = 200;

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        Node.Add(paper).Anchored(0.5f, 0.5f);
        paper.Add(picture);
        paper.Add(title);
        paper.Add(text);
        paper.Add(hint);
        motion = new PanelMotion(Node, paper) { Closed = GoOn };
        if (Button is not null) start = paper.Add(new PushButton(Button, Palette.Marigold, Close, null, 360, 92));
        else
        {
            motion.Main = Node.Add(new Button("Anywhere") { Clicked = Close }.Fill());
            motion.Back = Close;
        }
        Node.Active = false;
    }

    /// <summary>Shows one; an older one that is still open ends first.</summary>
    /// <param name="then">called once, when it goes</param>
    /// <param name="seconds">after which it goes by itself; infinity waits for a tap</param>
    public void Show(Picture? picture, string title, string text, Action? then = null, double seconds = 3)
    {
        while (IsOpen) Close();   // what follows the older one may be one more
        this.then = then;
        this.picture.Art = picture;
        (this.title.Text, this.text.Text) = (title, text);
        hint.Active = Button is null && double.IsInfinity(seconds);
        Arrange();
        motion.Open();
        if (Button is null && double.IsFinite(seconds)) waiting = After(seconds, Close);
    }

    public void Close() => motion.Close();

    void GoOn()
    {
        waiting?.Stop();
        var next = then;
        then = null;
        next?.Invoke();
    }

    void Arrange()
    {
        float y = 36;
        picture.Active = picture.Art is not null;
        if (picture.Art is { Size: { X: > 0, Y: > 0 } size })
        {
            float scale = Math.Min(PictureHeight / size.Y, room / size.X);
            Place(picture, size.X * scale, size.Y * scale, 20);
        }
        Place(title, room, 48, 16);
        text.Active = text.Text.Length > 0;
        if (text.Active)
        {
            text.Size = new(room, 10);
            Place(text, room, text.Layout.Size.Y, 24);
        }
        if (hint.Active) Place(hint, room, 28, 8);
        if (start is not null) Place(start, start.Width, start.Height, 20);
        paper.Size = new(width, y + 20);

        void Place(Node part, float wide, float high, float gap)
        {
            part.Sized(wide, high).At(width / 2, y + high / 2);
            y += high + gap;
        }
    }
}

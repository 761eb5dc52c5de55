namespace ZoloKit.UI;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>How a game ended for whoever plays at this screen. Where two people share it, one of them has always won.</summary>
public enum Ending { Lost, Won, Drawn }

/// <summary>
/// The end of a game, the same for all: the game steps back, rays turn behind the title, confetti rains on who has won, a sound,
/// and two ways on. The game gives the <see cref="Paper"/> with what it has to tell, and says how it ended.
/// </summary>
/// <remarks>Only its buttons go on. What has led to the end stays in sight, or comes back by "View board".</remarks>
public sealed class EndPanel : Node
{
    const float inside = 20, buttonHigh = 84, edge = 8;

    // Beside a board there is a column for all that is told of it.
    const float columnLeft = 806, columnWidth = 442, columnTop = 108, columnEnd = 700;

    readonly Dim dim = new();
    readonly SunRays halo = new(900), rays = new(556);
    readonly DialogFrame window;
    readonly Label title = Texts.Big("", 56), story = Texts.Body("");
    readonly Particles confetti = new();
    readonly PushButton view;
    readonly PanelMotion motion;
    // Round above, straight below.
    readonly Node band = new("Head") { Clips = true, ClipRadius = 40 }, sky = new("Rays' field") { Clips = true };
    readonly float wideWidth, plainHead;
    /// <summary>One that comes later has its room from the beginning.</summary>
    bool hasButtons = true;
    TimedStep? settling;

    /// <param name="width">of the whole window</param>
    /// <param name="head">how high the band with the title is; less where the paper needs the height</param>
    public EndPanel(float width = 560, float head = 132) : base("End")
    {
        (wideWidth, plainHead, TallWidth) = (width, head, width);
        window = new() { Head = head };
        this.Fill();
        Add(dim);
        Add(halo);
        Add(window);
        window.Add(band).Add(sky).Add(rays);
        (title.Fits, story.Fits) = (true, true);
        window.Add(title);
        window.Add(story);
        window.Add(Other);
        window.Add(Main);
        view = Add(PushButton.Secondary("View board", () => ViewBoard(!IsViewed), "eye")).Sized(280, buttonHigh);
        Add(confetti);
        Main.Clicked = static () => GameManager.Instance?.RestartCurrentGameLevel();
        Other.Clicked = static () => GameManager.Instance?.CloseGame();
        motion = new PanelMotion(this, window);
        Active = false;
    }

    /// <summary>The next thing to do; it plays again, in the same way, unless the game has something better. Hidden, nothing is left to press.</summary>
    public PushButton Main { get; } = PushButton.Primary("Play again");

    /// <summary>The other way; it leads to the menu.</summary>
    public PushButton Other { get; } = PushButton.Secondary("Menu", sign: "home");

    /// <summary>Gives the main button something else to do than to play again.</summary>
    public void GoOnBy(string text, Action? clicked)
    {
        (Main.Text, Main.Clicked) = (text, clicked);
        Main.Named(text);
    }

    /// <summary>What the game has to tell: scores, ranks, hands. It keeps its size, and the window takes its own from it.</summary>
    public Node? Paper
    {
        get;
        set
        {
            if (field != value) field?.Destroy();
            field = value is null ? null : window.Add(value);
            Arrange();
        }
    }

    /// <summary>For a window that is wider than a tall canvas: how wide it is there.</summary>
    public float TallWidth { get; init; }

    float width => Height > Width ? TallWidth : wideWidth;

    /// <summary>How wide a paper can be.</summary>
    public float Room => width - 2 * (DialogFrame.Border + inside);

    /// <summary>Makes a paper as wide as that, and anew when the window turns.</summary>
    public Func<float, Node>? PaperFor
    {
        get;
        set
        {
            field = value;
            Paper = value?.Invoke(Room);
        }
    }

    /// <summary>In a wide window it stands in the column beside the board, and nothing covers that.</summary>
    public bool StandsBeside { get; init; }

    /// <summary>
    /// So many seconds its buttons and all keys do nothing. Where it comes up over the buttons of the game, whoever still presses
    /// those hasn't seen it yet.
    /// </summary>
    public double SettlesIn { get; init; }

    /// <summary>Where it covers the board, a button shows that.</summary>
    public bool CanViewBoard { get; set; }

    /// <summary>Where the button back to the result stands in a tall window, when the game has things of its own at the lower edge.</summary>
    public Vector2? WayBack { get; init; }

    /// <summary>The same in a wide window.</summary>
    public Vector2? WideWayBack { get; init; }

    /// <summary>Hidden while that button stands in its place.</summary>
    public Node? GivesWay { get; set; }

    /// <summary>The game lets its ending be heard in its own way.</summary>
    public bool IsQuiet { get; set; }

    /// <summary>The game beneath stands still meanwhile.</summary>
    public bool HoldsGame { init => motion.HoldsGame = value; }

    /// <summary>What Escape does. Without it the panel waits for its buttons, and the key does what the arrow of the game does.</summary>
    public Action? Back { get; set; }

    public bool IsOpen => motion.IsOpen;

    public Label Title => title;

    /// <summary>The board is shown in place of the result.</summary>
    public bool IsViewed { get; private set; }

    /// <summary>What it said last.</summary>
    public Ending? Shown { get; private set; }

    /// <summary>What a result is called everywhere.</summary>
    public static string TitleOf(Ending outcome) => outcome switch { Ending.Won => "You Win!", Ending.Lost => "You Lose!", _ => "Draw!" };

    /// <param name="story">who has won, with the score, where the paper doesn't say it</param>
    /// <param name="title">in place of the usual one, such as who of two people has won</param>
    public void Show(Ending outcome, string story = "", string? title = null)
    {
        Shown = outcome;
        Other.Active = Main.Active;
        bool won = outcome == Ending.Won;
        if (!won && ServerManager.Instance is { CanStartAgain: false }) Main.Enabled = false;
        Open(title ?? TitleOf(outcome), story, won);
        if (!IsQuiet) AudioManager.instance?.PlayAudioClip(outcome switch { Ending.Won => "match-won", Ending.Lost => "match-lost", _ => "trick-won" }, 1);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        if (won) Celebrate();
    }

    /// <summary>Shows how it stands between two deals; the main button goes on.</summary>
    public void ShowBetween(string title, string story = "")
    {
        Other.Active = false;
        Open(title, story, isBright: false);
    }

    void Open(string title, string story, bool isBright)
    {
        hasButtons = Main.Active;
        (this.title.Text, this.story.Text) = (title.Replace('\n', ' '), story);
        this.title.Colour = isBright ? Palette.Gold : Palette.Ivory;
        foreach (var light in (SunRays[])[halo, rays]) light.Turn(isBright ? 20 : 5, isBright);
        ViewBoard(false);
        motion.Open(window.Scale.X, 0.4);
        if (SettlesIn > 0) Settle();
    }

    /// <summary>Pale as long as they take nothing, or a quick player would press in vain.</summary>
    void Settle()
    {
        settling?.Stop();
        PushButton[] buttons = [Main, Other];
        foreach (var button in buttons)
        {
            button.StopMotion();
            (button.TakesInput, button.Opacity) = (false, 0.4f);
        }
        settling = this.After(SettlesIn, () =>
        {
            settling = null;
            LeadKeys();
            foreach (var button in buttons)
            {
                button.TakesInput = true;
                button.FadeTo(1, 0.2);
            }
        });
        LeadKeys();
    }

    /// <summary>From the board all keys lead back to the result.</summary>
    void LeadKeys()
    {
        motion.Main = IsViewed ? view : null;
        motion.Back = IsViewed ? () => ViewBoard(false) : settling is null ? Back : static () => { };
    }

    void Celebrate()
    {
        foreach (float x in (float[])[0.3f, 0.7f]) confetti.Burst(Spray.Confetti, new Vector2(Width * x, Height * 0.35f));
    }

    public void Hide() => motion.Close();

    /// <summary>Shows the board in place of the result, or the result again.</summary>
    public void ViewBoard(bool isViewed)
    {
        IsViewed = isViewed;
        Arrange();
    }

    // ---- places

    protected override void Resized()
    {
        if (PaperFor is { } make && Paper is { } paper && paper.Width != Room) Paper = make(Room);
        else Arrange();
    }

    void Arrange()
    {
        if (window is null) return;
        bool isWide = Width > Height, isBeside = isWide && StandsBeside;
        if (isBeside) IsViewed = false;   // there is nothing to show
        window.Active = !IsViewed;
        LeadKeys();
        // Where the game is held nothing on its board answers: a touch there asks for the result.
        Tapped = IsViewed && motion.HoldsGame ? _ => ViewBoard(false) : null;
        dim.Active = halo.Active = !isBeside && !IsViewed;
        view.Active = CanViewBoard && !isBeside;
        view.Text = IsViewed ? "Result" : "View board";
        var wayBack = !IsViewed ? null : isWide ? WideWayBack : WayBack;
        GivesWay?.Opacity = wayBack is null ? 1 : 0;
        view.Width = IsViewed && (isWide || wayBack is not null) ? 178 : 280;   // as narrow as the column beside a board, or it would cover some of that
        view.Position = wayBack ?? (isWide ? new(Width - 32 - view.Width / 2, Height - 32 - buttonHigh / 2) : new(Width / 2, Height - 76));

        float end = view.Active && !isWide && wayBack is null ? view.Y - buttonHigh / 2 - inside : Height;
        var (middle, room) = isBeside
            ? (new Vector2(columnLeft + columnWidth / 2, (columnTop + columnEnd) / 2), new Vector2(columnWidth, columnEnd - columnTop))
            : (new Vector2(Width / 2, end / 2), new Vector2(Width - 2 * edge, end - 2 * edge));
        ArrangeWindow(isBeside ? room.Y * width / room.X : 0);
        float scale = Math.Min(room.X / width, room.Y / window.Height);
        window.Scale = new(isBeside ? scale : Math.Min(1, scale));
        window.Position = middle;
        halo.Position = middle - new Vector2(0, (window.Height / 2 - 60) * window.Scale.Y);
    }

    /// <param name="column">the height of a column that it fills, or 0; there the buttons may stand one above the other</param>
    void ArrangeWindow(float column)
    {
        // A story too long for one line takes two, and the band grows.
        story.Wraps = TextLayout.Measure(story.Text, Label.SmallestSize, story.Weight) > width - 64;
        float second = story.Wraps ? 30 : 0, head = window.Head = plainHead + second, buttons = hasButtons ? buttonHigh + inside : 0;
        float paper = Paper is { Height: > 0 } shown ? shown.Height + inside : 0, high = head + inside + paper + buttons + DialogFrame.Border + 10;
        bool isStacked = Other.Active && high + buttonHigh + inside <= column;
        window.Size = new(width, high = Math.Max(high, column));
        band.Sized(width - 8, 2 * head).At(width / 2, head + 4);
        sky.Sized(width - 8, head - 8).At(width / 2 - 4, head / 2 - 4);
        rays.At(width / 2 - 4, 56);
        story.Active = story.Text.Length > 0;
        story.Sized(width - 64, 34 + second).At(width / 2, head - 30 - second / 2);
        title.Sized(width - 64, 70).At(width / 2, story.Active ? plainHead - 80 : head / 2);

        float each = isStacked ? Room : Math.Min(280, (Room - inside) / 2), aside = isStacked || !Other.Active ? 0 : (each + inside) / 2;
        float lower = high - 10 - DialogFrame.Border - inside - buttonHigh / 2, upper = isStacked ? lower - buttonHigh - inside : lower;
        Other.Sized(each, buttonHigh).At(width / 2 - aside, lower);
        Main.Sized(each, buttonHigh).At(width / 2 + aside, upper);
        Paper?.At(width / 2, (head + (hasButtons ? upper - buttonHigh / 2 : high - 10 - DialogFrame.Border)) / 2);
    }
}

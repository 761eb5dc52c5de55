using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The end of a match: won or lost, everybody's score, play again or main menu. It also reports the result to the hub.</summary>
/// <param name="seats">how many scores there are</param>
public class BasicFinalScoreBoard(int seats = 4) : Component
{
    protected const float FirstRow = 56, RowHeight = 62;
    const float width = 620;

    readonly SunRays glow = new();
    readonly Label title = Texts.Big("You win!", 60);
    readonly Particles confetti = new();
    readonly Label[] scores = [.. Enumerable.Range(0, seats).Select(static _ => new Label("0", 32, 800, Palette.Plum))];
    readonly Image[] crowns = [.. Enumerable.Range(0, seats).Select(static _ => new Image("table/seat/crown", "Top score"))];
    readonly Label[] names = [.. Enumerable.Range(0, seats).Select(seat => new Label(seats == 4 ? fourNames[seat] : "", 28, 700, Palette.Plum))];
    PanelMotion motion = null!;

    static readonly string[] fourNames = ["You", "Top", "Left", "Right"];

    /// <summary>The crown goes to the least, not to the most.</summary>
    public bool LowestWins { get; set; }

    /// <summary>Off where the game tells the hub itself how the match ended.</summary>
    public bool ReportsResult { get; set; } = true;

    /// <summary>The result shown last: 1 won, 0 lost.</summary>
    public int status { get; private set; } = -1;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var window = Node.Add(new Node("Window")).Sized(width, 312 + seats * RowHeight).Anchored(0.5f, 0.5f);
        window.Add(glow).At(width / 2, 60);
        window.Add(title).At(width / 2, 60);
        var panel = window.Add(new Panel()).Sized(width, 182 + seats * RowHeight).At(width / 2, 221 + seats * RowHeight / 2);
        AddBehindScores(panel);
        for (int seat = 0; seat < seats; seat++)
        {
            float y = FirstRow + seat * RowHeight;
            panel.Add(crowns[seat]).Sized(48, 36).At(72, y).Hidden();
            (names[seat].Fits, names[seat].Align) = (true, Align.Left);
            panel.Add(names[seat]).Sized(300, 36).At(262, y);
            (scores[seat].Fits, scores[seat].Align) = (true, Align.Right);
            panel.Add(scores[seat]).Sized(150, 40).At(width - 127, y);
        }
        panel.Add(new PushButton("Menu", Palette.Amethyst, LoadMainMenu, "home", 250)).At(width / 2 - 140, 110 + seats * RowHeight);
        panel.Add(new PushButton("Play again", Palette.Marigold, LoadCurrentGameScene, null, 250)).At(width / 2 + 140, 110 + seats * RowHeight);
        Node.Add(confetti);
        motion = new PanelMotion(Node, window);
        Node.Active = false;
    }

    /// <summary>What a game shows behind the lines; their middles are <see cref="RowHeight"/> apart.</summary>
    protected virtual void AddBehindScores(Node panel) { }

    /// <summary>Names beside the scores; of four the player's, top, left, right.</summary>
    public void SetNames(params ReadOnlySpan<string> _names)
    {
        for (int seat = 0; seat < Math.Min(seats, _names.Length); seat++) names[seat].Text = _names[seat];
    }

    /// <summary>Shows the board and reports the match: 1 for a win, 0 for a loss.</summary>
    public void SetTitle(int _status)
    {
        status = _status;
        bool won = _status != 0;
        title.Text = won ? "You win!" : "Good try!";
        glow.Turn(won ? 20 : 5, won);
        var clips = CommonCardGameAudioClipDB.instance;
        AudioManager.instance?.PlayAudioClip(won ? clips?.MATCH_WIN : clips?.LOSE_MATCH);
        if (ReportsResult && GameManager.Instance?.CurrentGame is not null) SystemAnalyticsHandler.OnGameComplete(won ? 1 : -1, AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
        motion.Open(seconds: 0.4);
        if (won)
        {
            confetti.Burst(Spray.Confetti, new Vector2(Node.Width * 0.3f, Node.Height * 0.35f));
            confetti.Burst(Spray.Confetti, new Vector2(Node.Width * 0.7f, Node.Height * 0.35f));
        }
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
    }

    public void SetScores(params float[] _scores)
    {
        float best = LowestWins ? _scores.Min() : _scores.Max();
        for (int seat = 0; seat < seats; seat++)
        {
            scores[seat].Text = _scores[seat].ToString("G7", CultureInfo.InvariantCulture);
            crowns[seat].Active = _scores[seat] == best;
        }
    }

    public void LoadCurrentGameScene() => Continue(() => GameManager.Instance?.RestartCurrentGameLevel());
    public void LoadMainMenu() => Continue(() => GameManager.Instance?.CloseGame());

    void Continue(Action next)
    {
        if (status == 1 && RateUs.instance is { } rating) rating.ShowRateUSPopup(next);
        else next();
    }
}

/// <summary>Rays of light that turn slowly behind a title.</summary>
public sealed class SunRays : Node
{
    public SunRays(float size = 460) : base("Rays") => Size = new(size, size);

    /// <summary>Turns on and on, so many degrees a second.</summary>
    public void Turn(float degrees, bool bright)
    {
        this.StopMotion();
        Opacity = bright ? 1 : 0.4f;
        this.TurnBy(360, 360 / degrees).Ease(Ease.Linear).Repeat(-1, Loop.Incremental);
    }

    protected override void Draw(Painter painter) => painter.Picture(Rays, new SKRect(0, 0, Width, Height));

    static Picture Rays => Pictures.Drawn(":sun rays", 460, 460, static canvas =>
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new SKPoint(230, 230), 230, [Palette.Gold.Fade(0), Palette.Gold.Fade(0.6f), Palette.Gold.Fade(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp),
        };
        using var builder = new SKPathBuilder();
        for (int ray = 0; ray < 12; ray++)
        {
            float angle = ray * MathF.Tau / 12, half = MathF.Tau / 48;
            builder.MoveTo(230, 230);
            builder.LineTo(230 + 230 * MathF.Cos(angle - half), 230 + 230 * MathF.Sin(angle - half));
            builder.LineTo(230 + 230 * MathF.Cos(angle + half), 230 + 230 * MathF.Sin(angle + half));
            builder.Close();
        }
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    });
}

namespace Zolo.LevelGames;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>
/// What stands round a level, whatever is played in it: the way back, its caption, the settings, confetti, the panel at
/// its end and the curtain before the next one. Add it to the scene after the game.
/// </summary>
public sealed class LevelFrame : Node
{
    const double curtainTime = 0.3, buttonFade = 0.4;

    /// <summary>For the scene's own list.</summary>
    public static readonly string[] Art = ["levelgame/emoji/*"];

    /// <summary>On the wide canvas the board has the left, and all that is told of it stands in a column from here to 1248.</summary>
    public float ColumnLeft { get; init; } = 806;

    /// <summary>In a wide window the end stands to the right of this line. A field that reaches beyond it may step aside.</summary>
    public const float BesideTheEnd = 790;

    readonly Plate plate = new() { Radius = 34 };
    readonly RoundButton back, settings;

    public LevelFrame() : base("Level frame")
    {
        this.Fill();
        Add(Effects);
        LeftConfetti = Add(new Node("LeftConfetti").Hidden().With(new Confetti(Effects, fromLeft: true)));
        RightConfetti = Add(new Node("RightConfetti").Hidden().With(new Confetti(Effects, fromLeft: false)));
        Add(plate).Anchored(0.5f, 0).Hidden().Add(CaptionText).Anchored(0.5f, 0.5f);
        back = Add(new RoundButton("back", () => Back()));
        settings = Add(new RoundButton("gear", () => Settings())).Anchored(1, 0);
        Add(EndPanel);
        Add(Curtain);
    }

    /// <summary>Bursts over the game, under the panel.</summary>
    public Particles Effects { get; } = new();

    /// <summary>Paper cannons at both sides; each fires when it is activated.</summary>
    public Node LeftConfetti { get; }
    public Node RightConfetti { get; }

    public LevelEndPanel EndPanel { get; } = new();
    public Node Curtain { get; } = new Curtain().Fill().Faded(0).Hidden();
    public Label CaptionText { get; } = Texts.Title("", 32);

    /// <summary>Stands at the top: "Level 7". Without a text there is no plate.</summary>
    public string Caption
    {
        get => CaptionText.Text;
        set
        {
            CaptionText.Text = value;
            plate.Active = value.Length > 0;
            plate.Size = new(MathF.Max(232, CaptionText.Width + 64), 68);
            Resized();
        }
    }

    /// <summary>What the back button does; it asks before the game is left, unless you say otherwise.</summary>
    public Action Back { get; set; } = AskToExit;
    public Action Settings { get; set; } = static () => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_NO_RULE);

    /// <summary>Seconds from the outcome to the panel, and from there until its button works.</summary>
    public float EndScreenShowingDelay { get; set; } = 1;
    public float ButtonAppearingDelay { get; set; } = 0.6f;

    public static void AskToExit() => ConfirmationPanel.AskToExit(static () => Hub.Instance?.CloseGame());

    /// <summary>Both cannons fire.</summary>
    public void Celebrate()
    {
        LeftConfetti.Active = RightConfetti.Active = false;
        LeftConfetti.Active = RightConfetti.Active = true;
        AudioManager.instance?.PlayAudioClip(Confetti.Sound, 1);
    }

    /// <summary>The level is over: after a moment the panel tells so, and a little later its button works, once.</summary>
    public void End(LevelEnd end)
    {
        ending?.Stop();
        ending = Run(Show(end));
    }

    TimedStep? ending;

    IEnumerator<Wait> Show(LevelEnd end)
    {
        yield return Wait.Seconds(EndScreenShowingDelay);
        EndPanel.Show(end);
        yield return Wait.Seconds(ButtonAppearingDelay);
        EndPanel.ShowButtons(buttonFade);
    }

    // ---- what the panel's button may do

    /// <summary>Loads the scene again behind the curtain: the next level, or the same one.</summary>
    public void Restart()
    {
        CloseCurtain();
        Hub.Instance?.RestartCurrentGameLevel();
    }

    /// <summary>Closes the curtain, lets the scene change into its next level, and opens it again.</summary>
    public void Turn(Action change) => CloseCurtain().Then(() =>
    {
        EndPanel.Hide();
        change();
        Curtain.FadeTo(0, curtainTime).Then(() => Curtain.Active = false);
    });

    public Tween CloseCurtain()
    {
        Curtain.Active = Curtain.Solid = true;
        return Curtain.FadeTo(1, curtainTime);
    }

    protected override void Resized()
    {
        var corner = Width > Height ? new Vector2(66, 60) : new Vector2(62, 56);
        back.Position = corner;
        settings.Position = corner with { X = -corner.X };
        plate.Position = corner with { X = Width > Height ? ColumnLeft + plate.Width / 2 - Width / 2 : 0 };
    }
}

/// <summary>Hides all of the window.</summary>
sealed class Curtain : Node
{
    protected override void Draw(Painter painter)
    {
        var (corner, size) = World.Screen.WindowOn(Size);
        painter.Rect(corner.X, corner.Y, size.X, size.Y, Palette.Of(0x270A37));
    }
}

namespace BubbleShooter;

using Zolo.Engine;
using Zolo.LevelMaps;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>A level before it is played: its stars, how far the player sees a shot, and the way in.</summary>
public sealed class LevelScreen : Node
{
    const float wide = 540, high = 520;

    readonly DialogFrame window = new DialogFrame().Sized(wide, high);
    readonly PanelMotion motion;
    readonly Label title = Texts.Title("", 40), best = Texts.QuietOnPaper("");
    readonly StarRow stars = new(92);
    readonly LauncherButton ray;
    readonly PushButton play;
    bool isLong = true;

    public LevelScreen() : base("Level")
    {
        this.Fill();
        Solid = true;
        Add(new Dim());
        Add(window).Anchored(0.5f, 0.5f).At(0, -20);
        window.Add(title).At(wide / 2, 46);
        window.Add(stars).At(wide / 2, 164);
        window.Add(best).At(wide / 2, 244);
        window.Add(Texts.BodyOnPaper("Long aiming line")).At(wide / 2 - 54, 318);
        ray = window.Add(new LauncherButton("", LauncherButton.Ray, ButtonPressed_LevelScreenLongRay)).Scaled(0.8f).At(wide - 118, 318);
        window.Add(play = PushButton.Primary("Play", () => Play(), "play")).At(wide / 2, high - 92);
        motion = new(this, window) { Back = Close };
        window.Add(new RoundButton("close", Close, size: 60)).At(wide - 44, 40);
        Active = false;
    }

    public Action Play { get; set; } = static () => { };

    public bool shortRay => !isLong;

    /// <param name="isRunning">it is being played, and goes on</param>
    public void Show(int level, bool isShort, bool isRunning)
    {
        play.Text = isRunning ? "Continue" : "Play";
        title.Text = $"Level {level + 1}";
        int score = OfflineDataHandler.GetLevelScoreData(level);
        stars.Show(OfflineDataHandler.GetLevelStarData(level));
        best.Text = score > 0 ? $"Your best: {score:N0}" : "";
        isLong = isShort;
        ButtonPressed_LevelScreenLongRay();
        motion.Open();
    }

    void ButtonPressed_LevelScreenLongRay()
    {
        isLong = !isLong;
        ray.Show(isLong ? Palette.Green : Palette.Plate, sign: isLong ? "check" : "minus");
    }

    public void Close() => motion.Close();
}

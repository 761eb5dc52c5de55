namespace Where_is_the_floor;

using Zolo.Engine;
using Zolo.LevelGames;
using ZoloKit.GameManagementSystem;

/// <summary>The screens round a level, by their given names.</summary>
public sealed class floor_UIManager(LevelFrame frame) : Component
{
    const double fade = 0.3;

    public static floor_UIManager? instance => World.Published<floor_UIManager>();

    public LevelEndPanel LevelEndScreen => frame.EndPanel;
    public Node Transition => frame.Curtain;

    protected override void Awake() => Publish();
    protected override void Start() => FadeOut();

    /// <summary>The dark lifts; from then on the ball can be steered.</summary>
    public void FadeOut()
    {
        (Transition.Active, Transition.Opacity) = (true, 1);
        Transition.FadeTo(0, fade).Then(() =>
        {
            Transition.Active = false;
            floor_SphereMovement.instance?.UnlockTouch();
        });
    }

    /// <summary>The dark closes, and the scene begins anew.</summary>
    public void FadeIn()
    {
        LevelEndScreen.Enabled = false;
        frame.CloseCurtain().Then(static () => Hub.Instance?.RestartCurrentGameLevel());
    }

    public void OnLevelStart() => frame.Caption = $"Level {floor_LevelManager.instance!.CurrentLevelIndex + 1}";

    // What is heard belongs to the outcome, not to the panel a second later.
    public void OnLevelComplete() => frame.End(new(true, "Level Complete!", "Tap To Continue", FadeIn) { Shown = static () => { } });
    public void OnLevelFailed() => frame.End(new(false, "Level Failed!", "Retry", FadeIn) { Shown = static () => { } });

    // ---- given

    public Label LevelIndexText => frame.CaptionText;
    public void GoToMenu() => Hub.Instance?.CloseGame();
}

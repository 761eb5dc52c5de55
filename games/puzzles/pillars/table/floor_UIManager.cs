namespace Where_is_the_floor;

using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>The dark before a level.</summary>
public sealed class floor_UIManager(LevelFrame frame) : Component
{
    const double fade = 0.3;

    public static floor_UIManager? instance => World.Published<floor_UIManager>();

    public Node Transition => frame.Curtain;

    protected override void Awake() => Publish();
    protected override void Start() => FadeOut();

    /// <summary>It lifts; from then on the ball can be steered.</summary>
    public void FadeOut()
    {
        (Transition.Active, Transition.Opacity) = (true, 1);
        Transition.FadeTo(0, fade).Then(() =>
        {
            Transition.Active = false;
            floor_SphereMovement.instance?.UnlockTouch();
        });
    }

    // ---- given

    public LevelEndPanel LevelEndScreen => frame.EndPanel;
    public Label LevelIndexText => frame.CaptionText;

    /// <summary>The dark closes, and the scene begins anew.</summary>
    public void FadeIn() => frame.Restart();
    public void GoToMenu() => Hub.Instance?.CloseGame();
}

namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The dark and the flashes over the game, the card that names the level, the guard counter, and the way to the next level.</summary>
public sealed class UIManager : Component
{
    const double nextLevelDelay = 2.5;

    /// <summary>Below the guards and above the hunter: he may run while the card is still there. A wide yard has its lower wall there.</summary>
    float CardPlace => Scene.Root.IsWide ? 286 : 230;

    readonly Flash hitFlashImage;
    readonly GuardPlate levelCountPanel;
    readonly Node gameplayCanvasGroup, stageCountPanel = new Plate { Radius = 30 }.Sized(330, 104);
    readonly Label stageCountText = Texts.Big("", 54);
    readonly KillStreak killStreak;
    readonly LevelFrame frame;
    double buttonsBackAt;
    Tween? hitFlashTween;

    /// <param name="group">all that is shown only while a level is played</param>
    internal UIManager(Flash flash, Node group, GuardPlate plate, KillStreak streak, LevelFrame frame)
    {
        (hitFlashImage, gameplayCanvasGroup, levelCountPanel, killStreak, this.frame) = (flash, group, plate, streak, frame);
        frame.Settings = ShowSettingsPanel;
    }

    public static UIManager? instance => World.Published<UIManager>();

    protected override void Awake()
    {
        if (!PublishOrLeave()) return;
        gameplayCanvasGroup.Add(stageCountPanel).Anchored(0.5f, 0.5f).Faded(0).TakesInput = false;
        stageCountPanel.Add(stageCountText).Anchored(0.5f, 0.5f);
    }

    protected override void Start()
    {
        if (GameManager.instance is not { } game) return;
        levelCountPanel.currentLevelText.Text = "Level " + game.levelIndex;
        if (game.isFirst)
        {
            gameplayCanvasGroup.Active = false;
            return;
        }
        levelCountPanel.enemyCountText.Text = $"0/{LevelManager.instance!.enemyCount}";   // the guards arrive a little later
        Run(StageCount(game));
        SettingsPopup.Instance?.Hide();
    }

    // ---- the dark and the flashes

    public void FadeOut() => Fade(Flash.Dark, Flash.Dark.WithAlpha(0), 0.5, after: 0.3);

    /// <summary>Begins late, so that the flash of the last blow doesn't end it.</summary>
    public void FadeIn() => After(2, () => Fade(Flash.Dark.WithAlpha(0), Flash.Dark, 0.5));

    public void DamageFlash()
    {
        Fade(SKColors.Red.Fade(0.8f), SKColors.Red.WithAlpha(0), 0.2);
        hitFlashImage.IsRim = true;
    }

    public void SlashFlash() => Fade(SKColors.White.Fade(0.8f), SKColors.White.WithAlpha(0), 0.1);

    void Fade(SKColor from, SKColor to, double seconds, double after = 0)
    {
        KillTween(hitFlashTween);
        (hitFlashImage.Colour, hitFlashImage.IsRim) = (from, false);
        hitFlashTween = hitFlashImage.Tween(() => hitFlashImage.Colour, colour => hitFlashImage.Colour = colour, to, seconds).After(after);
    }

    public void KillTween(Tween? tween) => tween?.Stop();

    // ---- the counter and the card

    public void UpdateEnemyCountUI()
    {
        int all = LevelManager.instance!.enemyCount;
        levelCountPanel.enemyCountText.Text = $"{all - EnemyManager.instance!.enemyAlive}/{all}";
    }

    public void SetLevelText()
    {
        if (GameManager.instance is { } game) stageCountText.Text = "Level " + game.levelIndex;
    }

    /// <summary>Shows the level that was just completed, and knocks it on to the next.</summary>
    IEnumerator<Wait> StageCount(GameManager game)
    {
        bool isNew = game is { levelIndex: > 1, isReplaying: false };
        stageCountText.Text = "Level " + (isNew ? game.levelIndex - 1 : game.levelIndex);
        stageCountPanel.Opacity = 0;
        stageCountPanel.Position = new(0, CardPlace + 113);
        yield return Wait.Seconds(0.8);
        stageCountPanel.MoveTo(0, CardPlace, 0.45).Ease(Ease.OutBack).After(0.2);
        yield return stageCountPanel.FadeTo(1, 0.6);
        yield return Wait.Seconds(0.05);
        if (isNew)
        {
            AudioManager.instance?.PlayClickAudio();
            yield return stageCountText.MoveBy(new(0, 18), 0.05).Repeat(2, Loop.ThereAndBack);
            SetLevelText();
        }
        else yield return Wait.Seconds(0.1);
        yield return Wait.Seconds(0.4);
        stageCountPanel.FadeTo(0, 0.3);
    }

    /// <summary>The counter swells, and light runs over it.</summary>
    public void OnLevelComplete() => Run(Flourish());

    IEnumerator<Wait> Flourish()
    {
        var shine = levelCountPanel.enemyPanelShineRect;
        yield return Wait.Seconds(0.25);
        yield return levelCountPanel.ScaleTo(1.2f, 0.2);
        yield return Wait.Seconds(0.2);
        yield return levelCountPanel.Tween(() => shine.Along, along => shine.Along = along, GuardPlate.Shine.End, 0.75);
        levelCountPanel.ScaleTo(1, 0.2);
    }

    // ---- the next level

    public void LoadNextLevel(bool isDead)
    {
        if (!isDead) OnLevelComplete();
        SaveLoad.SetIsReplaying(isDead ? 1 : 0);
        Run(LoadLevel(isDead));
    }

    IEnumerator<Wait> LoadLevel(bool isDead)
    {
        FadeIn();
        if (!isDead && GameManager.instance is { } game)
        {
            yield return Wait.Seconds(0.25);
            game.onLevelComplete?.Invoke();
            game.MatchComplete(game.levelIndex);
        }
        yield return Wait.Seconds(nextLevelDelay);
        GameManager.instance?.LoadLevel();
    }

    // ---- asked for by others

    /// <summary>For a second the buttons hear no second press.</summary>
    public void ShowSettingsPanel()
    {
        frame.TakesInput = false;
        buttonsBackAt = World.RealNow + 1;
        SettingsPopup.Instance?.Show(SettingsGroupID.GAME_NO_RULE);
    }

    protected override void Update()
    {
        if (!frame.TakesInput && World.RealNow >= buttonsBackAt) frame.TakesInput = true;
    }

    public void ShowKillStreak(int count, Vector2 position) => killStreak.ShowKillStreak(count, position);

    // ---- given

    public void ShowStageCount() => Run(StageCount(GameManager.instance!));
}

/*
 * Leads from the outcome of a level to the next try. OnLevelComplete and OnLevelFailed lock the
 * pins and run OnGameOver, which waits, fills and shows the end panel, waits again and only then
 * lets its button work. A tap ends in OnTapPlay, which darkens the screen and asks the GameManager
 * to restart the level. The level manager supplies the number for the caption. SetHappyStatus and
 * SetSadStatus stand apart from that path and dress the same panel with a random face and comment.
 */
namespace DropBalls;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The screens round a level: its caption, the end panel whose button comes late, and the way out.</summary>
public sealed class DB_UIManager : Component
{
    const double fadeIn = 0.3, textFade = 0.8;

    static readonly SKColor happy = new(0, 255, 128), sad = new(255, 71, 89);

    public static DB_UIManager? instance => World.Published<DB_UIManager>();

    public required LevelEndPanel LevelEndPanel { get; init; }
    public required Node TransitionImage { get; init; }
    public required Label CurrentLevelText { get; init; }

    /// <summary>Seconds from the outcome to the panel, and from there until its button works.</summary>
    public float EndScreenShowingDelay { get; init; } = 1;
    public float TapToPlayButtonAppearingDelay { get; init; } = 0.6f;

    public IReadOnlyList<string> HappyEmojies { get; init; } = ["happy", "laughing", "cool", "cheering", "thumbs-up"];
    public IReadOnlyList<string> HappyComments { get; init; } = ["Brilliant!", "What a catch!", "Not one spilled!", "Smooth!"];
    public IReadOnlyList<string> SadEmojis { get; init; } = ["worried", "sad", "shocked", "crying"];
    public IReadOnlyList<string> SadComments { get; init; } = ["So close!", "Another order?", "Once more!"];

    Wait EndScreenShowingWait, TapToPlayButtonAppearingCountdown;
    Sequence? EmojiScalingSequence;
    /// <summary>
    /// Set by the first loss and not cleared here, so one instance reports at most one loss.
    /// </summary>
    bool LevelFailed;

    Button TapToContinueButton => LevelEndPanel;
    PushButton TapToPlayText => LevelEndPanel.TapToPlayText;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        EndScreenShowingWait = Wait.Seconds(EndScreenShowingDelay);
        TapToPlayButtonAppearingCountdown = Wait.Seconds(TapToPlayButtonAppearingDelay);
        TapToContinueButton.Clicked = OnTapPlay;
        // The panel covers the whole screen, so its button stays off until OnGameOver enables it;
        // otherwise a hasty tap would skip the result.
        TapToContinueButton.Enabled = false;
        TapToPlayText.Opacity = 0;
    }

    public void OnLevelStart()
    {
        // The index counts from zero, so index 0 reads "Level 1". The level manager must have been
        // published by now.
        CurrentLevelText.Text = $"Level {DB_LevelManager.instance!.CurrentLevelIndex + 1}";
        // Pins stay locked while the balls drop in; LoadLevel unlocks them at its end.
        DB_PinPuller.instance?.LockTouch();
    }

    public void OnLevelComplete()
    {
        DB_PinPuller.instance?.LockTouch();
        Run(OnGameOver(GameResult.Win));
    }

    public void OnLevelFailed()
    {
        if (LevelFailed) return;
        LevelFailed = true;
        DB_PinPuller.instance?.LockTouch();
        Run(OnGameOver(GameResult.Lose));
    }

    IEnumerator<Wait> OnGameOver(GameResult gameResult)
    {
        // With the default delays the panel comes 1 second after the outcome and its button works
        // at 1.6 seconds. The hint then takes another 0.8 seconds to fade in, but taps already
        // count.
        yield return EndScreenShowingWait;
        bool won = gameResult == GameResult.Win;
        LevelEndPanel.LevelStatus.Text = won ? "Level Complete!" : "Level Failed!";
        TapToPlayText.Text = won ? "Tap to Continue" : "Retry";
        LevelEndPanel.NewMsg.Active = won;
        LevelEndPanel.Show(won);
        // Show has to come first, as it sets the height of the face and clip "3" jumps from the
        // position it finds. A loss plays "1"; on a win Next(100) gives 0 to 99, so "3" comes in
        // 51 of 100 cases and "4" in the other 49.
        LevelEndPanel._animator.Trigger(!won ? "1" : World.Random.Next(100) < 51 ? "3" : "4");
        if (won) DB_GameManager.instance?.PlayLevelCompleteSfx();
        else DB_GameManager.instance?.PlayLevelFailedSfx();

        yield return TapToPlayButtonAppearingCountdown;
        TapToContinueButton.Enabled = true;
        TapToPlayText.FadeTo(1, textFade);
    }

    public void OnTapPlay()
    {
        FadeIn();
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    /// <summary>The screen goes dark before the next level.</summary>
    public void FadeIn()
    {
        TransitionImage.Active = true;
        TransitionImage.Solid = true;
        TransitionImage.FadeTo(1, fadeIn);
    }

    public void ShowSettingsPanel() => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_NO_RULE);

    public void OnBackButtonPress() => ShowConfirmationPanel();

    /// <summary>
    /// "Yes" closes the game, while "No" only hides the question and leaves the level as it was.
    /// </summary>
    public void ShowConfirmationPanel() => ConfirmationPanel.instance?.ShowConfirmationPanel("Are you sure you want to exit?",
        () => GameManager.Instance?.CloseGame(), () => ConfirmationPanel.instance?.HideConfirmationPanel(), "Yes", "No", "Confirm");

    // ---- the face with a comment, for screens that want one

    public void SetHappyStatus()
    {
        Comment(HappyEmojies, HappyComments, "Level Complete!", happy);
        var panel = LevelEndPanel.EmojiAndCommentPanel;
        EmojiScalingSequence = new Sequence(panel);
        // Grows to 1.2 and shrinks back, a second each way, over and over. The sequence is kept in
        // a field so that OnDestroy can stop it.
        EmojiScalingSequence.Append(panel.ScaleTo(1.2f, 1).Ease(Ease.Linear)).Append(panel.ScaleTo(1, 1).Ease(Ease.Linear)).Repeat(-1);
    }

    public void SetSadStatus() => Comment(SadEmojis, SadComments, "Level Failed!", sad);

    /// <summary>
    /// Face and words are drawn independently, so any pair can meet. Both lists need at least one
    /// entry, or the indexing throws.
    /// </summary>
    void Comment(IReadOnlyList<string> faces, IReadOnlyList<string> words, string heading, SKColor colour)
    {
        LevelEndPanel.Emoji.Art = LevelEndPanel.Face(faces[World.Random.Next(faces.Count)]);
        LevelEndPanel.Comment.Text = words[World.Random.Next(words.Count)];
        LevelEndPanel.LevelStatus.Text = heading;
        LevelEndPanel.LevelStatus.Colour = colour;
    }

    protected override void OnDestroy() => EmojiScalingSequence?.Stop();
}

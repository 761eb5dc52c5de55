/*
 * Passes screen requests on to the LevelFrame: the panel, curtain and caption are read from it,
 * and dimming, settings, back, restart and the exit question are its work. Only the face with a
 * comment is handled here, where SetHappyStatus and SetSadStatus share one helper that fills the
 * frame's end panel. Other code finds the component through instance once Awake has published it.
 */
namespace DropBalls;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>The screens round a level by the names that were promised.</summary>
public sealed class DB_UIManager(LevelFrame frame) : Component
{
    public static DB_UIManager? instance => World.Published<DB_UIManager>();

    protected override void Awake() => Publish();

    public LevelEndPanel LevelEndPanel => frame.EndPanel;
    public Node TransitionImage => frame.Curtain;
    public Label CurrentLevelText => frame.CaptionText;

    /// <summary>The screen goes dark before the next level.</summary>
    public void FadeIn() => frame.CloseCurtain();
    public void ShowSettingsPanel() => frame.Settings();
    public void OnBackButtonPress() => frame.Back();
    public void OnTapPlay() => frame.Restart();
    public void ShowConfirmationPanel() => LevelFrame.AskToExit();

    // The face with a comment.

    static readonly SKColor happy = new(0, 255, 128), sad = new(255, 71, 89);
    /// <summary>
    /// Null until SetHappyStatus has run; held so that the endless pulse can be stopped.
    /// </summary>
    Sequence? EmojiScalingSequence;

    public IReadOnlyList<string> HappyEmojies { get; init; } = ["happy", "laughing", "cool", "cheering", "thumbs-up"];
    public IReadOnlyList<string> HappyComments { get; init; } = ["Brilliant!", "What a catch!", "Not one spilled!", "Smooth!"];
    public IReadOnlyList<string> SadEmojis { get; init; } = ["worried", "sad", "shocked", "crying"];
    public IReadOnlyList<string> SadComments { get; init; } = ["So close!", "Another order?", "Once more!"];

    public void SetHappyStatus()
    {
        Comment(HappyEmojies, HappyComments, "Level Complete!", happy);
        var panel = LevelEndPanel.EmojiAndComment;
        EmojiScalingSequence = new Sequence(panel);
        // Two linear steps of one second, from 1 to 1.2 and back, end where they began, so the
        // repeat shows no jump.
        EmojiScalingSequence.Append(panel.ScaleTo(1.2f, 1).Ease(Ease.Linear)).Append(panel.ScaleTo(1, 1).Ease(Ease.Linear)).Repeat(-1);
    }

    public void SetSadStatus() => Comment(SadEmojis, SadComments, "Level Failed!", sad);

    /// <summary>
    /// Sets picture, words, heading and colour together, so nothing of an earlier status remains.
    /// An empty list would make the indexing throw.
    /// </summary>
    void Comment(IReadOnlyList<string> faces, IReadOnlyList<string> words, string heading, SKColor colour)
    {
        LevelEndPanel.Emoji.Art = LevelEndPanel.Face(faces[World.Random.Next(faces.Count)]);
        LevelEndPanel.Comment.Text = words[World.Random.Next(words.Count)];
        LevelEndPanel.Heading.Text = heading;
        LevelEndPanel.Heading.Colour = colour;
    }

    protected override void OnDestroy() => EmojiScalingSequence?.Stop();
}

/*
 * Builds the end screen once, hidden, and brings it up with Show. A dim layer and a wheel of rays
 * lie behind a card that holds the heading, the face with its comment, a message and the drawn
 * button. Show picks the look for a win or a loss, but the heading, the button text and the
 * message's visibility are set from outside, as is the clip that the animator plays.
 */
namespace DropBalls;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Covers the screen when a level is over. All of it is one button; the one that is drawn only shows what a tap does.</summary>
public sealed class LevelEndPanel : Button
{
    const float width = 560, height = 520;

    readonly Image rays = new Image("pullpin/effects/ray-wheel").Sized(1300, 1300).Faded(0.2f);
    readonly Node card = new DialogFrame().Sized(width, height);

    public LevelEndPanel() : base("Level end")
    {
        this.Fill();
        Solid = true;
        Add(new Dim()).Solid = false;
        Add(rays).Anchored(0.5f, 0.5f).At(0, -60);
        rays.Colour = Palette.Gold;
        Add(card).Anchored(0.5f, 0.5f).At(0, -20);
        card.Solid = false;
        card.Add(LevelStatus).At(width / 2, 46);
        card.Add(EmojiAndCommentPanel).At(width / 2, 212);
        card.Add(NewMsg).At(width / 2, 336);
        card.Add(TapToPlayText).At(width / 2, 424);
        // Lets a tap on the drawn button reach the panel, which is what carries the click handler.
        TapToPlayText.TakesInput = false;
        EmojiAndCommentPanel.Add(Emoji).At(150, 100);
        EmojiAndCommentPanel.Add(Comment).At(150, 224);
        // Clip "1" is for a loss, "3" and "4" for a win. Their steps add up to 1.1, 1.0 and 0.8
        // seconds, so each fits in the 1.2 given; keep that when changing them.
        _animator = EmojiAndCommentPanel.Attach(new Animator())
            .Clip("1", 1.2, static face => new Sequence(face).Append(face.TurnTo(-9, 0.3)).Append(face.TurnTo(7, 0.4)).Append(face.TurnTo(0, 0.4)))
            .Clip("3", 1.2, static face => new Sequence(face).Append(face.Jump(face.Position, 70, 0.6)).Append(face.Jump(face.Position, 30, 0.4)))
            .Clip("4", 1.2, static face => new Sequence(face).Append(face.ScaleTo(1.22f, 0.3)).Append(face.ScaleTo(0.94f, 0.25)).Append(face.ScaleTo(1, 0.25)));
        Active = false;
    }

    /// <summary>
    /// These initialisers run before the constructor body, which can therefore already add the
    /// parts to the card.
    /// </summary>
    public Label LevelStatus { get; } = Texts.Title("", 42);
    public Node EmojiAndCommentPanel { get; } = new Node("Emoji").Sized(300, 200);
    public Image Emoji { get; } = new Image(Face("happy")).Sized(190, 190);
    public Label Comment { get; } = Texts.BodyOnPaper("");
    public Animator _animator { get; }
    public PushButton TapToPlayText { get; } = new("", Palette.Marigold, width: 400);
    public Label NewMsg { get; } = Texts.BodyOnPaper("A new level is open!");

    public static Picture Face(string name) => Pictures.Get("pullpin/emoji/" + name);

    public void Show(bool won)
    {
        rays.Active = won;
        EmojiAndCommentPanel.Y = won ? 212 : 244;   // no message under it
        Emoji.Art = Face(won ? "cheering" : "worried");
        Active = true;
        Opacity = 0;
        this.FadeTo(1, 0.2);
        card.PopIn();
        // One full turn takes 40 seconds. Linear easing keeps the speed even where 360 degrees
        // meets 0.
        if (won) rays.Tween(40, part => rays.Rotation = part * 360).Ease(Ease.Linear).Repeat(-1);
    }
}

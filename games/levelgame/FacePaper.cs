namespace Zolo.LevelGames;

using Zolo.Engine;
using Zolo.Look;

/// <summary>What a level's end has to tell: how it feels, and a line or more.</summary>
sealed class FacePaper : Node
{
    const float width = 484, face = 190;

    readonly Animator dance;

    public FacePaper(string name, string message) : base("Face")
    {
        var words = Texts.BodyOnPaper(message);
        (words.Wraps, words.Align) = (true, Align.Centre);
        words.Sized(width, message.Length == 0 ? 0 : 40 * (1 + message.Count(static sign => sign == '\n')));
        Size = new(width, face + (message.Length == 0 ? 0 : words.Height + 14));
        Add(EmojiAndComment).At(width / 2, face / 2);
        EmojiAndComment.Add(Emoji).Anchored(0.5f, 0.5f);
        EmojiAndComment.Add(Comment).Anchored(0.5f, 1).At(0, 14);
        Emoji.Art = LevelEndPanel.Face(name);
        Add(words).At(width / 2, Height - words.Height / 2);
        dance = EmojiAndComment.Attach(new Animator())
            .Clip("1", 1.2, static face => new Sequence(face).Append(face.TurnTo(-9, 0.3)).Append(face.TurnTo(7, 0.4)).Append(face.TurnTo(0, 0.4)))
            .Clip("3", 1.2, static face => new Sequence(face).Append(face.Jump(face.Position, 50, 0.6)).Append(face.Jump(face.Position, 24, 0.4)))
            .Clip("4", 1.2, static face => new Sequence(face).Append(face.ScaleTo(1.16f, 0.3)).Append(face.ScaleTo(0.94f, 0.25)).Append(face.ScaleTo(1, 0.25)));
    }

    public Node EmojiAndComment { get; } = new Node("Emoji").Sized(300, face);
    public Image Emoji { get; } = new Image(LevelEndPanel.Face("happy")).Sized(face, face);
    public Label Comment { get; } = Texts.BodyOnPaper("");

    public void Dance(bool isHappy) => dance.Trigger(!isHappy ? "1" : World.Random.Next(100) < 51 ? "3" : "4");
}

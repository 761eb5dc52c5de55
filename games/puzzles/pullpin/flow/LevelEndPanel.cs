namespace DropBalls;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Covers the screen when a level is over. All of it is one button.</summary>
public sealed class LevelEndPanel : Button
{
    readonly Image rays = new Image("pullpin/effects/ray-wheel").Sized(1100, 1100);

    public LevelEndPanel() : base("Level end")
    {
        this.Fill();
        Solid = true;
        Add(new Dim());
        Add(rays).Anchored(0.5f, 0.5f).At(0, -130);
        rays.Colour = Palette.Gold;
        Add(EmojiAndCommentPanel).Anchored(0.5f, 0.5f).At(0, -130);
        EmojiAndCommentPanel.Add(Emoji).At(150, 130);
        EmojiAndCommentPanel.Add(Comment).At(150, 290);
        _animator = EmojiAndCommentPanel.Attach(new Animator())
            .Clip("1", 1.2, static face => new Sequence(face).Append(face.TurnTo(-9, 0.3)).Append(face.TurnTo(7, 0.4)).Append(face.TurnTo(0, 0.4)))
            .Clip("3", 1.2, static face => new Sequence(face).Append(face.Jump(face.Position, 70, 0.6)).Append(face.Jump(face.Position, 30, 0.4)))
            .Clip("4", 1.2, static face => new Sequence(face).Append(face.ScaleTo(1.22f, 0.3)).Append(face.ScaleTo(0.94f, 0.25)).Append(face.ScaleTo(1, 0.25)));
        Add(LevelStatus).Anchored(0.5f, 0.5f).At(0, -400);
        Add(NewMsg).Anchored(0.5f, 0.5f).At(0, 130);
        Add(TapToPlayText).Anchored(0.5f, 0.5f).At(0, 260);
        Active = false;
    }

    public Label LevelStatus { get; } = Texts.Big("");
    public Node EmojiAndCommentPanel { get; } = new Node("Emoji").Sized(300, 320);
    public Image Emoji { get; } = new Image(Face("happy")).Sized(230, 230);
    public Label Comment { get; } = Texts.Body("");
    public Animator _animator { get; }
    public Label TapToPlayText { get; } = Texts.Title("", 40);
    public Node NewMsg { get; } = Message();

    public static Picture Face(string name) => Pictures.Get("pullpin/emoji/" + name);

    static Node Message()
    {
        var plate = new Plate().Sized(380, 64);
        plate.Add(Texts.Body("A new level is open!")).At(190, 32);
        return plate;
    }

    public void Show(bool won)
    {
        rays.Active = won;
        LevelStatus.Colour = won ? Palette.Gold : Palette.Ivory;
        Emoji.Art = Face(won ? "cheering" : "worried");
        Active = true;
        Opacity = 0;
        this.FadeTo(1, 0.25);
        LevelStatus.PopIn();
        if (won) rays.Tween(40, part => rays.Rotation = part * 360).Ease(Ease.Linear).Repeat(-1);
    }

    protected override void Draw(Painter painter) { }
}

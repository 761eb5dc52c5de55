namespace Zolo.LevelGames;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Covers the screen when a level is over. All of it is one button; the one that is drawn only shows what a tap does.</summary>
public sealed class LevelEndPanel : Button
{
    const float width = 560, height = 520;

    readonly Image rays = new Image("hub/effects/ray-wheel").Sized(1300, 1300).Faded(0.2f);
    readonly Node card = new DialogFrame().Sized(width, height);
    readonly Animator dance;

    public LevelEndPanel() : base("Level end")
    {
        this.Fill();
        Solid = true;
        Add(new Dim()).Solid = false;
        Add(rays).Anchored(0.5f, 0.5f).At(0, -60);
        rays.Colour = Palette.Gold;
        Add(card).Anchored(0.5f, 0.5f).At(0, -20);
        card.Solid = false;
        card.Add(Heading).At(width / 2, 46);
        card.Add(EmojiAndComment).At(width / 2, 212);
        card.Add(Message).At(width / 2, 336);
        card.Add(ButtonText).At(width / 2, 424);
        ButtonText.TakesInput = false;
        EmojiAndComment.Add(Emoji).At(150, 100);
        EmojiAndComment.Add(Comment).At(150, 224);
        dance = EmojiAndComment.Attach(new Animator())
            .Clip("1", 1.2, static face => new Sequence(face).Append(face.TurnTo(-9, 0.3)).Append(face.TurnTo(7, 0.4)).Append(face.TurnTo(0, 0.4)))
            .Clip("3", 1.2, static face => new Sequence(face).Append(face.Jump(face.Position, 70, 0.6)).Append(face.Jump(face.Position, 30, 0.4)))
            .Clip("4", 1.2, static face => new Sequence(face).Append(face.ScaleTo(1.22f, 0.3)).Append(face.ScaleTo(0.94f, 0.25)).Append(face.ScaleTo(1, 0.25)));
        Active = false;
    }

    public Label Heading { get; } = Texts.Title("", 42);
    public Node EmojiAndComment { get; } = new Node("Emoji").Sized(300, 200);
    public Image Emoji { get; } = new Image(Face("happy")).Sized(190, 190);
    public Label Comment { get; } = Texts.BodyOnPaper("");
    public Label Message { get; } = Texts.BodyOnPaper("");
    public PushButton ButtonText { get; } = new("", Palette.Marigold, width: 400);

    public static Picture Face(string name) => Pictures.Get("levelgame/emoji/" + name);

    /// <summary>Its button does nothing until it is enabled, and works once.</summary>
    public void Show(LevelEnd end)
    {
        (Heading.Text, Message.Text, ButtonText.Text) = (end.Heading, end.Message, end.Button);
        Emoji.Art = Face(end.Face);
        rays.Active = end.Won;
        EmojiAndComment.Y = end.Message.Length > 0 ? 212 : 244;
        ButtonText.Opacity = 0;
        Enabled = false;
        Clicked = () =>
        {
            Enabled = false;
            end.Clicked();
        };

        Active = true;
        Opacity = 0;
        this.FadeTo(1, 0.2);
        card.PopIn();
        rays.StopMotion();
        if (end.Won) rays.Tween(40, part => rays.Rotation = part * 360).Ease(Ease.Linear).Repeat(-1);
        dance.Trigger(!end.Won ? "1" : World.Random.Next(100) < 51 ? "3" : "4");
    }
}

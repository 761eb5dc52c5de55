namespace Zolo.Memory;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>One player beside the table: the face with its clock, whose turn it is, and the pairs found.</summary>
public sealed class PlayerCorner : Node
{
    const float faceSize = 148, below = 430;

    readonly Image face = new(Faces.You.Picture);
    readonly TurnRing Playertimer = new(faceSize * 1.316f);
    readonly Plate plate = new() { Radius = 26 };
    readonly LitRim rim = new() { Radius = 26 };
    readonly Node indicator = new Inset { Radius = 21 }.Sized(150, 42);
    readonly Label name = new("", 26, 700), ScoreText = new("Score: 0", 28, 800, Palette.Gold);
    readonly Label increment = Texts.Big("+1", 56);

    public PlayerCorner(string side) : base(side)
    {
        Size = new(190, 420);
        Add(indicator).At(95, 22).Add(new Label(side + " Turn", 24, 700, Palette.Gold)).At(75, 21);
        Add(Playertimer).At(95, 142);
        Add(face).Sized(faceSize - 16, faceSize - 16).At(95, 142);
        Add(new Image("table/seat/ring-brass")).Sized(faceSize, faceSize).At(95, 142);
        Add(rim).Sized(190, 108).At(95, 300);
        Add(plate).Sized(190, 108).At(95, 300);
        plate.Add(name).At(95, 34);
        plate.Add(ScoreText).At(95, 74);
        Add(increment).At(95, below).Hidden();
        IsOnTurn = false;
    }

    public void Seat(string player, Picture? picture)
    {
        name.Text = player;
        if (picture is not null) face.Art = picture;
    }

    /// <summary>As the end panel shows the player.</summary>
    public Ranked RankedWith(int score) => new(name.Text, score.ToString(), face.Art);

    public bool IsOnTurn { set { indicator.Active = rim.Active = value; if (!value) Clock = 0; } }

    /// <summary>What is left of the turn, from 1 to 0.</summary>
    public float Clock { set => Playertimer.Filled = value; }

    public int Score { set => ScoreText.Text = "Score: " + value; }

    public void ShowIncreament()
    {
        increment.StopMotion();
        increment.Active = true;
        (increment.Opacity, increment.Y) = (1, below);
        increment.PopIn();
        increment.MoveBy(new(0, -40), 1.1).Ease(Ease.OutCubic).After(0.2);
        increment.FadeTo(0, 0.4).After(0.9).Then(() => increment.Active = false);
        plate.Punch(0.12f);
    }
}

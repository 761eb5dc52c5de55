namespace Zolo.CardLines;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A seat beside the table: face, clock, name, and the score in large figures that count up.</summary>
public sealed class SeatPlate : Node
{
    public const float PlateWidth = 178, PlateHeight = 176;

    const float face = 100;

    readonly Counter score = new(0, 44, 800);
    readonly Node glow;

    public SeatPlate(string name) : base(name)
    {
        Size = new(PlateWidth, PlateHeight);
        glow = Add(new LitRim { Radius = 22 }.Fill()).Hidden();
        Background = Add(new Plate { Radius = 22 }.Fill());
        var middle = new Vector2(PlateWidth / 2, -10);
        Clock = Add(new TurnRing(face * 1.2f)).At(middle);
        Picture = Add(new Image((Picture?)null, "Face")).Sized(face * 0.8f, face * 0.8f).At(middle);
        (Picture.ClipRadius, Picture.Clips) = (face * 0.4f, true);
        Add(new Image("table/seat/ring-brass", "Ring")).Sized(face, face).At(middle);
        NameText = Add(new Label("", 24, 700) { IsForeign = true, Fits = true }).Sized(158, 30).At(PlateWidth / 2, 70);
        ScoreText = Add(new Label("Score:", 20, 600, Palette.Rose)).At(PlateWidth / 2, 101);
        Add(score).Sized(160, 54).At(PlateWidth / 2, 142);
    }

    public Node Background { get; }
    public Image Picture { get; }
    public TurnRing Clock { get; }
    public Label NameText { get; }
    public Label ScoreText { get; }

    /// <summary>The score as it stands there, or will when it has been counted up.</summary>
    public int Score { get; private set; }

    public void Count(int to, double seconds = 0.5)
    {
        if (Score == to) return;
        Score = to;
        score.CountTo(to, seconds).Ease(Ease.OutQuad);
        score.Punch(0.14f, 0.4);
    }

    /// <summary>The middle of the figures, on the canvas.</summary>
    public Vector2 PlaceOfScore => score.CanvasCentre;

    /// <summary>A gold rim: this seat plays, or scores.</summary>
    public bool IsLit { set => glow.Active = value; }

    /// <summary>Lifts the seat above the dark, so that one sees its score grow, or lays it back.</summary>
    public bool IsRaised { set => Layer = value ? Layers.Cells : 0; }
}

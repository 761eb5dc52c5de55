namespace Zolo.RoroVaru;

using System.Numerics;
using SkiaSharp;
using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The ring with its beads, the clock in its middle, and what each seat has caught.</summary>
public sealed class RushLudoBoard : Node
{
    const double step = 0.2, stepBack = 0.05;
    const float canvas = 1 / 0.6975f, world = Camera.UnitsPerWorld * canvas, width = 54 * canvas, foot = 16 * canvas, reach = 66;

    static readonly Vector2[] points = [.. Enumerable.Range(0, RushLudoRing.Points).Select(Place)];
    static readonly Vector2[] bases = [new(296, 688), new(296, 280), new(704, 280), new(704, 688)];

    static readonly Vector2[][] places =
    [
        [default],
        At((0.12f, 0.12f), (-0.12f, -0.12f)),
        At((0.12f, 0.12f), (-0.12f, -0.18f), (0.12f, -0.18f)),
        At((0.12f, 0.12f), (-0.12f, -0.18f), (0.12f, -0.18f), (-0.12f, 0.12f)),
    ];

    static readonly float[] sizes = [1, 0.6f, 0.5f, 0.5f];

    readonly Image picture = new("rorovaru/board-ring");
    readonly StarWheels starWeel = new();
    readonly Node beads = new("Beads");
    readonly Particles effects = new();
    readonly CatchPanel[] panels = [.. bases.Select(static place => new CatchPanel().At(place))];
    readonly Dictionary<RushLudoBead, Pawn> figures = [];
    Action<RushLudoBead>? chosen;

    public RushLudoBoard() : base("Board")
    {
        Add(picture).Fill();
        foreach (var panel in panels) Add(panel);
        Clock = Add(new ClockPlate()).At(500, 484);
        Add(starWeel).Fill();
        Add(beads).Fill();
        Add(effects);
        Tapped = pointer => Tap(pointer.On(this));
    }

    public ClockPlate Clock { get; }

    /// <summary>Told the moment a bead is caught.</summary>
    public Action? Caught { get; set; }

    static Vector2 Place(int point) => point switch
    {
        <= 4 => new(457 - 86 * point, 871),
        <= 13 => new(113, 871 - 86 * (point - 4)),
        <= 22 => new(113 + 86 * (point - 13), 97),
        <= 31 => new(887, 97 + 86 * (point - 22)),
        _ => new(887 - 86 * (point - 31), 871),
    };

    static Vector2[] At(params (float Right, float Up)[] offsets) => [.. offsets.Select(static offset => new Vector2(offset.Right, -offset.Up) * world * 0.8f)];
    static Vector2 Foot(int point) => points[(point + RushLudoRing.Points) % RushLudoRing.Points] + new Vector2(0, foot);

    /// <param name="colours">of the four seats; the board wears the first in its lower left corner</param>
    public void Lay(RushLudoGameManager match, Side[] colours)
    {
        string lowerLeft = Palette.Players.First(tone => tone.Main == colours[0].Colour).Name;
        picture.Art = Pictures.Get("rorovaru/board-ring" + (lowerLeft == "ruby" ? "" : "-" + lowerLeft));
        beads.DestroyChildren();
        figures.Clear();
        starWeel.Playable = [];
        foreach (var player in match.ActivePlayerList)
            foreach (var bead in player.beadList)
                figures[bead] = beads.Add(new Pawn(colours[player.playerNo], width))
                    .Named($"Bead {player.playerNo + 1}{bead.Number + 1}").At(Foot(bead.currentPoint));
        for (int seat = 0; seat < panels.Length; seat++) panels[seat].Active = match.ActivePlayerList.Any(player => player.playerNo == seat);
        ShowScores(match);
        Share(match);
    }

    void ShowScores(RushLudoGameManager match)
    {
        foreach (var player in match.ActivePlayerList) panels[player.playerNo].Count = player.KillCount;
    }

    /// <summary>Waits until the person has tapped one of the seat's beads: every throw moves one.</summary>
    public Awaited Choose(RushLudoPlayer player, Action<RushLudoBead> choose)
    {
        var choice = new Operation();
        starWeel.Playable = [.. player.beadList.Select(bead => figures[bead])];
        foreach (var bead in starWeel.Playable)
        {
            bead.ScaleTo(1, 0.2);
            bead.ToFront();
        }
        chosen = bead =>
        {
            if (bead.Player != player) return;
            chosen = null;
            starWeel.Playable = [];
            choose(bead);
            choice.Finish();
        };
        return choice;
    }

    void Tap(Vector2 place)
    {
        if (chosen is null) return;
        var (bead, distance) = figures.Where(one => starWeel.Playable.Contains(one.Value))
            .Select(one => (one.Key, Vector2.Distance(one.Value.Position - new Vector2(0, width * 0.55f), place))).MinBy(static one => one.Item2);
        if (distance < reach) chosen(bead);
    }

    public IEnumerator<Wait> Show(RushLudoMove move, RushLudoGameManager match)
    {
        var figure = figures[move.Bead];
        figure.StopMotion();
        figure.ScaleTo(1, 0.1);
        figure.ToFront();
        Share(match, move.Bead, move.Victim);
        for (int i = 1; i <= move.Steps; i++)
        {
            AudioManager.instance?.PlayAudioClip("wood-soft", 0.5f);
            yield return figure.Hop(Foot(move.From + i), step);
        }
        if (move.Victim is { } victim)
        {
            ShowScores(match);
            Caught?.Invoke();
            panels[move.Bead.Player.playerNo].Punch();
            if (move.Bead.Player.playerNo == 0) VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
            yield return Wait.For(BackMove(victim, move.Bead.currentPoint));
        }
        Share(match);
    }

    /// <summary>Against the way of the others, back to its own start.</summary>
    IEnumerator<Wait> BackMove(RushLudoBead victim, int from)
    {
        var figure = figures[victim];
        AudioManager.instance?.PlayAudioClip("pocket", 0.5f);
        effects.Burst(Spray.Sparks, points[from]);
        figure.StopMotion();
        figure.Scale = Vector2.One;
        figure.ToFront();
        int steps = (from - victim.Player.startPoint + RushLudoRing.Points) % RushLudoRing.Points;
        if (steps == 0) yield break;
        yield return figure.Tween(steps * stepBack, time =>
        {
            float along = steps * time;
            int at = (int)along;
            figure.Position = Vector2.Lerp(Foot(from - at), Foot(from - Math.Min(at + 1, steps)), along - at);
        }).Ease(Ease.Linear);
    }

    void Share(RushLudoGameManager match, params ReadOnlySpan<RushLudoBead?> moving)
    {
        var away = moving.ToArray();
        for (int point = 0; point < RushLudoRing.Points; point++)
        {
            Pawn[] here = [.. match.At(point).Where(bead => !away.Contains(bead)).Select(bead => figures[bead])];
            if (here.Length <= places.Length) Pawn.Share(here, Foot(point), places, sizes, 0.2);
            else Pawn.Crowd(here, Foot(point), 17 * canvas, 0.2);
        }
        foreach (var (bead, figure) in figures.OrderBy(static one => points[one.Key.currentPoint].Y))
            if (!away.Contains(bead)) figure.ToFront();
    }

    /// <summary>Golden wheels under the beads that may be chosen.</summary>
    sealed class StarWheels() : Node("Star wheels")
    {
        static readonly Picture wheel = Pictures.Drawn(":rorovaru star wheel", 120, 120, static canvas =>
        {
            using var outline = new SKPathBuilder();
            for (int i = 0; i < 24; i++)
            {
                float angle = i * MathF.PI / 12, radius = i % 2 == 0 ? 47 : 37;
                var place = new SKPoint(60 + radius * MathF.Sin(angle), 60 - radius * MathF.Cos(angle));
                if (i == 0) outline.MoveTo(place);
                else outline.LineTo(place);
            }
            outline.Close();
            using var path = outline.Detach();
            using var glow = new SKPaint { IsAntialias = true, Color = Palette.Gold, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6) };
            using var fill = new SKPaint { IsAntialias = true, Color = Palette.Of(0xFFB52E) };
            using var edge = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke,
                StrokeWidth = 5, StrokeJoin = SKStrokeJoin.Round, Color = Palette.Of(0xFFF6E5) };
            canvas.DrawPath(path, glow);
            canvas.DrawPath(path, fill);
            canvas.DrawPath(path, edge);
        });

        public Pawn[] Playable { get; set; } = [];

        protected override void Draw(Painter painter)
        {
            var (matrix, alpha) = (painter.Matrix, painter.Alpha);
            var turn = Matrix3x2.CreateRotation((float)(Scene!.LoopNow * 0.52 % Math.Tau));
            foreach (var bead in Playable)
            {
                painter.Restore(turn * Matrix3x2.CreateTranslation(bead.X, bead.Y - foot / 2) * matrix, alpha);
                painter.Picture(wheel, new SKRect(-60, -60, 60, 60));
            }
            painter.Restore(matrix, alpha);
        }
    }

    /// <summary>Large figures over the hollows of a base.</summary>
    sealed class CatchPanel : Node
    {
        readonly Label number = new("0", 108, 800, Palette.Plum);

        public CatchPanel() : base("Caught")
        {
            Size = new(200, 200);
            Add(new Panel()).Fill();
            Add(number).At(100, 80);
            Add(new Label("taken", 32, 600, Palette.Mauve)).At(100, 156);
        }

        public int Count { set => number.Text = $"{value}"; }
    }
}

/// <summary>The clock of the match; its ring runs out with each minute.</summary>
public sealed class ClockPlate : Node
{
    readonly Label text = new("", 44, 800, Palette.Gold);

    public ClockPlate() : base("Clock")
    {
        Size = new(176, 176);
        Add(text).At(Size / 2);
    }

    float share = 1;

    public void Show(RushLudoClock clock)
    {
        share = clock.Share;
        if (text.Text != clock.Text) text.Text = clock.Text;
        bool last = clock is { min: 0, sce: < 10 };
        text.Colour = last ? Palette.Ruby.Light : Palette.Gold;
        text.Scale = new(last ? 1 + 0.08f * (1 - clock.sce % 1) : 1);
    }

    protected override void Draw(Painter painter)
    {
        float middle = Width / 2;
        painter.Circle(middle, middle, 88, Palette.Of(0x2B0F08));
        painter.Circle(middle, middle, 82, Palette.Of(0x3A1245));
        painter.Arc(middle, middle, 78, 0, 360 * share, Palette.Gold, 9);
    }
}

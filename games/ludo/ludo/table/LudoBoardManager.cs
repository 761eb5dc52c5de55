namespace Zolo.Ludo;

using System.Numerics;
using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The board with its sixteen pawns: they hop point by point, and who is caught runs all the way back.</summary>
public sealed class LudoBoardManager : Node
{
    const double step = 0.15, walkBack = 0.75;
    const float cell = 60, pawnWidth = 61, foot = 21, yardFoot = 19, reach = 75;

    /// <summary>Units of the drawing for one of the world.</summary>
    const float world = Camera.UnitsPerWorld / 0.6975f;

    static readonly Vector2[] yards = [new(230, 754), new(230, 214), new(770, 214), new(770, 754)];
    static readonly Vector2[] points = [.. Points()];

    static readonly Vector2[][] places =
    [
        [default],
        At((0.08f, 0.07f), (-0.07f, -0.06f)),
        At((0.08f, -0.08f), (-0.08f, -0.08f), (0.08f, 0.06f)),
        At((0.08f, -0.08f), (-0.08f, -0.08f), (0.08f, 0.06f), (-0.08f, 0.06f)),
        At((0.12f, 0.12f), (-0.12f, -0.1f), (0.12f, -0.1f), (-0.12f, 0.12f), (0, 0)),
        At((0.14f, 0.12f), (-0.14f, -0.1f), (0.14f, -0.1f), (-0.14f, 0.12f), (0, 0.12f), (0, -0.1f)),
        At((0.14f, 0.12f), (-0.14f, -0.1f), (0.14f, -0.1f), (-0.14f, 0.12f), (0, 0.12f), (0, -0.1f), (-0.08f, 0)),
        At((0.14f, 0.12f), (-0.14f, -0.1f), (0.14f, -0.1f), (-0.14f, 0.12f), (0, 0.12f), (0, -0.1f), (-0.08f, 0), (0.08f, 0)),
    ];

    // The figures of a pair keep their size, larger groups shrink: each can still be told from the others.
    static readonly float[] sizes = [1, 0.7f, 0.55f, 0.55f, 0.5f, 0.5f, 0.5f, 0.5f];

    readonly Image picture = new("ludo/board-standard");
    readonly Marks marks = new();
    readonly Node pawns = new("Pawns");
    readonly Particles effects = new();
    readonly Dictionary<LudoPawn, Pawn> figures = [];
    Action<LudoPawn>? chosen;
    LudoPlayer? chooser;

    public LudoBoardManager() : base("Board")
    {
        Add(picture).Fill();
        Add(marks).Fill();
        Add(pawns).Fill();
        Add(effects);
        Tapped = pointer => Tap(pointer.On(this));
    }

    /// <summary>The board's own picture; all have the same geometry.</summary>
    public Picture? Art { set => picture.Art = value; }

    static Vector2[] At(params (float Right, float Up)[] offsets) => [.. offsets.Select(static offset => new Vector2(offset.Right, -offset.Up) * world)];

    static Vector2 Cell(int column, int row) => new(80 + cell * column, 64 + cell * row);

    static IEnumerable<Vector2> Points()
    {
        (int X, int Y)[] corners = [(6, 13), (6, 9), (5, 8), (0, 8), (0, 6), (5, 6), (6, 5),
            (6, 0), (8, 0), (8, 5), (9, 6), (14, 6), (14, 8), (9, 8), (8, 9), (8, 14), (6, 14)];
        var at = corners[0];
        yield return Cell(at.X, at.Y);
        foreach (var corner in corners)
            while (at != corner)
            {
                at = (at.X + Math.Sign(corner.X - at.X), at.Y + Math.Sign(corner.Y - at.Y));
                yield return Cell(at.X, at.Y);
            }
        // The columns run inwards; the last point of each is home.
        foreach (var (x, y, right, down) in new[] { (7, 13, 0, -1), (1, 7, 1, 0), (7, 1, 0, 1), (13, 7, -1, 0) })
        {
            for (int i = 0; i < 5; i++) yield return Cell(x + right * i, y + down * i);
            yield return new Vector2(500, 484) - new Vector2(right, down) * 55.8f;
        }
    }

    static Vector2 Foot(int point) => points[point] + new Vector2(0, foot);

    static Vector2 InYard(LudoPawn pawn) =>
        yards[pawn.mPlayer.boardPosition] + new Vector2(pawn.Slot % 2 == 0 ? -58.3f : 58.3f, (pawn.Slot < 2 ? -58.3f : 58.3f) + yardFoot);

    public void Lay(LudoGameManager match, Func<LudoPlayer, Side> colourOf)
    {
        pawns.DestroyChildren();
        figures.Clear();
        marks.Playable = [];
        foreach (var pawn in match.Pawns)
            (figures[pawn] = pawns.Add(new Pawn(colourOf(pawn.mPlayer), pawnWidth)))
                .Named($"{pawn.mPlayer.mColorTpye} {pawn.Slot + 1}").At(InYard(pawn)).PopIn();
        Sort();
    }

    // ---- the choice

    /// <summary>Waits until the person has tapped one of these pawns.</summary>
    public Awaited ActivePawns(IReadOnlyList<LudoPawn> playable, Action<LudoPawn> choose)
    {
        var choice = new Operation();
        chooser = playable[0].mPlayer;
        marks.Playable = [.. playable.Select(pawn => figures[pawn])];
        // Whoever may be chosen stands full-size in front of the others.
        foreach (var pawn in playable)
        {
            figures[pawn].ScaleTo(1, 0.15);
            figures[pawn].ToFront();
        }
        chosen = pawn =>
        {
            if (!playable.Contains(pawn)) return;
            chosen = null;
            marks.Playable = [];
            choose(pawn);
            choice.Finish();
        };
        return choice;
    }

    void Tap(Vector2 place)
    {
        if (chosen is null) return;
        // The nearest one is meant, and when that may not move, its neighbour doesn't either.
        var (pawn, distance) = figures.Where(one => one.Key.mPlayer == chooser && one.Key.mStatus != PawnStatus.HOME)
            .Select(one => (one.Key, Vector2.Distance(one.Value.Position - new Vector2(0, pawnWidth * 0.6f), place))).MinBy(static one => one.Item2);
        if (distance < reach) chosen(pawn);
    }

    // ---- a move, decided before

    /// <param name="caught">told the moment a pawn is caught, before it runs back</param>
    public IEnumerator<Wait> Show(LudoMove move, Action caught)
    {
        var figure = figures[move.Pawn];
        figure.StopMotion();
        figure.ToFront();
        figure.Scale = Vector2.One;
        Share(move.Pawn);
        foreach (int point in move.Way)
        {
            AudioManager.instance?.PlayAudioClip("wood-soft", 0.5f);
            marks.Step(points[point]);
            yield return figure.Hop(Foot(point), step);
        }
        if (move.Victim is { } victim)
        {
            caught();
            yield return Wait.For(RunBack(victim, move));
        }
        if (move.IsHome)
        {
            effects.Burst(Spray.Confetti, points[move.Way[^1]]);
            AudioManager.instance?.PlayAudioClip("trick-won", 0.6f);
        }
        Share();
    }

    /// <summary>The victim runs back on the way it came, quickly, however far that is.</summary>
    IEnumerator<Wait> RunBack(LudoPawn victim, LudoMove move)
    {
        var figure = figures[victim];
        AudioManager.instance?.PlayAudioClip("pocket", 0.5f);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        effects.Burst(Spray.Sparks, points[move.Way[^1]]);
        this.Shake(6, 0.25);
        figure.StopMotion();
        figure.Scale = Vector2.One;
        figure.ToFront();
        int steps = move.VictimSteps, seat = victim.mPlayer.boardPosition;
        yield return figure.Tween(walkBack, time =>
        {
            float left = steps * (1 - time);
            int at = (int)left;
            figure.Position = Vector2.Lerp(Foot(LudoRoad.PointAt(seat, at)), Foot(LudoRoad.PointAt(seat, Math.Min(at + 1, steps))), left - at);
        }).Ease(Ease.InOutSine);
        yield return figure.Hop(InYard(victim), step);
    }

    /// <summary>Lets the pawns of each point share it; one that is on its way is left out.</summary>
    void Share(LudoPawn? moving = null)
    {
        foreach (var here in figures.Keys.Where(pawn => pawn != moving && pawn.mStatus != PawnStatus.DEATH).GroupBy(static pawn => pawn.pointIndex))
            Pawn.Share([.. here.Select(pawn => figures[pawn])], Foot(here.Key), places, sizes, 0.2);
        Sort();
    }

    /// <summary>Who stands lower stands in front.</summary>
    void Sort()
    {
        foreach (var (pawn, figure) in figures.OrderBy(static one => one.Key.mStatus == PawnStatus.DEATH ? InYard(one.Key).Y : points[one.Key.pointIndex].Y))
            figure.ToFront();
    }

    /// <summary>What lies under the pawns: rings where one may choose, and the trail of a move.</summary>
    sealed class Marks() : Node("Marks")
    {
        readonly List<(Vector2 Place, double Since)> trail = [];

        public Pawn[] Playable { get; set; } = [];

        public void Step(Vector2 place) => trail.Add((place, Scene!.Now));

        protected override void Draw(Painter painter)
        {
            double now = Scene!.Now;
            trail.RemoveAll(mark => now - mark.Since > 0.6);
            foreach (var (place, since) in trail)
            {
                float time = (float)((now - since) / 0.6);
                painter.Circle(place.X, place.Y, 26 * (0.6f + 0.4f * time), Palette.Gold.Fade(0.5f * (1 - time)));
            }
            float pulse = 0.5f + 0.5f * MathF.Sin((float)now * 6);
            foreach (var pawn in Playable)
            {
                var under = pawn.Position - new Vector2(0, 15);
                painter.Circle(under.X, under.Y, 36 + 3 * pulse, Palette.Gold.Fade(0.45f));
                painter.Ring(under.X, under.Y, 36 + 3 * pulse, Palette.Gold, 6);
            }
        }
    }
}

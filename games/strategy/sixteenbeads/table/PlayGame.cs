namespace SixteenBeads;

using System.Numerics;
using dravelin_16AI;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The board with its beads. A bead is tapped and then its target, or it is dragged there.</summary>
public sealed class PlayGame : Node
{
    const float beadSize = 92, takenSize = 68, flying = 1.4f;

    /// <summary>The lower player and the upper one.</summary>
    public static readonly Side[] Sides = [new("", Palette.Players[0].Main, BeadScript.Look(0)), new("", Palette.Players[3].Main, BeadScript.Look(1))];

    readonly Marks marks = new();
    readonly Node points = new("Points"), layer = new("Beads");
    readonly Dictionary<int, BeadScript> beads = [];
    readonly int[] taken = new int[2];
    AI16Beads game = null!;
    List<int> moveable = [], targets = [];
    int selected, countKill;
    bool moveSameBead;
    Action<int, int>? chosen;

    public PlayGame() : base("Board")
    {
        Add(new Image("sixteenbeads/board-37")).Fill();
        Add(marks).Fill();
        Add(points).Fill();
        Add(layer).Fill();
        for (int i = 0; i < Data.boardSize; i++)
        {
            int point = i;
            if (Data.newBoard[i] != Data.Forbidden) points.Add(new Node("Point " + i)).Sized(84, 84).At(PlaceOf(i)).Tapped = _ => Tap(point);
        }
        points.Attach(new PieceDrag { Lift = Lift, Over = place => marks.Under = place is { } over ? TargetAt(over) : 0, Drop = place => Go(TargetAt(place)) });
    }

    internal static Vector2 PlaceOf(int point)
    {
        int row = point / 5, col = point % 5 - 2;
        return row switch
        {
            0 => new(500 + 196 * col, 88), 1 => new(500 + 98 * col, 172),
            7 => new(500 + 98 * col, 796), 8 => new(500 + 196 * col, 880),
            _ => new(500 + 114 * col, 256 + 114 * (row - 2)),
        };
    }

    public int Taken(int seat) => taken[seat];

    /// <summary>Where the chosen bead can go.</summary>
    public IReadOnlyList<int> Targets => targets;

    public void StartPlay(AI16Beads game)
    {
        this.game = game;
        for (int i = 0; i < Data.boardSize; i++)
        {
            int code = game.MathAI.ToBead(i);
            if (code is not (Data.Top or Data.Bottom)) continue;
            beads[i] = layer.Add(new BeadScript(code == Data.Top ? 1 : 0)).Sized(beadSize, beadSize).At(PlaceOf(i));
            beads[i].PopIn();
        }
    }

    /// <summary>The beads that the side to move can move.</summary>
    public List<int> MoveableBeads()
    {
        var side = game.Database.Turn;
        return [.. game.MathAI.MoveAbleBeads(BeadAction.MOVE, side).Union(game.MathAI.MoveAbleBeads(BeadAction.CUT, side))];
    }

    // ---- choosing

    public void BeginTurn()
    {
        (countKill, moveSameBead) = (0, false);
        marks.Last.Clear();
        marks.Last.AddRange(marks.Way);
        marks.Way.Clear();
    }

    /// <summary>Waits for a person's step or jump.</summary>
    public Awaited Choose(Action<int, int> choose)
    {
        var choice = new Operation();
        chosen = (from, to) =>
        {
            chosen = null;
            choose(from, to);
            choice.Finish();
        };
        if (!moveSameBead)
        {
            moveable = MoveableBeads();
            Select(0, []);
        }
        return choice;
    }

    /// <summary>The bead has captured and must capture again: nothing else may move.</summary>
    public void GoOn(int bead, List<int> targets)
    {
        (moveSameBead, moveable) = (true, [bead]);
        Select(bead, targets);
    }

    /// <summary>Marks the beads that may move, and where the chosen one can go.</summary>
    void Select(int bead, List<int> targets)
    {
        (selected, this.targets) = (bead, targets);
        marks.Show(bead, targets);
        foreach (var (point, image) in beads) image.Show(point == bead ? "-selected" : !moveSameBead && moveable.Contains(point) ? "-movable" : "");
    }

    void Tap(int point)
    {
        // The second press of a double click may slip to a neighbouring point.
        if (chosen is null || (selected != 0 && World.Input.IsSecondClick) || Go(point) || moveSameBead) return;
        if (moveable.Contains(point)) Choose(point);
        else Select(0, []);
    }

    void Choose(int bead)
    {
        Sounds.Select();
        if (!moveSameBead) Select(bead, game.MathAI.BeadPossibleMovePoints(bead));
    }

    Node? Lift(Vector2 place)
    {
        int bead = chosen is null ? 0 : moveable.Find(point => Vector2.Distance(PlaceOf(point), place) < beadSize / 2);
        if (bead == 0) return null;
        Choose(bead);
        return beads[bead];
    }

    int TargetAt(Vector2 place) => targets.Find(point => Vector2.Distance(PlaceOf(point), place) < beadSize * 0.7f);

    bool Go(int target)
    {
        if (chosen is null || !targets.Contains(target)) return false;
        chosen(selected, target);
        return true;
    }

    // ---- moving

    /// <summary>Shows one step or jump; what was jumped over flies to the winner's side.</summary>
    /// <param name="seat">who moves</param>
    public Awaited Move(int from, int to, int seat)
    {
        var bead = beads[from];
        beads.Remove(from);
        beads[to] = bead;
        targets = [];
        marks.Show(0, []);
        marks.Way.Add((PlaceOf(from), PlaceOf(to)));
        foreach (var (_, image) in beads) image.Show(image == bead ? "-selected" : "");
        bead.StopMotion();
        bead.ToFront();
        bead.Scale = Vector2.One;
        if (!MathAI.IsCutMove(from, to))
        {
            Sounds.Step();
            return bead.MoveTo(PlaceOf(to), GameData.MoveTime).Ease(Ease.InOutCubic);
        }
        CutBeadActivity(MathAI.CutBeadIndex(from, to), seat);
        return bead.Jump(PlaceOf(to), 50, GameData.MoveTime);
    }

    void CutBeadActivity(int point, int seat)
    {
        beads.Remove(point, out var bead);
        Sounds.Kill(seat, ++countKill);
        bead!.ToFront();
        bead.StopMotion();
        bead.MoveTo(Hollow(seat, taken[seat]++), GameData.cutAnimTime).Ease(Ease.InOutCubic);
        bead.ScaleTo(flying, 0.24).Then(() => bead.ScaleTo(takenSize / beadSize, GameData.cutAnimTime - 0.24));
    }

    /// <summary>The lower player's hollow is on the right and fills from below, the upper one's on the left and from above.</summary>
    static Vector2 Hollow(int seat, int number)
    {
        int row = number / 2, col = number % 2;
        return seat == 0 ? new(835 + 54 * col, 239 + 70 * (7 - row)) : new(111 + 54 * col, 239 + 70 * row);
    }

    /// <summary>Celebrates several captures in one turn.</summary>
    public void ShowKillText()
    {
        if (countKill < 2) return;
        var ribbon = Add(new Image("sixteenbeads/ribbon-" + (countKill == 2 ? "two" : countKill == 3 ? "three" : "more"))).Sized(560, 240).At(500, 484);
        ribbon.TakesInput = false;
        ribbon.Scale = Vector2.Zero;
        ribbon.ScaleTo(1, 0.3).Ease(Ease.OutBack).Then(() => ribbon.ScaleTo(0, 0.25).After(0.9).Then(ribbon.Destroy));
    }
}

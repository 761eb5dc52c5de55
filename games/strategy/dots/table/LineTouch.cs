namespace BoxLine;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Turns touches into lines: a tap near a line, or a stroke from one dot towards the next. Under the mouse, and under a
/// finger that is down, the line waits that would be drawn.
/// </summary>
public sealed class LineTouch(DotsBoard.Field field) : Component
{
    /// <summary>So far on the canvas, and it is a stroke; and so much of it may go aside.</summary>
    const float stroke = 0.3f * Camera.UnitsPerWorld, aside = 0.6f;

    /// <summary>Half a dot, and how far beyond the outer dots one may tap, in distances of dots.</summary>
    const float dot = 0.135f, beyond = 0.6f;

    /// <summary>A stroke that begins so near to a dot begins at it.</summary>
    const float reach = 0.35f;

    Action<BLTurnData>? chosen;
    bool isDown;

    /// <summary>Waits until a person has drawn a line. Whatever is touched between two lines is ignored.</summary>
    public Awaited Choose(Action<BLTurnData> choose)
    {
        var choice = new Operation();
        chosen = line =>
        {
            chosen = null;
            Forget();
            choose(line);
            choice.Finish();
        };
        return choice;
    }

    protected override void Awake()
    {
        Node.Pressed = pointer =>
        {
            isDown = chosen is not null;
            if (isDown) Point(pointer.On(Node));
        };
        Node.DragStarted = Node.DragMoved = OnDrag;
        Node.Released = pointer =>
        {
            if (isDown && !pointer.IsCancelled) Draw(LineAt(Node.FromCanvas(pointer.Meant)));
            Forget();
        };
    }

    void OnDrag(Pointer pointer)
    {
        if (!isDown) return;
        Point(pointer.On(Node));
        var way = pointer.Position - pointer.Start;
        if (way.Length() <= stroke) return;
        // One press draws one line at most; a slanted stroke draws none.
        Draw(StrokeFrom(Node.FromCanvas(pointer.Start), Vector2.Normalize(way)));
        Forget();
    }

    void Draw(BLTurnData? touched)
    {
        isDown = false;
        if (touched is { } line && !line.Box.isDirectionBooked(line.direction)) chosen?.Invoke(line);
    }

    void Forget() => (isDown, field.Touched, field.Hinted) = (false, null, null);

    protected override void Update()
    {
        if (isDown || chosen is null || World.Input.Pointers.Count > 0) return;
        var (hit, _, place) = World.Input.HitAt(World.Input.Mouse);
        field.Hinted = null;
        if (hit == Node) Hint(Node.FromCanvas(place));
    }

    void Point(Vector2 place)
    {
        field.Touched = DotAt(place);
        Hint(place);
    }

    void Hint(Vector2 place) =>
        field.Hinted = LineAt(place) is { } line && !line.Box.isDirectionBooked(line.direction) ? line.Box.LineOn(line.direction) : null;

    (int Row, int Column)? DotAt(Vector2 place)
    {
        var at = field.InDots(place);
        var nearest = new Vector2(MathF.Round(at.X), MathF.Round(at.Y));
        var away = Vector2.Abs(at - nearest);
        bool isThere = nearest.X >= 0 && nearest.Y >= 0 && nearest.X <= field.Board!.Columns && nearest.Y <= field.Board.Rows;
        return isThere && Math.Max(away.X, away.Y) <= dot ? ((int)nearest.Y, (int)nearest.X) : null;
    }

    /// <summary>The line nearest to a place on the board; none on a dot.</summary>
    public BLTurnData? LineAt(Vector2 place)
    {
        if (field.Board is not { } board || DotAt(place) is not null) return null;
        var at = field.InDots(place);
        if (at.X < -beyond || at.Y < -beyond || at.X > board.Columns + beyond || at.Y > board.Rows + beyond) return null;
        var box = board.Boxes[Math.Clamp((int)at.Y, 0, board.Rows - 1), Math.Clamp((int)at.X, 0, board.Columns - 1)];
        return new(box, DetectDirection(new(box.Location.Column + 0.5f, box.Location.Row + 0.5f), at));
    }

    /// <summary>The line that leaves the dot where a stroke began; beside a dot, the one along which it runs.</summary>
    BLTurnData? StrokeFrom(Vector2 start, Vector2 way)
    {
        if (Math.Min(MathF.Abs(way.X), MathF.Abs(way.Y)) > aside) return null;
        var at = field.InDots(start);
        bool isLevel = MathF.Abs(way.X) > MathF.Abs(way.Y), isForward = (isLevel ? way.X : way.Y) > 0;
        float along = isLevel ? at.X : at.Y, across = isLevel ? at.Y : at.X;
        int first = (int)(isForward ? MathF.Floor(along + reach) : MathF.Ceiling(along - reach) - 1), beside = (int)MathF.Round(across);
        return field.Board!.SideOf(isLevel ? new(beside, first, true) : new(first, beside, false));
    }

    static Direction DetectDirection(Vector2 from, Vector2 to)
    {
        var way = to - from;
        if (MathF.Abs(way.X) > MathF.Abs(way.Y)) return way.X > 0 ? Direction.Right : Direction.Left;
        return way.Y < 0 ? Direction.Up : Direction.Down;
    }
}

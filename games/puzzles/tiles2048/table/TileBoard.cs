namespace Two048;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The board as it is seen. Tiles slide; when they arrive it pops where some have met, and the new tile comes. The next swipe
/// never waits for that: it finishes what is still to be shown.
/// </summary>
public sealed class TileBoard : Node
{
    const double slide = 0.12, pop = 0.3;

    /// <summary>The drawing's places, and its size on the canvas.</summary>
    const float first = 52, top = 42, pitch = 112, side = 100, scale = 1.328f;

    readonly GridView grid;
    readonly Node tiles = new("Tiles"), numbers = new("Numbers");
    readonly Particles sparks = new();
    readonly Image?[,] images;
    Action? pending;
    TimedStep? waiting;

    public TileBoard(GridView grid) : base("Board")
    {
        this.grid = grid;
        images = new Image?[grid.ROW_COL_SIZE, grid.ROW_COL_SIZE];
        this.Sized(540, 560).Scaled(scale);
        Add(new Image("tiles2048/board")).Fill();
        Add(tiles).Fill();
        Add(sparks);
        Add(numbers).Fill();
    }

    /// <summary>Told when the points of a move are shown.</summary>
    public Action? Scored { get; set; }

    static Vector2 Place(Cell cell) => new(first + side / 2 + pitch * cell.Column, top + side / 2 + pitch * cell.Row);

    // The last picture serves all tiles above it; nobody has got there yet.
    static Picture ArtOf(int exponent) => Pictures.Get($"tiles2048/tile-{1 << Math.Min(exponent, 17)}");

    /// <summary>Shows every cell as it is.</summary>
    public void PrintGrid()
    {
        tiles.DestroyChildren();
        foreach (var cell in grid.Cells) images[cell.Row, cell.Column] = grid[cell] == 0 ? null : Make(cell);
    }

    Image Make(Cell cell) => tiles.Add(new Image(ArtOf(grid[cell]))).Sized(side, side).At(Place(cell));

    public void Show(GridMove move)
    {
        foreach (var (from, to) in move.Slides)
        {
            ref var source = ref images[from.Row, from.Column];
            ref var target = ref images[to.Row, to.Column];
            var moving = source!;
            moving.MoveTo(Place(to), slide).Ease(Ease.OutCubic);
            if (target is { } eaten) After(slide, eaten.Destroy);   // the one on top stays
            moving.ToFront();
            (target, source) = (moving, null);
        }
        pending = () => ShowEffects(move);
        waiting = After(slide, FinishPending);
    }

    /// <summary>What is still to be shown of the last move comes at once. Call it before the next one is made.</summary>
    public void FinishPending()
    {
        waiting?.Stop();
        var effects = pending;
        pending = null;
        effects?.Invoke();
    }

    void ShowEffects(GridMove move)
    {
        foreach (var group in move.Merges.GroupBy(static cell => cell))
        {
            int exponent = grid[group.Key];
            if (images[group.Key.Row, group.Key.Column] is not { } image) continue;
            image.Art = ArtOf(exponent);
            image.ToFront();
            image.Scale = new(1.2f);
            image.ScaleTo(1, pop).Ease(Ease.OutBack);
            AudioManager.instance?.PlayLink("pop", 0.8f, exponent - 2);
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
            if (exponent < 5) continue;
            sparks.Burst(Spray.Sparks, Place(group.Key));
            numbers.Rise(Texts.Big($"+{GridView.GetGridValueByPoint(exponent) * group.Count():N0}", 42), Place(group.Key) - new Vector2(0, 40));
        }
        (images[move.Spawned.Row, move.Spawned.Column] = Make(move.Spawned)).PopIn();
        Scored?.Invoke();
    }
}

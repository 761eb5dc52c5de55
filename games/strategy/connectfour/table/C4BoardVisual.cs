namespace Connect4;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

public enum C4Symble { EMPTY = 0, PLAYER = 1, OPPONENT = 2 }

/// <summary>
/// The pieces in the board. Each falls into its hole; at the end the four that won glow and the others fade. Its node
/// covers the holes, the one of the marks lies over the board's front.
/// </summary>
public sealed class C4BoardVisual(Node winMarkParent) : Component
{
    public const double FallTime = 0.4;
    const float pieceSize = 116, glowSize = 200;
    static readonly SKColor faded = new(0x9A, 0x92, 0xB4);

    public int rows = 6, columns = 7;
    public Side[] sides = [C4Side.Red, C4Side.Yellow];

    NewestRing newest = null!;
    C4Symble[,] c4BoardCells = new C4Symble[0, 0];
    Image?[,] gamePiecess = new Image?[0, 0];

    /// <summary>Where a piece waits before it falls.</summary>
    public static float Above => -86;

    public Vector2 Hole(int row, int column) => new(Node.Width / columns * (column + 0.5f), Node.Height / rows * (row + 0.5f));

    public void Init()
    {
        c4BoardCells = new C4Symble[rows, columns];
        gamePiecess = new Image?[rows, columns];
    }

    public void UpdateVisual(int[,] grid, int rows, int columns)
    {
        if (rows != this.rows || columns != this.columns)
        {
            Log.Error("UpdateVisual: Rows, Columns miss matched, Fix it real quick!");
            return;
        }
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                ref var cell = ref c4BoardCells[row, column];
                cell = grid[row, column] switch { 0 => C4Symble.PLAYER, 1 => C4Symble.OPPONENT, C4Board.Empty => C4Symble.EMPTY, _ => cell };
            }
    }

    /// <summary>Brings the pieces in line with the cells. Wait for it: a new piece is falling.</summary>
    public Wait SyncVisual()
    {
        Tween? fall = null;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                ref var piece = ref gamePiecess[row, column];
                if (c4BoardCells[row, column] == C4Symble.EMPTY)
                {
                    piece?.Destroy();
                    piece = null;
                }
                else if (piece is null)
                {
                    piece = Node.Add(new Image(sides[c4BoardCells[row, column] == C4Symble.PLAYER ? 0 : 1].Piece)).Sized(pieceSize, pieceSize);
                    piece.Position = Hole(row, column) with { Y = Above };
                    fall = piece.MoveTo(Hole(row, column), FallTime).Ease(Drop);
                    newest.Show(Hole(row, column));
                    if (C4SoundFx.instance is { } sound) sound.InvokedPlay(sound.PlayPieceHit, FallTime * firstTouch);
                }
            }
        return Wait.For(fall!);
    }

    /// <summary>Shows which four have won.</summary>
    public void MarkWin(IReadOnlyList<C4Cell> cells)
    {
        newest.Active = false;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                if (!cells.Contains(new(row, column))) gamePiecess[row, column]?.ColourTo(faded, 0.3);

        for (int i = 0; i < cells.Count; i++)
        {
            var glow = winMarkParent.Add(new Image("connectfour/win-glow")).Sized(glowSize, glowSize).At(Hole(cells[i].row, cells[i].column));
            glow.PopIn(0.3).After(i * 0.09);
            glow.ScaleTo(1.07f, 0.6).Ease(Ease.InOutSine).After(0.7).Repeat(-1, Loop.ThereAndBack);
        }
    }

    public void CleanUp()
    {
        Node.DestroyChildren();
        winMarkParent.DestroyChildren();
        newest = winMarkParent.Add(new NewestRing()).Faded(0);
        Init();
    }

    // ---- a heavy piece: it falls for most of the time and then bounces twice, little

    const float firstTouch = 0.6f, secondTouch = 0.88f;

    static float Drop(float t)
    {
        if (t < firstTouch) return t * t / (firstTouch * firstTouch);
        var (from, to, high) = t < secondTouch ? (firstTouch, secondTouch, 0.055f) : (secondTouch, 1f, 0.01f);
        float part = (t - from) / (to - from);
        return 1 - 4 * high * part * (1 - part);
    }

    /// <summary>Says which piece was played last, once it lies.</summary>
    sealed class NewestRing() : Node("Newest")
    {
        public void Show(Vector2 hole)
        {
            this.StopMotion();
            Position = hole;
            Opacity = 0;
            this.FadeTo(1, 0.2).After(FallTime);
        }

        protected override void Draw(Painter painter) => painter.Ring(0, 0, 46, Palette.Ivory, 7);
    }
}

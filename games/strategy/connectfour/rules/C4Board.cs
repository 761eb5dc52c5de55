namespace Connect4;

using System.Text;

public readonly record struct C4Cell(int row, int column);

/// <summary>
/// The board: cells by [row, column], row 0 at the top. A cell holds the side whose piece lies in it, 0 or 1, or
/// <see cref="Empty"/>. The player is the side to move.
/// </summary>
public sealed class C4Board(C4Game game, int[,] field, int player)
{
    public const int Empty = -555555;

    static readonly (int delta_y, int delta_x)[] directions = [(1, 0), (0, 1), (1, 1), (-1, 1)];

    public readonly C4Game game = game;
    public int player = player;

    /// <summary>Drops a piece of the side to move into a column; false when it has no room there.</summary>
    public bool Place(int column)
    {
        int row = Landing(column);
        if (row < 0) return false;
        field[row, column] = player;
        player = 1 - player;
        return true;
    }

    /// <summary>The row in which a piece would come to lie; -1 when the column is full or there is none.</summary>
    public int Landing(int column)
    {
        if (column < 0 || column >= game.columns) return -1;
        int row = game.rows - 1;
        while (row >= 0 && field[row, column] != Empty) row--;
        return row;
    }

    public bool IsFull()
    {
        for (int column = 0; column < game.columns; column++)
            if (field[0, column] == Empty) return false;
        return true;
    }

    /// <summary>Whether a search ends here: at its depth, at a four, or on a full board.</summary>
    public bool IsFinished(int depth, int score) => depth == 0 || Math.Abs(score) == game.score || IsFull();

    /// <summary>
    /// What the position is worth to side <paramref name="m"/>: the win value or its negative as soon as a four is
    /// found, otherwise the sum over all windows of four cells.
    /// </summary>
    public int Score(int m)
    {
        int sum = 0;
        foreach (var (delta_y, delta_x) in directions)
        {
            int top = delta_y < 0 ? 3 : 0, bottom = game.rows - (delta_y > 0 ? 4 : 1), right = game.columns - (delta_x > 0 ? 4 : 1);
            for (int row = top; row <= bottom; row++)
                for (int column = 0; column <= right; column++)
                {
                    int worth = ScorePosition(row, column, delta_y, delta_x, m);
                    if (Math.Abs(worth) == game.score) return worth;
                    sum += worth;
                }
        }
        return sum;
    }

    /// <summary>
    /// A window of four cells is worth the pieces that side <paramref name="m"/> has in it, whatever the other side has
    /// there, unless one of them has all four. The match remembers whose they are.
    /// </summary>
    public int ScorePosition(int row, int column, int delta_y, int delta_x, int m)
    {
        var (human, cpu) = (game.winning_array_human, game.winning_array_cpu);
        human.Clear();
        cpu.Clear();
        for (int i = 0; i < 4; i++, row += delta_y, column += delta_x)
        {
            if (field[row, column] == 1 - m) human.Add(new(row, column));
            else if (field[row, column] == m) cpu.Add(new(row, column));
        }
        if (human.Count == 4) { game.winning_array = human; return -game.score; }
        if (cpu.Count == 4) { game.winning_array = cpu; return game.score; }
        return cpu.Count;
    }

    public C4Board Copy() => new(game, (int[,])field.Clone(), player);

    public int[,] GetBoard() => field;

    /// <summary>Writes the board to the debug log, the given cells in another colour if wanted.</summary>
    public void Log(IReadOnlyList<C4Cell> cells, bool markIt)
    {
        const string edge = "##################";
        var text = new StringBuilder(edge + "\n\n");
        for (int row = 0; row < game.rows; row++)
        {
            text.Append("<size=40>");
            for (int column = 0; column < game.columns; column++)
            {
                string token = field[row, column] switch
                {
                    Empty => "[  ]",
                    1 => "[<color=#ff0000>X</color>]",
                    _ => "[<color=#00ff00>0</color>]",
                };
                text.Append(markIt && cells.Contains(new(row, column)) ? $"<color=#fcf403>{token}</color>" : token);
            }
            text.Append("</size>\n\n");
        }
        game.log(text + "\n\n" + edge);
    }
}

namespace Connect4;

/// <summary>The computer's foresight: every line of play to a fixed depth, always scored for the same side m.</summary>
public static partial class C4Utility
{
    /// <summary>Side m is to move: its best column, and the score that it leads to.</summary>
    public static (int column, int score) MaximizePlay(C4Board board, int depth, int columns, ref int iterations, int m) =>
        Play(board, depth, columns, ref iterations, m, maximize: true);

    static (int column, int score) Play(C4Board board, int depth, int columns, ref int iterations, int m, bool maximize)
    {
        int worth = board.Score(m);
        (int column, int score) best = (C4Board.Empty, worth);
        if (board.IsFinished(depth, worth)) return best;

        for (int column = 0; column < columns; column++)
        {
            var copy = board.Copy();
            if (!copy.Place(column)) continue;
            iterations++;
            int score = Play(copy, depth - 1, columns, ref iterations, m, !maximize).score;
            if (best.column == C4Board.Empty || IsBetter(score, best.score)) best = (column, score);
        }
        return best;

        // Chance decides between equals, so no two matches are alike.
        bool IsBetter(int score, int than) => score == than ? board.game.random.Next(2) == 0 : score > than == maximize;
    }

    // ---- given

    /// <summary>The other side is to move: the column that is worst for m.</summary>
    public static (int column, int score) MinimizePlay(C4Board board, int depth, int columns, ref int iterations, int m) =>
        Play(board, depth, columns, ref iterations, m, maximize: false);
}

namespace Zolo.SixteenBeads.Tests;

using dravelin_16AI;

/// <summary>Boards for tests.</summary>
static class Table
{
    public static AI16Beads New(I16BeadsCallback? callback = null, int seed = 1, DifficultyLevel level = DifficultyLevel.HARD)
    {
        var game = new AI16Beads(new(seed));
        game.StartAI(callback ?? new Told(), level);
        return game;
    }

    /// <summary>Only these beads, such as "T6 B12".</summary>
    public static AI16Beads With(string beads, I16BeadsCallback? callback = null)
    {
        var game = New(callback);
        for (int i = 0; i < Data.boardSize; i++)
            if (game.Database.board[i] != Data.Forbidden) game.Database.board[i] = Data.Empty;
        foreach (string bead in beads.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            game.Database.board[int.Parse(bead[1..])] = bead[0] == 'T' ? Data.Top : Data.Bottom;
        return game;
    }
}

/// <summary>Remembers what a game told.</summary>
sealed class Told : I16BeadsCallback
{
    readonly List<string> lines = [];

    public int[] Path { get; private set; } = [];
    public List<int> Next { get; private set; } = [];
    public int Ends { get; private set; }

    public void GameOver(bool isTopPlayerLose) => Ends++;
    public void Move(int[] movePoints) => Path = movePoints;
    public void ContinueMove(List<int> moveablePoints) => lines.Add("on " + string.Join(' ', Next = moveablePoints));
    public void CutBead(int beadIndex) => lines.Add("cut " + beadIndex);

    public void NextPlayer()
    {
        lines.Add("next");
        Next = [];
    }

    public override string ToString() => string.Join(", ", lines);
}

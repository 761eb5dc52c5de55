namespace Zolo.Snakes;

public enum GameType
{
    /// <summary>A quick table of computer players, which plays on when the person has finished.</summary>
    Online = 0,
    /// <summary>People at one screen.</summary>
    PvP = 1,
    /// <summary>The match ends when the person reaches the last square.</summary>
    Computer = 2,
}

/// <summary>What became of a throw.</summary>
public enum Throw { Walks, MustEnter, TooHigh, ThirdOne }

/// <summary>One throw with all that follows. The token walks to <see cref="Reached"/>; a ladder or snake there takes it on to <see cref="Rest"/>.</summary>
public readonly record struct SnakeLudoTurn(SnakeLudoPlayer Player, int Eyes, Throw Throw, int From, int Reached, int Rest)
{
    public PointType Passage => SnakeLudoBoard.At(Reached).pointType;
    public bool Finishes => Rest == SnakeLudoBoard.Last;
}

/// <summary>A match on plain rules: each throw is decided whole, with the seat that plays next.</summary>
public sealed class SnakeLudoGame
{
    static readonly int[][] seatsOf = [[0, 3], [0, 1, 2], [0, 1, 2, 3]];

    readonly List<SnakeLudoPlayer> active, finished = [];
    int currentPlayerIndex;

    public SnakeLudoGame(GameType gameType, int limit, Random random)
    {
        this.gameType = gameType;
        PlayerList = [.. seatsOf[Math.Clamp(limit, 2, 4) - 2].Select(seat => new SnakeLudoPlayer(seat, random) { AI = gameType != GameType.PvP && seat > 0 })];
        active = [.. PlayerList];
    }

    public GameType gameType { get; }
    public IReadOnlyList<SnakeLudoPlayer> PlayerList { get; }

    /// <summary>The seats still playing, in order of turns.</summary>
    public IReadOnlyList<SnakeLudoPlayer> ActivePlayerList => active;

    public SnakeLudoPlayer Current => active[currentPlayerIndex];
    public bool IsOver { get; private set; }

    /// <summary>Everybody, the best first: in the order of finishing, then as they sit.</summary>
    public IEnumerable<SnakeLudoPlayer> Ranking => finished.Concat(active);

    /// <param name="typed">a value to throw, for trying things out</param>
    public SnakeLudoTurn Play(int? typed = null)
    {
        var player = Current;
        int from = player.currentPoint, eyes = player.GetDiceNumber(PlayerList[0].currentPoint, typed);
        bool again = eyes == 1;
        var result = player.oneCounter > 2 ? Throw.ThirdOne : !player.moveActive ? Throw.MustEnter : eyes > player.remPoint ? Throw.TooHigh : Throw.Walks;
        if (result == Throw.ThirdOne)
        {
            player.oneCounter = 0;
            again = false;
        }
        int reached = result == Throw.Walks ? from + eyes : from;
        if (result == Throw.Walks) player.currentPoint = SnakeLudoBoard.At(reached) is { pointType: not PointType.none } passage ? passage.nextPoint : reached;

        if (player.currentPoint == SnakeLudoBoard.Last) FinishPlayer(player);
        else if (!again) currentPlayerIndex = (currentPlayerIndex + 1) % active.Count;
        return new(player, eyes, result, from, reached, player.currentPoint);
    }

    void FinishPlayer(SnakeLudoPlayer player)
    {
        if (gameType == GameType.Computer && !player.AI)
        {
            IsOver = true;
            return;
        }
        // Whoever sits behind the finisher is next, whatever was thrown.
        finished.Add(player);
        active.Remove(player);
        if (currentPlayerIndex >= active.Count) currentPlayerIndex = 0;
        IsOver = active.Count < 2;
    }
}

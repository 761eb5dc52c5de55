namespace Zolo.RoroVaru;

public enum GameType
{
    /// <summary>A quick table: computer players sit down one after another, and every turn has a clock.</summary>
    Online = 0,
    PvP = 1,
    Computer = 2,
}

/// <summary>A bead's way, and whom it caught at its end. The victim runs back to its own start.</summary>
public sealed record RushLudoMove(RushLudoBead Bead, int From, int Steps, RushLudoBead? Victim);

/// <summary>A match on plain rules. The clock only says that no further turn begins.</summary>
public sealed class RushLudoGameManager
{
    readonly Random random;
    int currentPlayerIndex;
    bool againTurn;

    public RushLudoGameManager(GameType type, int playerLimit, Random random)
    {
        (gameType, this.random) = (type, random);
        int[] seats = playerLimit == 2 ? [0, 2] : [.. Enumerable.Range(0, Math.Clamp(playerLimit, 2, 4))];
        ActivePlayerList = [.. seats.Select(seat => new RushLudoPlayer(seat) { AI = type != GameType.PvP && seat > 0 })];
        // Until somebody is caught the person comes last.
        PlayerScoreList = [.. ActivePlayerList.Skip(1), ActivePlayerList[0]];
        Clock = new(ActivePlayerList.Count == 2 ? 2 : 5);
    }

    public GameType gameType { get; }
    public IReadOnlyList<RushLudoPlayer> ActivePlayerList { get; }

    /// <summary>By what they have caught, the best first.</summary>
    public IReadOnlyList<RushLudoPlayer> PlayerScoreList { get; private set; }

    public RushLudoClock Clock { get; }
    public RushLudoPlayer Current => ActivePlayerList[currentPlayerIndex];

    public IReadOnlyList<RushLudoBead> At(int point) =>
        [.. ActivePlayerList.SelectMany(static player => player.beadList).Where(bead => bead.currentPoint == point)];

    /// <summary>Throws for the seat on turn. The third six in a row is lost, and the turn has passed.</summary>
    /// <param name="typed">a value to throw, for trying things out</param>
    public (int Eyes, bool IsPlayed) GetDiceNumber(int? typed = null)
    {
        var player = Current;
        int eyes = typed ?? random.Next(1, 7);
        againTurn = eyes == 6;
        player.sixCounter = againTurn ? player.sixCounter + 1 : 0;
        if (player.sixCounter <= 2) return (eyes, true);
        player.sixCounter = 0;
        againTurn = false;
        NextPlayerTurn();
        return (eyes, false);
    }

    public RushLudoMove BeadMove(RushLudoBead bead, int eyes)
    {
        int from = bead.currentPoint, to = (from + eyes) % RushLudoRing.Points;
        var victim = !RushLudoRing.isSave(to) && At(to) is [var lone] && lone.Player != bead.Player ? lone : null;
        bead.currentPoint = to;
        if (victim is not null)
        {
            victim.currentPoint = victim.Player.startPoint;
            bead.Player.KillCount++;
            againTurn = true;
            ScoreSort();
        }
        NextPlayerTurn();
        return new(bead, from, eyes, victim);
    }

    void ScoreSort() => PlayerScoreList = [.. ActivePlayerList.OrderByDescending(static player => player.KillCount)];

    void NextPlayerTurn()
    {
        if (!againTurn) currentPlayerIndex = (currentPlayerIndex + 1) % ActivePlayerList.Count;
    }

    /// <summary>The computer's bead: one that finds a lone stranger, else the first that stands open.</summary>
    public RushLudoBead AI_Decision(int eyes)
    {
        var beads = Current.beadList;
        return beads.FirstOrDefault(bead => At((bead.currentPoint + eyes) % RushLudoRing.Points) is [var lone] && lone.Player != Current)
            ?? beads.FirstOrDefault(static bead => !RushLudoRing.isSave(bead.currentPoint)) ?? beads[0];
    }
}

namespace Zolo.Ludo;

public enum GameType { COMPUTER = 0, PVP = 1 }

/// <summary>What a pawn did: the points it came to, whom it caught, and who plays next.</summary>
public sealed record LudoMove(LudoPawn Pawn, IReadOnlyList<int> Way, LudoPawn? Victim, int VictimSteps)
{
    public bool IsHome => Pawn.mStatus == PawnStatus.HOME;

    /// <summary>The first point of its column is behind it now.</summary>
    public bool EntersColumn { get; init; }
}

/// <summary>A match on plain rules. A throw and a move are decided whole, with the seat that plays next.</summary>
public sealed class LudoGameManager
{
    readonly List<LudoPlayer> players;
    readonly List<LudoPlayer> winerList = [];
    readonly Random random;
    int currentPlayerIndex;
    bool againTurn;

    public LudoGameManager(GameType type, int playerLimit, Random random, ColorType clientColor = ColorType.RED)
    {
        (mGameType, this.random) = (type, random);
        var colours = LudoRoad.GetBoardColorType(clientColor);
        // Two face each other.
        int[] seats = playerLimit == 2 ? [0, 2] : [.. Enumerable.Range(0, Math.Clamp(playerLimit, 1, LudoRoad.Seats))];
        AllPlayers = [.. seats.Select(seat => new LudoPlayer(seat, colours[seat], random) { IsAI = type == GameType.COMPUTER && seat > 0 })];
        players = [.. AllPlayers];
    }

    public GameType mGameType { get; }
    public IReadOnlyList<LudoPlayer> AllPlayers { get; }

    /// <summary>The seats still playing, in order of turns.</summary>
    public IReadOnlyList<LudoPlayer> Players => players;

    public LudoPlayer Current => players[currentPlayerIndex];
    public bool isGameOver { get; private set; }

    /// <summary>Everybody once the match is over, the best first; before that, who has finished.</summary>
    public IReadOnlyList<LudoPlayer> Ranking => winerList;

    /// <summary>Every pawn on the board or in a yard.</summary>
    public IEnumerable<LudoPawn> Pawns => AllPlayers.SelectMany(static player => player.pawns).Where(static pawn => pawn.mStatus != PawnStatus.HOME);

    public IReadOnlyList<LudoPawn> At(int point) => [.. Pawns.Where(pawn => pawn.mStatus == PawnStatus.RUN && pawn.pointIndex == point)];

    /// <summary>Throws for the seat on turn. Without a pawn that may move the turn has passed already.</summary>
    /// <param name="typed">a value to throw, for trying things out</param>
    public (int Eyes, IReadOnlyList<LudoPawn> Playable) Roll(int? typed = null)
    {
        var player = Current;
        int eyes = random.Next(1, 7);
        if (player.GetNeedSixDiceNumber) eyes = 6;
        eyes = typed ?? eyes;
        player.Count(eyes);
        againTurn = eyes == 6;
        LudoPawn[] playable = player.sixDiceCounter > 2 ? [] : GetPlayablePawns(eyes, player);
        if (playable.Length == 0)
        {
            againTurn = false;
            NextPlayer();
        }
        return (eyes, playable);
    }

    static LudoPawn[] GetPlayablePawns(int eyes, LudoPlayer player) => [.. player.pawns.Where(pawn => pawn.CanMove(eyes))];

    /// <summary>The others' pawns that run on the ring.</summary>
    public IEnumerable<LudoPawn> GetOpponentPawns(LudoPlayer player) =>
        Pawns.Where(pawn => pawn.mPlayer != player && pawn.mStatus == PawnStatus.RUN && pawn.pointIndex < LudoRoad.Ring);

    public LudoMove Move(LudoPawn pawn, int eyes)
    {
        var way = new List<int>();
        bool wasInColumn = pawn.GetRemainingMove <= 5;
        if (pawn.mStatus == PawnStatus.DEATH)
        {
            pawn.mStatus = PawnStatus.RUN;
            way.Add(pawn.pointIndex);
        }
        else
            for (; eyes > 0; eyes--)
            {
                pawn.totalMoveCounter++;
                way.Add(pawn.pointIndex);
            }
        if (pawn.GetRemainingMove == 0) pawn.mStatus = PawnStatus.HOME;

        var victim = pawn.mStatus == PawnStatus.RUN ? GetKillPawn(pawn) : null;
        var move = new LudoMove(pawn, way, victim, victim?.totalMoveCounter ?? 0) { EntersColumn = !wasInColumn && pawn.GetRemainingMove is <= 5 and > 0 };
        if (victim is not null) (victim.mStatus, victim.totalMoveCounter, againTurn) = (PawnStatus.DEATH, 0, true);

        if (pawn.mPlayer.IsHome) AddWiner(pawn.mPlayer);
        else
        {
            againTurn |= move.IsHome;
            NextPlayer();
        }
        return move;
    }

    /// <summary>A pawn that comes to a single strange one catches it, except on a star.</summary>
    LudoPawn? GetKillPawn(LudoPawn pawn) =>
        !pawn.IsSafePoint && At(pawn.pointIndex) is { Count: 2 } here ? here.FirstOrDefault(other => other.mPlayer != pawn.mPlayer) : null;

    void NextPlayer()
    {
        if (againTurn) return;
        Current.sixDiceCounter = 0;
        currentPlayerIndex = (currentPlayerIndex + 1) % players.Count;
    }

    void AddWiner(LudoPlayer player)
    {
        winerList.Add(player);
        // Whoever sits behind the finisher is next, whatever was thrown.
        players.Remove(player);
        if (currentPlayerIndex >= players.Count) currentPlayerIndex = 0;
        if (players.Count > 1 && !(mGameType == GameType.COMPUTER && !player.IsAI)) return;
        winerList.AddRange(players);
        isGameOver = true;
    }

    // ---- given

    /// <summary>The person was the first to bring all pawns home.</summary>
    public bool isClientWiner => mGameType == GameType.COMPUTER && winerList is [{ IsAI: false }, ..];
}

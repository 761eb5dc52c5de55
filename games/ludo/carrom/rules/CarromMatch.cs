namespace CARROM;

using Zolo.Engine;

/// <summary>
/// A game of carrom with no clock and no picture: two seats, whose turn it is, the red, the end. Strike, step the
/// board's physics until the strike ends, then ask for the verdict.
/// </summary>
public sealed class CarromMatch
{
    public const int TOTAL_PAWN_COUNT_PER_COLOR = 9;

    bool isValidPot;

    /// <param name="bots">which seats the computer plays</param>
    public CarromMatch(Random random, params ReadOnlySpan<bool> bots)
    {
        Random = random;
        Players = [new(0, bots.Length > 0 && bots[0], this), new(1, bots.Length > 1 && bots[1], this)];
    }

    public Random Random { get; }
    public CarromBoard Board { get; } = new();
    public IReadOnlyList<CarromPlayer> Players { get; }
    public RedCoverType RedCoverStatus { get; private set; }

    /// <summary>The seat whose turn it is; −1 before the first.</summary>
    public int CurrentPlayerID { get; private set; } = -1;
    public CarromPlayer Current => Players[CurrentPlayerID];

    public bool IsGameOver { get; private set; }
    public int Winner { get; private set; } = -1;

    /// <summary>Own pucks that the last strike has cost: none where none were off the board.</summary>
    public int PucksBack { get; private set; }

    /// <summary>The striker fell in with the latest strike.</summary>
    public bool IsStrikerLost { get; private set; }

    /// <summary>Gives the turn on, unless the last strike earned another, and puts the striker on the base line.</summary>
    public bool TakeTurn()
    {
        if (IsGameOver) return false;
        if (!isValidPot) CurrentPlayerID = (CurrentPlayerID + 1) % Players.Count;
        isValidPot = false;
        Board.ForgetStrike();
        Board.StrikerPosition = Board.SearchForValidStrikerPosition(Current.StrikerStartPositionY, out _);
        return true;
    }

    /// <summary>Judges the strike that has come to rest, and carries the judgement out.</summary>
    public Verdict EndStrike()
    {
        var (own, other) = (Current, Players[(CurrentPlayerID + 1) % Players.Count]);
        bool strikerPotted = IsStrikerLost = Board.StrikerIsPot;
        Board.HaltStriker();
        Board.UpdatePotAngles();
        var verdict = Verdict.On(new StrikeReport(RedCoverStatus,
            RedPotted: Board.LastTurnPots.Any(pawn => pawn.Type == PawnType.RED),
            OwnPotted: Board.LastTurnPots.Any(pawn => pawn.Type == own.MyType),
            strikerPotted, own.PawnLeft, other.PawnLeft, own.IsRedCovered));

        Report(verdict, strikerPotted);
        if (verdict.Cover == RedCoverType.COVERED && RedCoverStatus != RedCoverType.COVERED) own.IsRedCovered = true;
        RedCoverStatus = verdict.Cover;
        isValidPot = verdict.KeepsTurn;

        if (verdict.RedBack) Board.CommitFoul(PawnType.RED, 1);
        Board.CommitFoul(other.MyType, verdict.OtherBack);
        PucksBack = Math.Min(verdict.OwnBack, TOTAL_PAWN_COUNT_PER_COLOR - own.PawnLeft);
        Board.CommitFoul(own.MyType, PucksBack);
        if (strikerPotted) Board.RessurectStriker();

        if (verdict.Outcome == Outcome.GameOver)
        {
            IsGameOver = true;
            Winner = verdict.StrikerWins ? own.PlayerID : other.PlayerID;
        }
        return verdict;
    }

    /// <summary>The red comes back without a strike, because its cover took too long.</summary>
    public void FailCover()
    {
        RedCoverStatus = RedCoverType.NOT_COVERED;
        Board.CommitFoul(PawnType.RED, 1);
    }

    void Report(Verdict verdict, bool strikerPotted)
    {
        if (RedCoverStatus == RedCoverType.COVERED) Log.Info("red covered already, checking if game over ");
        else if (RedCoverStatus == RedCoverType.PENDING)
        {
            Log.Info("red pot pending!");
            Log.Info(verdict.Cover == RedCoverType.COVERED ? "red pot covered succesffly!" : "red pot cover failed!");
        }
        else if (Board.LastTurnPots.All(pawn => pawn.Type != PawnType.RED)) Log.Info("normal shot.");

        if (verdict.Outcome == Outcome.Foul) Log.Info("FOUL DETECTED :: ");
        if (strikerPotted) Log.Info("FOUL DETECTED :: m_Striker IsPot ");
    }
}

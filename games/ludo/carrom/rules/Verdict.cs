namespace CARROM;

public enum Outcome { Plain, Foul, GameOver }

/// <summary>What a strike left behind when everything lay still, seen from the seat that struck.</summary>
/// <param name="Cover">the red as it stood before the strike</param>
/// <param name="OwnLeft">own pucks still on the board</param>
/// <param name="OwnsRed">this seat covered the red earlier in the game</param>
public readonly record struct StrikeReport(
    RedCoverType Cover, bool RedPotted, bool OwnPotted, bool StrikerPotted, int OwnLeft, int OtherLeft, bool OwnsRed = false);

/// <summary>The rules of carrom: what a strike means for the turn, the red, the pucks and the game.</summary>
/// <param name="Cover">the red from now on</param>
/// <param name="CoverFailed">the red was waiting for its cover, which did not come</param>
/// <param name="RedBack">the red goes back on the board, if it is off</param>
/// <param name="OwnBack">so many own pucks go back, if so many are off</param>
/// <param name="StrikerWins">who has won, once the game is over</param>
public readonly record struct Verdict(
    Outcome Outcome, RedCoverType Cover, bool KeepsTurn = false, bool CoverFailed = false,
    bool RedBack = false, int OwnBack = 0, int OtherBack = 0, bool StrikerWins = false)
{
    public static Verdict On(StrikeReport strike)
    {
        bool someoneIsOut = strike.OwnLeft < 1 || strike.OtherLeft < 1;
        var (outcome, cover, keepsTurn, coverFailed) = strike switch
        {
            { Cover: RedCoverType.COVERED } => (someoneIsOut ? Outcome.GameOver : Outcome.Plain, RedCoverType.COVERED, strike.OwnPotted, false),

            // Nobody may run out of pucks before the red is covered.
            { Cover: RedCoverType.NOT_COVERED } when someoneIsOut => (Outcome.Foul, RedCoverType.NOT_COVERED, false, false),
            { RedPotted: true, StrikerPotted: false } => (Outcome.Plain, RedCoverType.PENDING, true, false),
            { Cover: RedCoverType.NOT_COVERED } => (Outcome.Plain, RedCoverType.NOT_COVERED, strike.OwnPotted, false),

            { OwnPotted: true, StrikerPotted: false } => (someoneIsOut ? Outcome.GameOver : Outcome.Plain, RedCoverType.COVERED, true, false),
            _ => (someoneIsOut ? Outcome.GameOver : Outcome.Plain, RedCoverType.NOT_COVERED, false, !someoneIsOut),
        };
        bool coversNow = strike.Cover == RedCoverType.PENDING && cover == RedCoverType.COVERED;
        if (strike.StrikerPotted) outcome = Outcome.Foul;   // even the last puck does not win then

        return outcome switch
        {
            Outcome.Foul => new(outcome, cover, CoverFailed: coverFailed, RedBack: cover != RedCoverType.COVERED,
                OwnBack: strike.OwnLeft < 1 && cover == RedCoverType.NOT_COVERED ? 2 : 1, OtherBack: strike.OtherLeft < 1 ? 1 : 0),
            Outcome.GameOver => new(outcome, cover,
                StrikerWins: strike.OwnLeft < 1 && (strike.OtherLeft > 0 || strike.OwnsRed || coversNow)),
            _ => new(outcome, cover, keepsTurn, coverFailed, RedBack: coverFailed),
        };
    }
}

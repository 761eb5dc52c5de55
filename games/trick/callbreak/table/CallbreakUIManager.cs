namespace CallBreak;

using System.Globalization;
using Zolo.TrickGames;

/// <summary>What the table shows beside the cards.</summary>
public sealed class CallbreakUIManager : TrickUIManager
{
    protected override int LowestBid => CallBreakRules.LowestBid;
    protected override int HighestBid => CallBreakRules.HighestBid;
    protected override string Score(float score) => score.ToString("N1", CultureInfo.InvariantCulture);

    /// <summary>Who watches has the number of viewers beside it, and nothing to play.</summary>
    protected override string TextOfDeal(int deal) => (IsWatched ? "" : "Spades beat all · ") + $"Deal {deal + 1} of {CallBreakGameController.MAX_GAME_COUNT}";

    // ---- given

    public const string MY_TAG_NAME = "callbreak_ui_manager";
}

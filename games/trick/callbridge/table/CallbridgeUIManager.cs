namespace CallBridge;

using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>
/// What the table shows beside the cards. A seat that has its bid wears a sign, another one when one more trick would lose
/// it, and a third when it is lost.
/// </summary>
public sealed class CallbridgeUIManager : TrickUIManager
{
    static readonly Picture made = Pictures.Get("callbridge/bid-made"), full = Pictures.Get("callbridge/bid-full"), lost = Pictures.Get("callbridge/bid-lost");

    readonly FaceSigns signs = new(new(0.36f, 0.36f), size: 40);

    /// <summary>Tells the rules of the deal in one line, until the player has played a card.</summary>
    public BasicMessageBox? messageBox { get; set; }

    protected override int LowestBid => CallBridgeRules.LowestBid;
    protected override int HighestBid => CallBridgeRules.HighestBid;

    protected override string TextOfDeal(int deal) => $"Spades beat all · First to {CallBridgeRules.THRESHOLD_SCORE}";

    /// <summary>The first deal has no bids: every trick counts.</summary>
    protected override string TextOfBid(TrickPlayer player) =>
        player.HasBid ? $"{player.winCount} / {player.Call}" : IsWithoutBids ? $"{player.winCount} / ---" : "--- / ---";

    bool IsWithoutBids => TrickTableScene.GameOf(this) is { currentGameIndex: 0 };

    public override void ShowAllBidInUI()
    {
        base.ShowAllBidInUI();
        int left = CallBridgeRules.Tricks.HandSize - Players.Sum(static player => player.winCount);
        foreach (var player in Players)
        {
            var state = CallBridgeRules.StateOf(player.Call, player.winCount, left);
            signs.Show(View(player.indexInPlayerPool), state switch { BidState.Made => made, BidState.Full => full, BidState.Lost => lost, _ => null });
        }
    }

    /// <summary>What counts in a deal, beside the bid panel and later beside the cards. The highest bid can end the match from any total.</summary>
    public void TellRule(int deal, bool isBidding)
    {
        messageBox?.SetMessage(deal == 0 ? "No bids yet: every trick counts"
            : Players.Any(static player => player.Call == CallBridgeRules.HighestBid) ? "A bid of 8 counts 13 points" : "Win your bid, or one more");
        messageBox?.Node.At(360, isBidding ? 480 : 796).Wide(926, 466, scale: 0.9f);
        ShowMsgBox(true);
    }

    public void ShowMsgBox(bool on)
    {
        if (on) messageBox?.ShowMessage();
        else messageBox?.HideMessage();
    }

    public override void SetTurnIndicator(bool on)
    {
        base.SetTurnIndicator(on);
        if (!on) ShowMsgBox(false);
    }

    // ---- given

    public const string MY_TAG_NAME = "callbridge_ui_manager";
}

namespace CallBridge;

using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>What the table shows beside the cards. A seat that has its bid wears a sign, and another one when one more trick would lose it.</summary>
public sealed class CallbridgeUIManager : TrickUIManager
{
    static readonly Picture made = Pictures.Get("callbridge/bid-made"), full = Pictures.Get("callbridge/bid-full");

    readonly FaceSigns signs = new(new(0.36f, 0.36f), size: 40);

    /// <summary>Tells the rules in one line until the player has played a card.</summary>
    public BasicMessageBox? messageBox { get; set; }

    protected override int LowestBid => CallBridgeRules.LowestBid;
    protected override int HighestBid => CallBridgeRules.HighestBid;

    protected override void Start()
    {
        base.Start();
        messageBox?.SetMessage("No bids in the first deal: every trick counts");
        messageBox?.ShowMessage();
    }

    /// <summary>The first deal has no bids: every trick counts.</summary>
    protected override string TextOfBid(TrickPlayer player) =>
        player.HasBid ? $"{player.winCount} / {player.Call}" : IsWithoutBids ? $"{player.winCount} / ---" : "--- / ---";

    bool IsWithoutBids => TrickTableScene.GameOf(this) is { currentGameIndex: 0 };

    public override void ShowAllBidInUI()
    {
        base.ShowAllBidInUI();
        foreach (var player in Players)
            signs.Show(View(player.indexInPlayerPool), CallBridgeRules.StateOf(player.Call, player.winCount) switch { BidState.Made => made, BidState.Full => full, _ => null });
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

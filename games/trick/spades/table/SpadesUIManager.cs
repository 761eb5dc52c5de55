using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>What the table shows beside the cards: everything by team, and who must be covered or caught.</summary>
public sealed class SpadesUIManager : TrickUIManager
{
    public const int MIN_CALL_VALUE = 0, MAX_CALL_VALUE = 8;

    static readonly Picture nil = Pictures.Get("spades/nil"), blindNil = Pictures.Get("spades/nil-blind"), lostNil = Pictures.Get("spades/nil-lost");

    readonly FaceSigns signs = new(new(-0.5f, 0.36f), size: 50);

    public NilBidPanel? m_NilBidPanel { get; set; }
    public SpadesScoreBoard? ScoreSheet { get; set; }
    /// <summary>The player's team first.</summary>
    public TeamPlate[] Teams { get; set; } = [];

    protected override int LowestBid => MIN_CALL_VALUE;
    protected override int HighestBid => MAX_CALL_VALUE;

    protected override string TextOfDeal(int deal) => $"Spades beat all · To {SpadesRules.MatchPoints}";

    protected override string TextOfBid(TrickPlayer player) => player.Call == 0 ? player.winCount + " / Nil" : base.TextOfBid(player);

    public override void ShowAllBidInUI()
    {
        base.ShowAllBidInUI();
        foreach (var player in Players.Cast<SpadesPlayer>())
            signs.Show(View(player.indexInPlayerPool), player.Call != 0 ? null : player.winCount > 0 ? lostNil : player.BlindNilBid ? blindNil : nil);
        for (int team = 0; team < Teams.Length; team++)
        {
            SeatResult one = ((SpadesPlayer)Players[team]).Result, other = ((SpadesPlayer)Players[SpadesRules.PartnerOf(team)]).Result;
            Teams[team].ShowDeal(one.Bid + other.Bid, one.Won + other.Won);
        }
    }

    public void ShowBlindNilBidPanel(Action<bool> answer)
    {
        if (m_NilBidPanel is { } panel) panel.Show(answer);
        else answer(false);
    }

    // ---- scores

    /// <summary>Writes a finished deal on the sheet and its totals over the table.</summary>
    public void ShowDealScore(SpadesDealRecord deal)
    {
        ScoreSheet?.AddEntry(deal);
        for (int team = 0; team < Teams.Length; team++) Teams[team].ShowMatch(deal.Total(team), deal.Carried(team));
    }

    public override void NameBoards()
    {
        base.NameBoards();
        ScoreSheet?.SetNames([.. AvatarPos.Select((_, seat) => View(seat).AvatarName!.Text)]);
    }

    public override void ShowPlayersScore(Action? done)
    {
        if (ScoreSheet is not { } sheet) done?.Invoke();
        else
        {
            ResetALLBidText();
            sheet.Show(done ?? (static () => { }));
        }
    }

    public override void ShowScoreOfPlayers() => ScoreSheet?.Look();

    void ResetALLBidText()
    {
        foreach (var player in Players) (player.Call, player.winCount) = (player.NoBid, 0);
        ShowAllBidInUI();
    }

    // ---- given

    public const string MY_TAG_NAME = "spades_ui_manager";
}

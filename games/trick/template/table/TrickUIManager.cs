namespace Zolo.TrickGames;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;

/// <summary>What a trick table adds to the kit's: tricks won and bid beside every face, and the panel on which the player bids.</summary>
public abstract class TrickUIManager : TableScreen
{
    List<TrickPlayer> playerList = [];
    TimedStep? bidReveal;

    /// <summary>Given by the scene of a game with bids.</summary>
    public BidPanel? bidPanel { get; set; }

    /// <summary>The seats, in seat order.</summary>
    protected IReadOnlyList<TrickPlayer> Players => playerList;

    // ---- what games set differently

    /// <summary>Whether the seats bid.</summary>
    public virtual bool Bids => true;

    protected virtual int LowestBid => 1;
    protected virtual int HighestBid => 8;

    /// <summary>What stands beside a face: "3 / 4" once the seat has bid.</summary>
    protected virtual string TextOfBid(TrickPlayer player) => player.HasBid ? $"{player.winCount} / {player.Call}" : "--- / ---";

    BiddersSeat? OwnSeat => AvatarPos[0].GetBelow<BiddersSeat>();

    protected override void Start()
    {
        base.Start();
        if (bidPanel is not { } panel) return;
        panel.Init(LowestBid, HighestBid);
        panel.ApplyMinusBtn(() => panel.ApplyBidText(Text(Math.Max(panel.GetBid() - 1, LowestBid))));
        panel.ApplyPlusBtn(() => panel.ApplyBidText(Text(Math.Min(panel.GetBid() + 1, HighestBid))));
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    public virtual void RegisterPlayers(List<TrickPlayer> players)
    {
        playerList = players;
        NameBoards();
    }

    // ---- bids

    /// <summary>A seat's turn to bid. The computer has decided already; it is shown after a while.</summary>
    public void ExposeBid(int seat, Action done, bool isTvMatch, bool hasWaitTime)
    {
        var player = playerList[seat];
        if (player.playerType == FENNIK_KIT.PlayerType.CLIENT)
        {
            if (!isTvMatch) ShowBidUI(player.Call, done);
            return;
        }
        bidReveal?.Stop();
        double time = isTvMatch && !hasWaitTime ? 0 : TrickTableScene.GameOf(this).TimeToBid;
        if (time > 0) bidReveal = Run(ExposeBidOfPlayer(time, done, seat));
        else
        {
            ShowAllBidInUI();
            done();
        }
    }

    IEnumerator<Wait> ExposeBidOfPlayer(double delay, Action done, int seat)
    {
        ShowAvatarLoad(seat);
        yield return Wait.Seconds(delay);
        HideAvatarLoad(seat);
        ShowAllBidInUI();
        done();
    }

    /// <summary>The player bids on the panel, which starts at the lowest bid.</summary>
    public virtual void ShowBidUI(int suggestedBid, Action done)
    {
        var panel = bidPanel ?? throw new InvalidOperationException("A game with bids needs the bid panel: say so in Bids.");
        panel.ShowPanel();
        OwnSeat?.Ask(true);
        panel.ApplyBidText(Text(LowestBid));
        panel.ApplyHintBtn(() => panel.ApplyBidText(Text(suggestedBid)));
        panel.ApplyConfirmBtn(() =>
        {
            playerList[0].Call = panel.GetBid();
            panel.HidePanel();
            OwnSeat?.Ask(false);
            ShowAllBidInUI();
            done();
        });
    }

    /// <summary>Nobody bids any more in this deal.</summary>
    public void StopBids()
    {
        bidReveal?.Stop();
        bidPanel?.HidePanel();
        OwnSeat?.Ask(false);
    }

    /// <summary>Writes <see cref="TextOfBid"/> beside every face.</summary>
    public virtual void ShowAllBidInUI()
    {
        foreach (var player in playerList)
        {
            View(player.indexInPlayerPool).ScoreText!.Text = TextOfBid(player);
            AvatarPos[player.indexInPlayerPool].GetBelow<BiddersSeat>()?.Marks.Show(player.winCount, player.Call);
        }
    }

    // ---- given

    /// <summary>Writes the tricks won beside every face, without the bids.</summary>
    public void RevealAllWins()
    {
        foreach (var player in playerList) View(player.indexInPlayerPool).ScoreText!.Text = $"{player.winCount} / ---";
    }

    /// <summary>Tricks won and bid, in seat order.</summary>
    public List<Label> bidTextList => [.. AvatarPos.Select(static holder => holder.GetBelow<AvatarUI>()!.ScoreText!)];
}

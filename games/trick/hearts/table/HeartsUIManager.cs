using System.Globalization;
using Hearts;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>What the table shows beside the cards: everybody's points of the deal on the face, the total below, and a moon over who may shoot it.</summary>
public sealed class HeartsUIManager : TrickUIManager
{
    static readonly Picture moon = Pictures.Get("hearts/moon");

    readonly FaceSigns danger = new(new(-0.5f, -0.42f), size: 54);
    readonly Dictionary<int, PointsBadge> badges = [];

    public Announcement? CommonPanel { get; set; }
    public PassingView Passing { get; set; } = null!;

    public override bool Bids => false;
    protected override int LowestBid => 2;
    protected override bool LowestWins => true;
    protected override string TextOfDeal(int deal) => deal == 0 ? $"Lowest wins · Q of spades: {HeartsRules.QueenPoints}"
        : $"Deal {deal + 1} · Lowest wins · Ends at {HeartsRules.THRESHOLD_SCORE}";

    protected override string TextOfBid(TrickPlayer player) => "Total " + ((HeartsPlayer)player).total.ToString(CultureInfo.InvariantCulture);

    public override void ShowAllBidInUI()
    {
        base.ShowAllBidInUI();
        var seats = Players.Cast<HeartsPlayer>().ToArray();
        int likely = HeartsRules.PlayerLikelyToShootTheMoon([.. seats.Select(static seat => seat.winPoints)]);
        foreach (var seat in seats)
        {
            int index = seat.indexInPlayerPool;
            if (!badges.TryGetValue(index, out var badge)) badge = badges[index] = PointsBadge.On(View(index), isLeft: index != 1);
            badge.Show(seat.winPoints, seat.HasQueen);
            danger.Show(View(index), index == likely ? moon : null);
        }
    }

    /// <summary>The plates agree with the board that opens over them.</summary>
    public override void ShowScores(IReadOnlyList<float> deal, IReadOnlyList<float> totals)
    {
        base.ShowScores(deal, totals);
        ShowAllBidInUI();
    }

    /// <summary>Says what the player must know before the game goes on.</summary>
    public void ShowMessageWindow(Picture? picture, string title, string message, Action then)
    {
        if (CommonPanel is { } panel) panel.Show(picture, title, message, then);
        else then();
    }

    /// <summary>The line below the player's name.</summary>
    public void SayToPlayer(string text) => AvatarPos[0].GetAllBelow<HeartsOwnSeat>().Single().Say(text);

    // ---- given

    public const string MY_TAG_NAME = "hearts_ui_manager";
}

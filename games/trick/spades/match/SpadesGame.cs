using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class SpadesCallSystem : TrickCallSystem
{
    static readonly CustomAudioClip nil = new("bid-nil");

    static SpadesCallSystem()
    {
        Sounds.Add("bid-nil", static score =>
        {
            score.Peak = 0.28f;
            score.Marimba(0, 293.66 * Sounds.Step(4), 0.3);
            score.Marimba(0.14, 293.66, 0.3);
        });
        Sounds.Add("bid-blind-nil", static score =>
        {
            score.Peak = 0.28f;
            for (int tap = 0; tap < 4; tap++) score.Marimba(tap * 0.16, 293.66 * Sounds.Step(6 - 2 * tap), 0.4);
        });
    }

    public CustomAudioClip m_BlindNilAudio { get; init; } = new("bid-blind-nil");

    protected override CustomAudioClip? Announcement(IPlayerCall bidder) =>
        bidder.Call != 0 ? base.Announcement(bidder) : bidder is SpadesPlayer { BlindNilBid: true } ? m_BlindNilAudio : nil;
}

public sealed class SpadesRound : TrickRound
{
    /// <summary>A trick breaks a nil, whichever partner bid it.</summary>
    protected override bool IsVictory(int winner) => SpadesRules.TeamOf(winner) == SpadesRules.TeamOf(0) && !((SpadesPlayer)players[winner]).Result.IsNil;
}

/// <summary>A deal: the player is offered a blind nil before the cards are seen; at its end both teams get or lose what they bid.</summary>
public sealed class SpadesGame : TrickGame
{
    SpadesUIManager? Screen => (SpadesUIManager?)uiManager;
    SpadesGameData Saved => (SpadesGameData)gameData;
    SpadesPlayer Human => (SpadesPlayer)players[0];

    // The card's flight is the pace of this table.
    public override double TimeToPlay => 0;
    public override double TimeToBid => 1 + 1.5 * World.Random.NextDouble();
    public override double PauseAfterBids => 0;

    public SpadesPlayer? GetPlayer(int index) => (SpadesPlayer?)players.ElementAtOrDefault(index);

    // ---- the deal

    public override void DistributeCards()
    {
        Saved.BlindNilBid = Saved.IsBlindNilAnswered = false;
        base.DistributeCards();
    }

    protected override IReadOnlyList<List<ICard>> AssignHands(List<List<ICard>> hands) => SpadesRules.AssignHands(hands, World.Random);

    protected override bool OpensHand => false;

    protected override IEnumerator<Wait> BeforePlay()
    {
        if (Saved.IsBlindNilAnswered || BidsAreMade) Human.BlindNilBid = Saved.BlindNilBid;
        else if (Screen is { } screen)
        {
            bool? answer = null;
            screen.ShowBlindNilBidPanel(yes => answer = yes);
            yield return Wait.Until(() => answer is not null);
            (Saved.BlindNilBid, Saved.IsBlindNilAnswered) = (Human.BlindNilBid = answer == true, true);
            SaveDeal();
        }
        Human.cardPool.FlipAllCards();
        uiManager?.ShowAllBidInUI();
    }

    // ---- the score

    public override GameData CalculateScoreData(GameData? previousGameData, List<RoundData> allRoundDatas)
    {
        var result = SpadesDealRecord.Of([.. players.Cast<SpadesPlayer>().Select(static player => player.Result)], previousGameData);
        Screen?.ShowDealScore(new(result));
        return result;
    }

    /// <summary>The teams score, not the seats: see <see cref="CalculateScoreData"/>.</summary>
    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas) => [];

    // ---- given

    /// <summary>Bid and tricks won of a seat.</summary>
    public int[] GetAPlayerCall(int seat) => [GetPlayer(seat)!.Call, GetPlayer(seat)!.winCount];
}

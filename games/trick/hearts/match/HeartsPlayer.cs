namespace Hearts;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class HeartsCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

public sealed class HeartsDeck : TrickDeck<HeartsCard>;

public sealed class HeartsPlayerPool : TrickPlayerPool<HeartsPlayer>;

/// <summary>A seat. It counts no tricks but the points that it has taken.</summary>
public sealed class HeartsPlayer : TrickPlayer
{
    public int total;

    public int winPoints => winCount;

    /// <summary>Whether the queen of spades is among them: all hearts together cost as much as she does.</summary>
    public bool HasQueen => winPoints >= HeartsRules.QueenPoints && game.previousRoundData.Append(game.m_Round.currentRoundData)
        .Any(trick => trick.winnerPlayerIndex == indexInPlayerPool && trick.playedCards.Count == HeartsRules.Tricks.Seats
            && trick.CardsInOrder.Any(HeartsRules.IsQueen));

    /// <summary>The three cards that go to another seat.</summary>
    public List<ICard> cardsToPass { get; } = [];

    public override void OnCardsSet()
    {
        cardsToPass.Clear();
        base.OnCardsSet();
    }

    public bool ContainsTwoOfClub() => distributedCards.Exists(HeartsRules.IsOpener);

    /// <summary>Lays the hand on the table in its own order.</summary>
    public void SyncCards() => cardPool.SyncRevealedCards(distributedCards);

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => HeartsRules.LegalCards(distributedCards, trick, gone);

    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone)
    {
        int[] points = [.. game.players.Cast<HeartsPlayer>().Select(static player => player.winPoints)];
        int winner = trick.Count == 0
            ? -1
            : HeartsRules.Tricks.After(indexInPlayerPool, HeartsRules.Tricks.Seats - trick.Count + HeartsRules.Tricks.WinningCard(trick));
        return HeartsBot.Choose(distributedCards, trick, gone, leadsToMoon: winner >= 0 && HeartsRules.PlayerLikelyToShootTheMoon(points) == winner);
    }

    public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed)
    {
        if (LegalCards([.. currentRoundData.CardsInOrder], [.. previousRoundsData.SelectMany(static round => round.CardsInOrder)]).Count > 0)
            base.GetPlayingCards(previousRoundsData, currentRoundData, cardsPlayed);
        else
        {
            Log.Info("Game Should be Dismissed");
            After(0.1, () => ((HeartsGame)game).SendDismissReq(this));
        }
    }

    // ---- given

    /// <summary>What the hand would be good for if tricks were bid.</summary>
    public override int CalculateCall()
    {
        int estimate = spadeList.Count - HandOrder.Suits.Min(suit => distributedCards.OfSuit(suit).Count);
        foreach (var side in (List<ICard>[])[clubList, diamondList, heartList])
        {
            if (Holds(14)) estimate++;
            if (side.Count >= 2 && Holds(13)) estimate++;
            if (side.Count >= 4 && Holds(12) && World.Random.NextDouble() > 0.5) estimate++;

            bool Holds(int value) => side.Exists(card => card.Value == value);
        }
        return estimate < 8 ? Math.Max(2, estimate) : World.Random.NextDouble() > 0.5 ? 8 : 7;
    }
}

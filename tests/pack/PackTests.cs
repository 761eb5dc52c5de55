namespace Zolo.Tests;

using Zolo.CardPack;
using FENNIK_KIT;
using NineCardGame;

public class PackTests
{
    static readonly List<NineCard> cards = [.. Pack.Build<NineCard>().Cast<NineCard>()];

    [Theory]
    [InlineData(0, CardType.CLUB, 14, 13, 0)]
    [InlineData(1, CardType.CLUB, 2, 1, 1)]
    [InlineData(13, CardType.DIAMOND, 14, 26, 0)]
    [InlineData(51, CardType.SPADE, 13, 51, 12)]
    public void A_new_pack_runs_from_the_ace_of_clubs_to_the_king_of_spades(int at, CardType suit, int rank, int colorRank, int place)
    {
        var card = cards[at];
        Assert.Equal((suit, rank, rank, colorRank, place), (card.CardType, card.Value, card.Rank, card.ColorRank, card.IndexPerHand));
    }

    [Fact]
    public void Every_card_is_there_once() =>
        Assert.Equal(Enumerable.Range(1, Pack.Size), cards.Select(card => card.ColorRank).Order());
}

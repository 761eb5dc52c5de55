namespace Zolo.Tests;

using FENNIK_KIT;
using Zolo.Showcase.ThreeSeats;
using Zolo.TrickGames;

public sealed class RulesTests
{
    [Theory]
    [InlineData(HandMending.None, "S A, H A, D A, C A")]
    [InlineData(HandMending.JudgedOnce, "H A, D A, C A 3")]          // its only spade went with the ace
    [InlineData(HandMending.JudgedEachTime, "S 9, H A, D A, C A")]   // so it gets another one
    public void Hands_are_mended_as_the_game_says(HandMending mending, string first)
    {
        var rules = new TrickRules(CardType.SPADE) { Seats = 2, HandSize = 4, Mending = mending };
        var dealt = rules.Deal([Of("SA"), Of("HA"), Of("DA"), Of("CA"), Of("C3"), Of("S9"), Of("SK"), Of("DQ")]);
        Assert.Equal(first, TrickTable.Text(dealt[0]));
    }

    [Theory]
    [InlineData(CardType.NONE, "H9 HK S2 HQ", 1)]
    [InlineData(CardType.SPADE, "H9 HK S2 HQ", 2)]
    [InlineData(CardType.CLUB, "H9 C2 S2 C4 HA", 3)]
    public void The_trump_or_the_suit_led_decides(CardType trump, string trick, int winner) =>
        Assert.Equal(winner, new TrickRules(trump).WinningCard([.. trick.Split(' ').Select(Of)]));

    /// <summary>Whoever copies a game and changes its trump gets computers that know it.</summary>
    [Theory]
    [InlineData(CardType.SPADE, "SA SK SQ S9 S8 H2 DA CK C3", "S 5, D A 2, C A")]
    [InlineData(CardType.HEART, "HA HK HQ H9 H8 S2 DA CK C3", "H 9, D A 2, C A")]
    public void Hands_are_judged_by_the_games_own_trump(CardType trump, string strong, string mended)
    {
        var rules = new TrickRules(trump) { Seats = 2, HandSize = 4 };
        Assert.Equal(8, TrickBot.GetCardPackStrength([.. strong.Split(' ').Select(Of)], rules.Trump, new Random(1)));
        var hands = rules.Deal([Of("DA"), Of("CA"), Of("C3"), Of("D2"), Of("H9"), Of("S5"), Of("SQ"), Of("HQ")]);
        Assert.Equal(mended, TrickTable.Text(hands[0]));
    }

    [Fact]
    public void A_short_pack_deals_out_whole()
    {
        var pack = ThreeSeatsScene.Tricks.Pack<Card>();
        Assert.Equal(30, pack.Distinct().Count());
        Assert.Equal(pack, ThreeSeatsScene.Tricks.Deal(pack).SelectMany(hand => hand));
    }

    static ICard Of(string text) => new Card { CardType = (CardType)"CDHS".IndexOf(text[0]), Value = "0123456789TJQKA".IndexOf(text[1]) };
}

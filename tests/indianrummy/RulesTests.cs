namespace Zolo.IndianRummy.Tests;

using FENNIK_KIT;
using global::IndianRummy;
using Zolo.Engine;

public class RulesTests
{
    /// <summary>"SA S2 S3 *" and the like; a star is a printed joker.</summary>
    static List<IndianRummyCard> Cards(string text, string wild = "")
    {
        var cards = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static card => card == "*" ? IndianRummyCard.Of(CardType.SPADE, 0)
            : IndianRummyCard.Of((CardType)"CDHS".IndexOf(card[0]), 1 + "A234567890JQK".IndexOf(card[1]))).ToList();
        foreach (var card in cards) if (wild.Length > 0 && card.cardValue == 1 + "A234567890JQK".IndexOf(wild)) card.SetJokerCard();
        return cards;
    }

    [Theory]
    [InlineData("SQ SK SA", "", ComboType.FirstLife)]
    [InlineData("SA S2 S3", "", ComboType.FirstLife)]
    [InlineData("SK SA S2", "", ComboType.NotCorrect)]
    [InlineData("S4 S5 S6", "5", ComboType.FirstLife)]
    [InlineData("S4 H5 S6", "5", ComboType.SecondLife)]
    [InlineData("SQ SA *", "", ComboType.SecondLife)]
    [InlineData("S2 SK *", "", ComboType.NotCorrect)]
    [InlineData("* * S7", "", ComboType.SecondLife)]
    [InlineData("S5 H5 D5", "5", ComboType.SecondLife)]
    [InlineData("S7 D7 C7 H7", "", ComboType.Set)]
    [InlineData("S7 D7 *", "", ComboType.Set)]
    [InlineData("S7 D7 C7 H7 *", "", ComboType.NotCorrect)]
    [InlineData("S7 D7 C9 H9", "", ComboType.NotCorrect)]
    [InlineData("S5 S5 S6 S7", "", ComboType.NotCorrect)]
    [InlineData("S5 S6", "", ComboType.NotCorrect)]
    public void One_group(string cards, string wild, ComboType combo) => Assert.Equal(combo, IndianRummyUtility.GetCardGroupCombo(Cards(cards, wild)));

    [Theory]
    [InlineData("SA S2 S3|H4 * H6|S7 D7 C7|D9 CK", "FirstLife SecondLife Set NotCorrect", 19)]
    [InlineData("H4 * H6|S7 D7 C7|D9 CK", "FirstLifeNeeded FirstLifeNeeded NotCorrect", 50)]
    [InlineData("SA S2 S3|S7 D7 C7|D9 CK", "FirstLife SecondLifeNeeded NotCorrect", 40)]
    [InlineData("SA S2 S3|H4 H5 H6|D4 * D6", "FirstLife SecondLife PureSequence", 0)]
    [InlineData("SA S2 S3|H4 * H6|D4 * D6", "FirstLife SecondLife ImpureSequence", 0)]
    public void A_whole_hand(string hand, string labels, int score)
    {
        var groups = hand.Split('|').Select(static group => Cards(group)).ToList();
        var found = IndianRummyUtility.GetComboList(groups);
        Assert.Equal((labels, score), (string.Join(' ', found), IndianRummyUtility.GetScore(found, groups)));
    }

    [Fact]
    public void The_cut_joker_makes_its_value_wild()
    {
        for (int seed = 0; seed < 60; seed++)
        {
            var deck = new IndianRummyDeck(new Random(seed));
            Assert.Equal((106, 104), (deck.hideCardDeck.Count, deck.allCards.Count));
            deck.MakeJokerCard();
            var joker = deck.fixedJokerCard!;
            int wild = joker.IsPrintedJoker ? IndianRummyCard.Ace : joker.cardValue;
            Assert.All(deck.allCards, card => Assert.Equal((card.cardValue == wild, card.cardValue == wild), (card.jokerCard, card.point == 0)));
            while (deck.GetHideDeckCard() is { } card) Assert.NotSame(joker, card);
        }
    }

    sealed class Hand : IndianRummyPlayer
    {
        public Hand(string groups) : base(0)
        {
            allCards = [.. groups.Split('|').Select(static group => Cards(group))];
            CheckCard();
        }
    }

    static string Text(IndianRummyPlayer seat) =>
        string.Join('|', seat.allCards.Select(static group => string.Join(' ',
            group.Select(static card => card.IsPrintedJoker ? "*" : "CDHS"[(int)card.CardType] + "" + "A234567890JQK"[card.cardValue - 1]))));

    [Theory]
    [InlineData("SA S2 S3|H4 H5 H6|D4 * D6", "1st Life, 2nd Life, Impure Sequence")]
    [InlineData("SA S2 S3|H4 * H6|D4 D5 D6", "1st Life, 2nd Life, Pure Sequence")]
    [InlineData("SA S2 S3|H4 * H6|D4 D5 D6|C7 C8 *", "1st Life, 2nd Life, Pure Sequence, Impure Sequence")]
    public void A_strip_says_what_a_sequence_is(string hand, string names) =>
        Assert.Equal(names, string.Join(", ", IndianRummyUIManager.NamesOf(new Hand(hand)).Select(static name => name!.Text)));

    [Theory]
    [InlineData("SA S2 S3 S4 S9|H4 * H6|D7 C7 H7 S7|DK *", "S9", "SA S2 S3 S4|H4 * H6|D7 C7 H7 S7|DK *", false)]
    [InlineData("SA S2 S3 S4 S9|H4 * H6|D7 C7 H7 S7|* *", "S9", "SA S2 S3 S4|H4 * H6|D7 C7 H7 S7|* *", true)]
    [InlineData("SA S2 S3 S4|H4 * H6 HK|D7 C7 H7 S7|* *", "HK", "SA S2 S3 S4|H4 * H6|D7 C7 H7 S7|* *", true)]
    [InlineData("SA S2 S3 S4|H9 HK|CQ|D7 C7 H7|*", "HK", "SA S2 S3 S4|D7 C7 H7|H9 CQ *", false)]
    public void What_a_discard_leaves_alone_comes_together(string hand, string card, string left, bool wins)
    {
        var seat = new Hand(hand);
        var thrown = seat.playerCards.Find(one => one.CardType == Cards(card)[0].CardType && one.Value == Cards(card)[0].Value)!;
        Assert.Equal(wins, seat.WinsWithout(thrown));
        seat.Discard(thrown);
        Assert.Equal((left, wins), (Text(seat), seat.HasWon));
    }

    [Fact]
    public void Chosen_cards_come_first_and_single_ones_together()
    {
        var player = new IndianRummyPlayer(0);
        var cards = Cards("S5 S6 S7 D2 D3 H9 C4 C6 CJ CK S9 SJ SK");
        player.SetCards(cards);
        player.CreateGroup([cards[3], cards[4]]);
        Assert.Equal(6, player.allCards[1].Count);
        player.CreateGroup([cards[5], cards[0]]);
        Assert.Equal([cards[5], cards[0]], player.allCards[0]);
        Assert.Equal(13, player.playerCards.Distinct().Count());
    }

    /// <summary>Tries every way to part the cards into groups: a pure sequence, a second one, and nothing left over.</summary>
    static bool CanWin(List<IndianRummyCard> cards)
    {
        if (cards.Count != 13) return false;
        var melds = new List<(int Cards, int Kind)>();
        for (int mask = 0; mask < 1 << 13; mask++)
            if (int.PopCount(mask) >= 3 && KindOf([.. cards.Where((_, i) => (mask >> i & 1) == 1)]) is > 0 and var kind) melds.Add((mask, kind));
        int free = cards.Select((card, i) => card.jokerCard ? 1 << i : 0).Sum();
        var seen = new HashSet<(int, int, int)>();
        return Try(0, 0, 0);

        bool Try(int used, int pure, int runs)
        {
            if ((used | free) == (1 << 13) - 1 && pure >= 1 && runs >= 2) return true;
            if (!seen.Add((used, Math.Min(pure, 1), Math.Min(runs, 2)))) return false;
            return melds.Exists(meld => (meld.Cards & used) == 0 && Try(used | meld.Cards, pure + (meld.Kind == 3 ? 1 : 0), runs + (meld.Kind >= 2 ? 1 : 0)));
        }
    }

    /// <summary>3 a pure sequence, 2 one with wild cards, 1 a set, 0 nothing.</summary>
    static int KindOf(List<IndianRummyCard> cards)
    {
        var natural = cards.Where(static card => !card.jokerCard).ToList();
        foreach (int ace in (int[])[1, 14])
        {
            int Value(IndianRummyCard card) => card.cardValue == 1 ? ace : card.cardValue;
            if (!cards.Exists(static card => card.IsPrintedJoker) && cards.DistinctBy(static card => card.CardType).Count() == 1
                && cards.Select(Value).Distinct().Count() == cards.Count && cards.Max(Value) - cards.Min(Value) == cards.Count - 1) return 3;
        }
        foreach (int ace in (int[])[1, 14])
        {
            int Value(IndianRummyCard card) => card.cardValue == 1 ? ace : card.cardValue;
            if (natural.Count == 0 || (natural.DistinctBy(static card => card.CardType).Count() == 1 && natural.Select(Value)
                .Distinct().Count() == natural.Count && natural.Max(Value) - natural.Min(Value) < cards.Count)) return 2;
        }
        return cards.Count <= 4 && natural.DistinctBy(static card => card.cardValue).Count() == 1
            && natural.DistinctBy(static card => card.CardType).Count() == natural.Count ? 1 : 0;
    }

    [Fact]
    public void The_computer_throws_the_only_useless_card_and_keeps_the_wild_one()
    {
        var bot = new IndianRummyBot(1);
        bot.SetCards(Cards("D3 D4 D5 D8 D9 * C4 C5 C6 H3 H4 H5 H7 CQ", "Q"));
        bot.RemoveCard(bot.AI_SelectCard());
        bot.AI_CreateGroup();
        Assert.True(bot.HasWon);
    }

    [Fact]
    public void Games_between_bots()
    {
        Log.Echo = false;
        const int games = 300, limit = 400;
        int turns = 0, endless = 0, confirmed = 0;
        for (int seed = 0; seed < games; seed++)
        {
            var random = new Random(seed);
            var deck = new IndianRummyDeck(random);
            IndianRummyBot[] seats = [.. Enumerable.Range(0, IndianRummyTable.DrawSeats(random)).Select(seat => new IndianRummyBot(seat))];
            foreach (var seat in seats)
            {
                seat.SetCards([.. Enumerable.Range(0, 13).Select(_ => deck.GetHideDeckCard()!)]);
                seat.AI_CreateGroup();
            }
            deck.AddCardOpenDeck(deck.GetHideDeckCard()!);
            deck.MakeJokerCard();
            int turn = 0;
            for (; turn < limit && !seats.Any(static seat => seat.HasWon); turn++)
            {
                var seat = seats[turn % seats.Length];
                seat.AI_GetDeckCard(deck);
                var card = seat.AI_SelectCard();
                seat.RemoveCard(card);
                deck.AddCardOpenDeck(card);
                seat.AI_CreateGroup();
                Assert.True(!card.jokerCard || seat.HasWon);
                var all = seats.SelectMany(static seat => seat.playerCards).Concat(deck.hideCardDeck).Concat(deck.openCardDeck).Concat(deck.usedCards).ToList();
                Assert.Equal((106, 106), (all.Count, all.Distinct().Count()));
            }
            turns += turn;
            if (Array.Find(seats, static seat => seat.HasWon) is not { } winner) endless++;
            else if (confirmed++ < 40) Assert.True(CanWin(winner.playerCards));
        }
        Console.WriteLine($"Indian Rummy: {turns / games} turns a game, {endless} of {games} without an end after {limit}");
        Assert.True(endless < games / 2);
    }
}

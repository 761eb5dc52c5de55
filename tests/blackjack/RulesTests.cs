namespace Zolo.Tests;

using Zolo.CardPack;
using FENNIK_KIT;
using NineCardGame;
using ZOLO_BlackJack;

public sealed class RulesTests
{
    /// <summary>A pack that begins with these cards: two for the player, two for the dealer, then what is drawn.</summary>
    static List<ICard> Stacked(string top)
    {
        var cards = Pack.Build<NineCard>();
        int at = 0;
        foreach (string name in top.Split(' '))
        {
            int value = name switch { "A" => 14, "K" => 13, "Q" => 12, "J" => 11, _ => int.Parse(name) };
            int found = cards.FindIndex(at, card => card.Value == value);
            (cards[at], cards[found]) = (cards[found], cards[at]);
            at++;
        }
        return cards;
    }

    static BlackJackRound Table(List<ICard> cards, int chips) => new(new(cards, new Random(1)), new(chips));

    static BlackJackRound Dealt(string top, int chips = 1000, int bet = 100)
    {
        var table = Table(Stacked(top), chips);
        while (table.Bet < bet) Assert.True(table.IncreaseBet());
        Assert.True(table.Deal());
        return table;
    }

    static void Play(BlackJackRound table, string moves)
    {
        foreach (char move in moves)
            Assert.True(move switch { 'h' => table.HitPlayer(), 's' => table.StandPLayer(),
                'd' => table.DoubleBet(), 'p' => table.Split(), _ => table.Insurance() }, $"{move} in {moves}");
        while (table.StartDealerHand()) { }
        Assert.Equal((Phase.Over, Moves.None, 0), (table.Phase, table.Open, table.GetCurrentPotValue()));
    }

    [Theory]
    [InlineData("A 6", 17, 7)]
    [InlineData("A K", 21, 0)]
    [InlineData("A A", 12, 0)]
    [InlineData("A A K", 12, 0)]     // every ace can count 1
    [InlineData("A A A", 13, 0)]
    [InlineData("A A 9", 21, 0)]
    [InlineData("A 5 K", 16, 0)]
    [InlineData("K Q 2", 22, 0)]
    [InlineData("A 2 3 4", 20, 10)]
    public void Hands_are_counted(string cards, int value, int alternate)
    {
        var hand = new Hand();
        foreach (var card in Stacked(cards).Take(cards.Split(' ').Length)) hand.Add(card);
        Assert.Equal((value, alternate), (hand.Value, hand.Alternate));
    }

    [Theory]
    // player's two, dealer's two, then the draws; 1,000 chips, a bet of 100
    [InlineData("K 2 K 3", "s", 900)]                // stands at 12 against 13
    [InlineData("K 7 K 7 5", "s", 1100)]             // 17 each: the dealer draws, and busts
    [InlineData("K 8 J 8", "s", 1000)]               // from 18 on it shares
    [InlineData("K 9 J 8 3", "s", 900)]              // and draws on 18 when the player has more
    [InlineData("K 9 J 8 4", "s", 1100)]
    [InlineData("K Q 2 2 2 2 3 3", "s", 900)]        // six cards win for the dealer
    [InlineData("K Q 2 2 3 3 4 6", "s", 1000)]       // unless they are worth the same
    [InlineData("A K K 5", "", 1100)]                // 21 wins at once, whatever the dealer holds
    [InlineData("A K A Q", "", 1100)]
    [InlineData("K 5 K 5 6 6", "h", 1000)]           // 21 in three cards stands by itself
    [InlineData("K 5 K A 6", "h", 900)]              // and loses to a dealt 21
    [InlineData("K 5 K 5 J", "h", 900)]
    [InlineData("2 2 K 9 3 3 4 4", "hhhh", 1100)]    // six cards win for the player too
    [InlineData("6 5 K 6 K J", "d", 1200)]
    [InlineData("6 5 K 9 8", "d", 1000)]
    [InlineData("6 5 K 10 2", "d", 800)]
    [InlineData("6 5 A 10 2", "is", 1000)]      // insured: the stake is lost, the insurance pays two
    [InlineData("K 9 A 9", "is", 800)]
    public void Chips_after_a_hand(string cards, string moves, int chips)
    {
        var table = Dealt(cards);
        Play(table, moves);
        Assert.Equal((chips, chips > 1000), (table.Player.Chips, table.HasWon));
    }

    [Theory]
    // two eights, the dealer's two, the second card of each hand, then the draws
    [InlineData("K 9 K 3", "ss", "", 800, Result.Lost, Result.Lost)]
    [InlineData("K 8 K K", "ss", "", 1000, Result.Pushed, Result.Pushed)]
    [InlineData("K 8 K 3", "shs", "9", 1100, Result.Pushed, Result.Won)]
    [InlineData("K 8 K 3", "ss", "", 900, Result.Pushed, Result.Lost)]
    [InlineData("K 8 2 3", "hsh", "K K", 1200, Result.Won, Result.Won)]
    [InlineData("K 9 K 3", "sh", "10", 1000, Result.Lost, Result.Won)]
    [InlineData("K 8 K 5", "sh", "K", 900, Result.Pushed, Result.Lost)]        // a bust hand gets nothing back
    [InlineData("K 6 K 3", "shs", "9 5", 800, Result.Lost, Result.Lost)]       // 16 draws against 18 and 20
    [InlineData("K 6 K 3", "shs", "9 K", 1200, Result.Won, Result.Won)]
    [InlineData("K A K 3", "sh", "10", 800, Result.Lost, Result.Lost)]
    public void Split_hands_stand_alone(string dealt, string moves, string draws, int chips, Result left, Result right)
    {
        var table = Dealt($"8 8 {dealt} {draws}".Trim());
        Play(table, "p" + moves);
        Assert.Equal((left, right, chips), (table.Player.Hands[0].Result, table.Player.Hands[1].Result, table.Player.Chips));
        Assert.Equal(chips > 1000, table.HasWon);
    }

    [Fact]
    public void A_split_hand_with_a_dealt_21_is_paid_at_once()
    {
        var table = Dealt("A A K 9 K Q");
        Assert.True(table.Split());
        Assert.Equal((Phase.Over, 1200), (table.Phase, table.Player.Chips));
    }

    [Theory]
    [InlineData("K K A 5", 1000, Moves.Hit | Moves.Stand | Moves.Double | Moves.Split | Moves.Insure)]
    [InlineData("K Q 5 A", 1000, Moves.Hit | Moves.Stand | Moves.Double)]   // no pair; the ace lies face down
    [InlineData("A K A 5", 1000, Moves.None)]                               // a settled hand offers nothing
    public void What_is_open_after_the_deal(string cards, int chips, Moves open) => Assert.Equal(open, Dealt(cards, chips).Open);

    [Fact]
    public void What_cannot_be_paid_is_refused_and_the_hand_goes_on()
    {
        var table = Dealt("5 5 A 5", chips: 250);
        Assert.False(table.DoubleBet());   // 150 are left, the house wants to see 200
        Assert.Equal((150, Moves.Hit | Moves.Stand), (table.Player.Chips, table.Open));
        Assert.False(table.Split());
        Assert.False(table.Insurance());
        Assert.False(table.Deal());
        Assert.True(table.HitPlayer());
    }

    [Fact]
    public void Bets_and_refill()
    {
        var table = Table(Stacked("K 2 K 3"), 120);
        Assert.False(table.DecreaseBet());
        Assert.True(table.IncreaseBet());
        Assert.False(table.IncreaseBet());
        Assert.True(table.Deal());
        Play(table, "s");
        Assert.False(table.TakeRefill());
        Assert.True(table.ReinitializeRound());
        Assert.Equal((20, 50, true), (table.Player.Chips, table.Bet, table.NeedsRefill));
        Assert.False(table.Deal());
        Assert.True(table.TakeRefill());
        Assert.False(table.TakeRefill());
        Assert.Equal(5000, table.Player.Chips);
        Assert.Equal(0, new BlackJackPlayer(-40).Chips);
    }

    [Fact]
    public void A_hundred_thousand_hands_with_all_buttons()
    {
        var random = new Random(5);
        var cards = Pack.Build<NineCard>();
        Util.Shuffle(cards, random);
        var table = new BlackJackRound(new(cards, random), new(5000));
        int shown = table.Player.Chips, splits = 0;
        table.Player.ChipsChanged = chips => Assert.True((shown = chips) >= 0);
        for (int hand = 0; hand < 100000; hand++)
        {
            if (table.NeedsRefill) table.TakeRefill();
            for (int i = random.Next(4); i > 0; i--) _ = random.Next(2) == 0 ? table.IncreaseBet() : table.DecreaseBet();
            int before = table.Player.Chips;
            Assert.True(table.Deal());
            for (int moves = 0; table.Phase != Phase.Over; moves++)
            {
                Assert.True(moves < 200, "the hand stands still");
                _ = random.Next(7) switch { 0 => table.HitPlayer(), 1 => table.StandPLayer(), 2 => table.DoubleBet(),
                    3 => table.Split(), 4 => table.Insurance(), 5 => table.Deal(), _ => table.StartDealerHand() };
            }
            Assert.Equal(before - table.Player.Staked + table.Player.Returned, table.Player.Chips);
            Assert.Equal(table.Player.Chips, shown);
            Assert.DoesNotContain(table.Player.Hands, static played => played.Result == Result.Open);
            ICard[] lying = [.. table.Player.Hands.SelectMany(static played => played.Cards), .. table.Dealer.Cards];
            Assert.Equal(lying.Length, lying.Distinct().Count());
            if (table.Player.IsSplit) splits++;
            Assert.True(table.ReinitializeRound());
        }
        Assert.True(splits > 1000);
        Assert.Equal(52, cards.Distinct().Count());
    }
}

namespace Zolo.Klondike.Tests;

using ClassicSolitaire;
using FENNIK_KIT;
using Zolo.Patience;
using Klondike = ClassicSolitaire.Klondike;

public sealed class RulesTests
{
    static Klondike Dealt(int seed, bool swaps = true) => Dealt(Deal.GetRedNBlack52RandCheckerCards(new Random(seed), swaps));

    static Klondike Dealt(List<CS_CARD> pack)
    {
        var game = new Klondike(pack);
        game.AddCardsToLowerSlots();
        game.TurnUpDealtCards();
        game.TakeDealtAces();
        return game;
    }

    static string Picture(Klondike game) => string.Join('\n', game.Piles);

    /// <summary>Lays out a game: piles by their names, cards as in "H14 S13*"; a star is face down.</summary>
    static Klondike Laid(params (string Pile, string Cards)[] piles)
    {
        var game = new Klondike([]);
        foreach (var (name, cards) in piles)
        {
            var pile = game.Piles.Single(one => one.Name == name);
            foreach (string card in cards.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                pile.Cards.Add(Card(card.TrimEnd('*')));
                if (card.EndsWith('*')) pile.Hidden++;
            }
        }
        return game;
    }

    static ClassicSolitaireCard Card(string text) => new() { CardType = (CardType)"CDHS".IndexOf(text[0]), Value = int.Parse(text[1..]) };

    static Pile PileOf(Klondike game, string name) => game.Piles.Single(pile => pile.Name == name);

    static bool Tap(Klondike game, string name) => game.Tap(PileOf(game, name), PileOf(game, name).Count - 1);

    [Fact]
    public void Ten_thousand_games_keep_their_52_cards_and_undo_gives_back_the_deal()
    {
        const ulong wholePack = (1UL << 52) - 1;
        for (int seed = 0; seed < 10_000; seed++)
        {
            var random = new Random(seed);
            var game = Dealt(seed);
            for (int move = 0; move < 60; move++)
            {
                PlayAnything(game, random);
                ulong found = 0;
                int count = 0;
                foreach (var pile in game.Piles)
                {
                    foreach (var card in pile.Cards) found |= 1UL << ((int)card.CardType * 13 + card.Value - 2);
                    count += pile.Count;
                    Assert.True(pile.Count == 0 || pile == game.deck || pile.IsOpen(pile.Count - 1), $"game {seed}: {pile}");
                }
                Assert.Equal((wholePack, 52), (found, count));
            }
            while (game.ExecuteUndo()) { }
            var fresh = new Klondike(Deal.GetRedNBlack52RandCheckerCards(new Random(seed), true));
            fresh.AddCardsToLowerSlots();
            fresh.TurnUpDealtCards();
            Assert.Equal(Picture(fresh), Picture(game));
        }
    }

    static void PlayAnything(Klondike game, Random random)
    {
        var from = game.Piles[random.Next(13)];
        var to = game.Piles[random.Next(13)];
        switch (random.Next(10))
        {
            case < 3: game.Tap(from, from.Count - 1); break;
            case < 5 when game.GenerateHint() is { Count: > 0 } hints:
                var hint = hints[random.Next(hints.Count)];
                Assert.True(game.SnapTo(game.GetPile(hint.src, hint.srcIndex), hint.srcChildId, game.GetPile(hint.dst, hint.dstIndex)));
                break;
            case < 6: game.SnapTo(from, random.Next(from.Count + 1), to); break;
            case < 9: if (!game.AddTopMostDeckCardToEmptyDeck()) game.SwapAllCardsFromemptyDeckToDeck(); break;
            default: game.ExecuteUndo(); break;
        }
    }

    [Fact]
    public void The_hidden_cards_are_always_the_same_without_swaps()
    {
        for (int seed = 0; seed < 50; seed++)
        {
            var game = new Klondike(Deal.GetRedNBlack52RandCheckerCards(new Random(seed), randomSwapping: false));
            game.AddCardsToLowerSlots();
            Assert.Equal((24, "H14", "D13 D7", "D9 D3 S11 S7 H4 H2"), (game.deck.Count, Hidden(2), Hidden(3), Hidden(7)));

            string Hidden(int column) =>
                string.Join(' ', game.LowerSlots[column - 1].Cards.SkipLast(1).Select(static card => $"{card.CardType.ToString()[0]}{card.Value}"));
        }
        var plain = new Klondike(Deal.Get52Cards());
        plain.AddCardsToLowerSlots();
        plain.TurnUpDealtCards();
        Assert.Equal("Lower7: S7* S14* H9* H5* H2* D13* D12", plain.LowerSlots[6].ToString());
        Assert.Equal("D11", $"{plain.deck.Top!.CardType.ToString()[0]}{plain.deck.Top.Value}");
    }

    [Theory]
    // A tapped card goes to the first pile that takes it, foundations first.
    [InlineData("EmptyDeck", "C9 H2", "Upper3", 0, 0)]
    [InlineData("EmptyDeck", "C9 D4", "Lower2", 5, 0)]
    [InlineData("Upper2", "C14 C2 C3 C4", "Lower6", 10, 1)]
    [InlineData("Lower3", "D9* C4", "Lower6", 5, 1)]
    [InlineData("Lower3", "D9* S13", "Lower1", 5, 1)]
    [InlineData("Lower3", "D9* D12", null, 0, 0)]
    public void A_tap_finds_the_pile_and_counts(string from, string cards, string? to, int score, int moves)
    {
        var game = Laid((from, cards), ("Upper3", "H14"), ("Lower2", "C5"), ("Lower4", "D10"), ("Lower5", "C10"), ("Lower6", "H5"), ("Lower7", "S5"));
        var card = PileOf(game, from).Top!;
        Assert.Equal(to is not null, Tap(game, from));
        Assert.Equal((score, moves), (game.scoreValue, game.moveValue));
        Assert.Same(card, PileOf(game, to ?? from).Top);
    }

    /// <summary>A tap is written "U1", a drag "U1&gt;L1", and "&lt;" is Undo.</summary>
    [Theory]
    [InlineData("U1 L1", 15)]
    [InlineData("U1>L1 L1", 10)]
    [InlineData("U1 <", 10)]
    [InlineData("U1 L1 < <", 15)]
    [InlineData("U1>L1 L1>L2 L2>L1 < L2>U1", 5)]   // the undone move hasn't brought what the first one did
    [InlineData("E1>L1 L1 U2 L1", 10)]
    public void No_detour_brings_points_twice(string detour, int most)
    {
        var game = Laid(("Upper1", "C14 C2 C3"), ("Lower1", "H4"), ("Lower2", "D4"), ("EmptyDeck", "S3"), ("Upper2", "S14 S2"));
        for (int round = 0; round < 20; round++)
            foreach (string move in detour.Split(' '))
            {
                Pile[] piles = [.. move.Split('>').Where(static name => name != "<")
                    .Select(name => name == "E1" ? game.emptyDeck : PileOf(game, (name[0] == 'U' ? "Upper" : "Lower") + name[1]))];
                bool done = piles switch { [] => game.ExecuteUndo(), [var tapped] => game.Tap(tapped, tapped.Count - 1),
                    _ => game.SnapTo(piles[0], piles[0].Count - 1, piles[1]) };
                Assert.True(done || round > 0, move);
                Assert.InRange(game.scoreValue, -1000, most);
            }
    }

    [Fact]
    public void A_run_moves_as_a_whole_but_never_onto_a_foundation()
    {
        var game = Laid(("Lower1", "D9* H3 S2"), ("Lower2", "C4"), ("Upper1", "H14 H2"));
        var (one, two, up) = (game.LowerSlots[0], game.LowerSlots[1], game.UpperSlots[0]);
        Assert.False(game.SnapTo(one, 0, two));   // face down
        Assert.False(game.SnapTo(one, 1, up));
        Assert.False(game.SnapTo(one, 1, one));
        Assert.False(game.Tap(one, 1));
        Assert.True(game.SnapTo(one, 1, two));
        Assert.Equal(("Lower1: D9", "Lower2: C4 H3 S2"), (one.ToString(), two.ToString()));
        Assert.Equal((0, 1), (game.scoreValue, game.moveValue));

        Assert.True(game.ExecuteUndo());   // the turned card, then the run
        Assert.Equal(("Lower1: D9* H3 S2", "Lower2: C4"), (one.ToString(), two.ToString()));
        Assert.Equal((-5, 3), (game.scoreValue, game.moveValue));
        Assert.False(game.ExecuteUndo());
    }

    [Fact]
    public void One_undo_takes_back_a_move_with_all_that_followed()
    {
        var game = Laid(("Lower1", "D9* H14* S4"), ("Lower2", "H5"));
        string before = Picture(game);
        Assert.True(Tap(game, "Lower1"));
        Assert.Equal(("Lower1: D9", "Upper1: H14"), (game.LowerSlots[0].ToString(), game.UpperSlots[0].ToString()));
        Assert.Equal(15, game.GetScoreValue);
        Assert.True(game.ExecuteUndo());
        Assert.Equal(before, Picture(game));
        Assert.Equal(5, game.moveValue);
    }

    [Fact]
    public void The_stock_comes_again_in_the_same_order()
    {
        var game = Dealt(3);
        List<ICard> Draw()
        {
            List<ICard> drawn = [];
            while (game.deck.Top is { } top)
            {
                game.AddTopMostDeckCardToEmptyDeck();
                if (top.Value != 14) drawn.Add(top);
            }
            return drawn;
        }
        var first = Draw();
        string waste = game.emptyDeck.ToString();
        Assert.True(game.SwapAllCardsFromemptyDeckToDeck());
        Assert.True(game.ExecuteUndo());
        Assert.Equal(waste, game.emptyDeck.ToString());
        game.SwapAllCardsFromemptyDeckToDeck();
        Assert.Equal(first, Draw());
    }

    [Theory]
    [InlineData(true, "S9", "", "D9* H5", "C12")]
    [InlineData(false, "S4", "", "D9* H5", "C12")]           // in the stock
    [InlineData(false, "", "S4 C9", "D9* H5", "C12")]        // deep in the waste
    [InlineData(true, "", "C9", "D9* H5 S4", "D5")]          // the Five can be freed, and nothing comes of it
    [InlineData(false, "", "C9", "D9* H5 S4", "D5", "H14 H2 H3 H4")]
    [InlineData(false, "", "H6", "H8", "C12", "C14 C2 C3 C4 C5 C6 C7")]   // the black Seven comes down for it
    [InlineData(true, "", "H9", "H8", "C12", "C14 C2 C3 C4 C5 C6 C7")]
    [InlineData(true, "", "C9", "S13 H12", "")]              // a King's whole column gains nothing elsewhere
    [InlineData(false, "", "C9", "D9* S13 H12", "")]
    public void A_game_is_lost_only_when_nothing_leads_on(bool lost, string stock, string waste, string one, string two, string up = "") =>
        Assert.Equal(lost, Laid(("Deck", stock), ("EmptyDeck", waste), ("Upper1", up), ("Lower1", one), ("Lower2", two), ("Lower3", "C2"),
            ("Lower4", "S2"), ("Lower5", "C2"), ("Lower6", "S2"), ("Lower7", lost && two == "" ? "" : "S2")).IsGameLost);

    [Fact]
    public void A_solved_game_finishes_itself_and_only_that()
    {
        string[] suits = ["S", "H", "C", "D"];
        string Run(int first) =>
            string.Join(' ', Enumerable.Range(0, 13).Select(i => suits[(first + i) % 4 % 2 == 0 ? (first & 2) : (first & 2) + 1] + (i == 12 ? 14 : 13 - i)));
        var game = Laid(("Lower1", Run(0)), ("Lower2", Run(1)), ("Lower4", Run(2)), ("Lower7", Run(3)));
        Assert.Equal(52, game.LowerSlots.SelectMany(static pile => pile.Cards).Select(static card => (card.CardType, card.Value)).Distinct().Count());
        Assert.True(game.CanFinish);
        Assert.True(game.AutoTakeGCACards());
        Assert.Equal((true, false), (game.IsGameWin, game.CanFinish));
        Assert.Equal(Enumerable.Range(0, 52), game.LastChanged.Values.Order());

        var open = Laid(("Lower1", "S3 H2"), ("EmptyDeck", "C9"));
        Assert.False(open.CanFinish);
        Assert.False(open.AutoTakeGCACards());
    }

    [Fact]
    public void Hints_name_the_waste_first_then_columns_then_foundations()
    {
        var game = Laid(("EmptyDeck", "H4"), ("Upper1", "S14 S2"), ("Lower1", "C9* D4 S3"), ("Lower2", "C5"), ("Lower3", "S13"));
        Assert.Equal(["EMPTY 3 2", "LOWER 1 2", "LOWER 2 4", "LOWER 2 5", "LOWER 2 6", "LOWER 2 7", "LOWER 3 1"],
            game.GenerateHint().Select(static hint => $"{hint.remarks} {hint.dstIndex}"));
        Assert.Equal(1, game.GenerateHint()[1].srcChildId);
    }

    [Fact]
    public void Who_follows_every_hint_never_goes_in_a_circle_and_often_wins()
    {
        int won = 0;
        for (int seed = 0; seed < 200; seed++)
        {
            var game = Dealt(seed);
            var seen = new HashSet<string>();
            while (!game.CanFinish && !game.IsGameWin)
            {
                Assert.True(seen.Add(Picture(game)), "in a circle");
                if (game.HintsThatLeadOn.FirstOrDefault() is { remarks: not null } hint)
                    Assert.True(game.SnapTo(game.GetPile(hint.src, hint.srcIndex), hint.srcChildId, game.GetPile(hint.dst, hint.dstIndex)));
                else if (!game.IsDeckWorthTurning) break;
                else Assert.True(game.AddTopMostDeckCardToEmptyDeck() || game.SwapAllCardsFromemptyDeckToDeck());
            }
            if (game.CanFinish || game.IsGameWin) won++;
        }
        Assert.InRange(won, 70, 200);
    }

    [Fact]
    public void A_card_taken_back_from_the_Aces_is_not_sent_up_again_before_it_was_of_use()
    {
        var game = Laid(("Upper1", "C14 C2 C3"), ("Lower1", "S9* H4"), ("Deck", "D2* S7*"), ("Lower2", "S13"));
        Assert.False(game.IsDeckWorthTurning);
        Assert.True(game.SnapTo(game.UpperSlots[0], 2, game.LowerSlots[0]));
        Assert.True(game.IsDeckWorthTurning);
        Assert.Empty(game.HintsThatLeadOn);
        game.AddTopMostDeckCardToEmptyDeck();
        game.AddTopMostDeckCardToEmptyDeck();
        Assert.Equal((LOCATIONS.EMPTY_DECK, 1), (game.HintsThatLeadOn.First().src, game.HintsThatLeadOn.First().dstIndex));

        // The Six can lie on it, and the Seven of diamonds goes up.
        game = Laid(("Upper1", "D14 D2 D3 D4 D5 D6"), ("Upper2", "H14 H2 H3 H4 H5 H6 H7"), ("Lower1", "S2* C8 D7 C6"), ("Lower2", "S8"), ("Deck", "D8*"));
        Assert.True(game.SnapTo(game.UpperSlots[1], 6, game.LowerSlots[1]));
        Assert.Empty(game.HintsThatLeadOn);
        Assert.False(game.IsGameLost);

        // Above, the Four of the stock fits on it.
        game = Laid(("Upper1", "H14 H2 H3"), ("Lower1", "S9* C4"), ("Deck", "H4"));
        Assert.True(game.SnapTo(game.UpperSlots[0], 2, game.LowerSlots[0]));
        Assert.Single(game.HintsThatLeadOn);

        // With all cards open it can only go up again.
        game = Laid(("Upper1", "H14 H2"), ("Lower1", "C3"));
        Assert.True(game.SnapTo(game.UpperSlots[0], 1, game.LowerSlots[0]));
        Assert.Single(game.HintsThatLeadOn);
        Assert.False(game.IsGameLost);
    }

    [Fact]
    public void The_stock_is_advised_only_for_a_card_that_cannot_be_played_yet()
    {
        Assert.False(Laid(("EmptyDeck", "S9 H4"), ("Deck", "C9*"), ("Lower1", "C5")).IsDeckWorthTurning);
        Assert.True(Laid(("EmptyDeck", "H4 S9"), ("Lower1", "C5")).IsDeckWorthTurning);
    }
}

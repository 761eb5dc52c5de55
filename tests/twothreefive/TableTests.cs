namespace Zolo.TwoThreeFive.Tests;

using FENNIK_KIT;
using VoradAroRavi;
using Zolo.Engine;
using Zolo.Tests;

public sealed class TableTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static TrickTable Open(int seed) => new(seed, static () => new TwoThreeFiveScene());
    static VoradAroRaviGame Deal(TrickTable table) => (VoradAroRaviGame)table.Deal;
    static int[] Totals(TrickTable table) => [.. table.Seats.Cast<VoradAroRaviPlayer>().Select(seat => seat.total)];

    /// <summary>Plays with taps alone: trump, exchanges and cards.</summary>
    static void PlayUntil(TrickTable table, Func<bool> done)
    {
        for (int turn = 0; !done(); turn++)
        {
            Assert.InRange(turn, 0, 4000);
            if (table.Tap("spade") || table.Tap("Card 3") || table.Tap("Continue") || table.PlayAnyCard()) continue;
            if (table.Find<TTFExchangeNotifier>().Active) foreach (var card in table.Seats[0].cardPool.RevealedCards.ToArray()) table.Tap(card, new(24, 60));
            table.Skip(0.5);
        }
    }

    /// <summary>A match as it was first written down: without what only we save.</summary>
    sealed class WrittenMatch
    {
        public Dictionary<int, List<ICard>> NonPlayedCards { get; set; } = [];
        public List<RoundData> PreviousRoundData { get; set; } = [];
        public List<GameData> AllGameData { get; set; } = [];
        public Dictionary<int, int> AllPlayerCallsInLastGame { get; set; } = [];
        public Dictionary<int, int> AllPlayerAvatarIndices { get; set; } = [];
        public Dictionary<int, string> AllPlayerAvatarNames { get; set; } = [];
        public RoundData CurrentRoundData { get; set; } = new();
        public Dictionary<int, int>? AllPlayerWinCounts { get; set; }
        public Dictionary<int, int>? AllPlayerTotals { get; set; }
        public Dictionary<int, int>? AllPlayerTricks { get; set; }
        public Dictionary<int, List<TTFData>> AllPlayerTTFDatas { get; set; } = [];
        public int gameRoundCount { get; set; }
        public CardType selectedTrump = CardType.NONE;
        public int gameCounter { get; set; }
    }

    [Fact]
    public void A_match_in_the_written_form_keeps_its_tricks_and_exchanges_nothing_in_the_middle()
    {
        var table = Open(5);
        PlayUntil(table, () => table.Match.gameCount == 1 && table.Deal.roundCount == 4);
        table.Wait(1);
        var (trump, totals) = (Deal(table).selectedTrump, string.Join(" ", Totals(table)));

        SafeFile.Finish();
        string file = Directory.GetFiles(folder.Path, "twothreefive*.sav").Single();
        var theirs = new VoradAroRaviGameDataController().Records().Add<WrittenMatch>(typeof(VoradAroRaviGameData).FullName!, nameof(VoradAroRavi));
        var match = SafeFile.Load(file, theirs.Read<WrittenMatch>)!;
        Assert.Equal((trump, match.PreviousRoundData.Count, 1, totals),
            (match.selectedTrump, match.gameRoundCount, match.gameCounter, string.Join(" ", match.AllPlayerTotals!.Values)));
        Assert.Equal((1, 5), (match.AllPlayerTTFDatas[0].Single().roundIndex, match.AllPlayerTTFDatas[0].Single().trick));
        byte[] written = theirs.Write(match);

        string ours = Resumed();
        SafeFile.Finish();
        File.WriteAllBytes(file, written);
        Assert.Equal(ours, Resumed());
        Assert.Equal((trump, totals), (Deal(table).selectedTrump, string.Join(" ", Totals(table))));
        Assert.False(table.Find<TTFExchangeNotifier>().Active);

        string Resumed()
        {
            table = Open(6);
            table.Tap("Resume");
            table.Wait(4);
            return table.State;
        }
    }

    [Fact]
    public void Who_leaves_before_giving_a_card_back_keeps_the_one_pulled()
    {
        static string Hands(TrickTable table) =>
            string.Join(" | ", table.Seats.Select(static seat => TrickTable.Text(seat.distributedCards.OrderBy(static card => (card.CardType, card.Value)))));
        var table = Open(8);
        PlayUntil(table, () => table.Seats[0].distributedCards.Count == 11);
        string hands = Hands(table);

        table = Open(6);
        table.Tap("Resume");
        table.Wait(7);
        Assert.Equal(hands, Hands(table));
        Assert.False(table.Tap("Card 3"));
        // Nor does he know where the best card lies, if another one is owed.
        var giver = table.Seats.Single(static seat => seat.distributedCards.Count == 9).distributedCards;
        Assert.NotEqual(VoradAroRaviRules.SortCard(giver), giver);
        PlayUntil(table, () => ((VoradAroRaviGameData)table.Deal.gameData).IsExchanged);
        Assert.All(table.Seats, static seat => Assert.Equal(10, seat.distributedCards.Count));
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_an_exchange_keeps_the_cards_drawn_so_far()
    {
        static VoradAroRaviGameData Record(TrickTable table) => (VoradAroRaviGameData)table.Deal.gameData;
        static string Hands(TrickTable table) =>
            string.Join(" | ", table.Seats.Select(static seat => TrickTable.Text(seat.distributedCards.OrderBy(static card => (card.CardType, card.Value)))));
        var table = Open(5);
        string dealt = "";
        PlayUntil(table, () =>
        {
            var record = Record(table);
            if (Deal(table).selectedTrump == CardType.NONE) dealt = "";
            else if (dealt.Length == 0) dealt = Hands(table);
            return record is { IsExchanged: false, PullsDone: 1 };
        });
        table.Wait(0.3);

        table = Open(6);
        table.Tap("Resume");
        table.Wait(1);
        Assert.Equal((false, 1), (Record(table).IsExchanged, Record(table).PullsDone));
        Assert.NotEqual(dealt, Hands(table));
        PlayUntil(table, () => Record(table).IsExchanged);
        Assert.All(table.Seats, static seat => Assert.Equal(10, seat.distributedCards.Count));
    }

    [Fact]
    public void The_speed_of_the_table_ends_with_it()
    {
        var table = Open(5);
        var pace = table.Find<TTFTimeStepSetter>();
        foreach (float speed in (float[])[2, 1, 3])
        {
            pace.timeScale = speed;
            table.Wait(0.1);
            Assert.Equal(speed, World.Current.TimeScale);
        }
        ZoloKit.GameManagementSystem.GameManager.Instance!.CloseGame();
        table.Wait(2);
        Assert.Equal(1, World.Current.TimeScale);
    }

    [Fact]
    public void Without_shuffling_every_deal_is_the_same()
    {
        var table = Open(5);
        table.Find<TTFControlGlobals>().enableShuffle = false;
        string Hands() =>
            string.Join(" | ", table.Seats.Select(static seat => TrickTable.Text(seat.distributedCards.OrderBy(static card => (card.CardType, card.Value)))));
        PlayUntil(table, () => table.Match.gameCount == 1 && table.Deal.previousRoundData.Count == 0 && table.Seats[0].distributedCards.Count == 10);
        string first = Hands();
        PlayUntil(table, () => table.Match.gameCount == 2 && table.Deal.previousRoundData.Count == 0 && table.Seats[0].distributedCards.Count == 10);
        Assert.Equal(first, Hands());
    }

    [Fact]
    public void A_match_is_played_by_taps_and_goes_on_after_a_pulled_plug()
    {
        var table = Open(5);
        table.Wait(6);
        Assert.Equal(CardType.NONE, Deal(table).selectedTrump);
        string dealt = TrickTable.Text(table.Seats[0].distributedCards);

        // The question comes again, for the same cards.
        table = Open(6);
        table.Tap("Resume");
        table.Wait(6);
        Assert.Equal(dealt, TrickTable.Text(table.Seats[0].distributedCards));
        PlayUntil(table, () => table.Deal.roundCount == 2);
        Assert.Equal(CardType.SPADE, Deal(table).selectedTrump);

        PlayUntil(table, () => table.Match.gameCount == 2 && table.Deal.roundCount == 4);
        table.Wait(1);
        var (totals, trump) = (Totals(table), Deal(table).selectedTrump);
        var again = Open(9);
        again.Tap("Resume");
        again.Wait(4);
        Assert.Equal((trump, string.Join(" ", totals)), (Deal(again).selectedTrump, string.Join(" ", Totals(again))));

        var end = again.Find<BasicFinalScoreBoard>();
        PlayUntil(again, () => end.status >= 0);
        Assert.Equal(60, Totals(again).Sum());
        Assert.Equal(VoradAroRaviRules.Winner(Totals(again)) == 0 ? 1 : 0, end.status);
    }
}

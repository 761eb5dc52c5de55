namespace Zolo.TwoThreeFive.Tests;

using FENNIK_KIT;
using VoradAroRavi;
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
            if (table.Find<ExchangeView>().Active) foreach (var card in table.Seats[0].cardPool.RevealedCards.ToArray()) table.Tap(card, new(24, 60));
            table.Skip(0.5);
        }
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

namespace Zolo.Hearts.Tests;

using global::Hearts;
using Zolo.Tests;

public sealed class TableTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static TrickTable Open(int seed) => new(seed, static () => new HeartsScene());
    static HeartsPlayer Human(TrickTable table) => (HeartsPlayer)table.Seats[0];
    static HeartsUIManager Screen(TrickTable table) => (HeartsUIManager)table.Screen;
    static bool IsPassing(TrickTable table) => Screen(table).Passing.IsActive;

    static void PlayUntil(TrickTable table, Func<bool> done) => table.PlayUntil(() =>
    {
        if (done()) return true;
        if (table.Tap("OK")) table.Wait(0.5);
        if (IsPassing(table) && !table.Tap("Pass")) Pick(table);
        return done();
    });

    static void Pick(TrickTable table) => Human(table).cardPool.RevealedCards.LastOrDefault(static card => !card.Disabled)?.OnPointerClickEvent?.Invoke();

    [Fact]
    public void A_match_left_while_cards_are_passed_asks_again_and_never_twice()
    {
        var table = Open(3);
        table.Wait(5);
        Assert.True(IsPassing(table));
        Pick(table);
        table.Wait(0.5);
        string dealt = string.Join('|', table.Seats.Select(seat => TrickTable.Text(seat.distributedCards)));

        var again = Open(4);
        again.Tap("Resume");
        again.Wait(5);
        Assert.True(IsPassing(again));
        Assert.Equal(dealt, string.Join('|', again.Seats.Select(seat => TrickTable.Text(seat.distributedCards))));
        PlayUntil(again, () => !IsPassing(again));
        string passed = string.Join('|', again.Seats.Select(seat => TrickTable.Text(seat.distributedCards)));
        Assert.NotEqual(dealt, passed);
        Assert.All(again.Seats, static seat => Assert.Equal(13, seat.distributedCards.Count));

        var third = Open(5);
        third.Tap("Resume");
        third.Wait(2);
        Assert.False(IsPassing(third));
        Assert.Equal(passed, string.Join('|', third.Seats.Select(seat => TrickTable.Text(seat.distributedCards))));
    }

    [Fact]
    public void A_match_is_played_by_taps_to_its_end()
    {
        var table = Open(8);
        PlayUntil(table, () => table.Match.gameCount == 1 && table.Deal.roundCount == 5);
        table.Wait(1);
        string state = table.State;
        var again = Open(9);
        again.Tap("Resume");
        again.Wait(4);
        Assert.Equal(state, again.State);

        var end = again.Find<BasicFinalScoreBoard>();
        PlayUntil(again, () => end.status >= 0);
        int[] totals = [.. again.Seats.Cast<HeartsPlayer>().Select(static seat => seat.total)];
        Assert.True(totals.Max() >= HeartsRules.THRESHOLD_SCORE);
        Assert.Equal(totals[0] == totals.Min() ? 1 : 0, end.status);
    }
}

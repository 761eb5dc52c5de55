namespace Zolo.CallBridge.Tests;

using global::CallBridge;
using Zolo.Tests;

public sealed class TableTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static TrickTable Open(int seed) => new(seed, static () => new CallBridgeScene());
    static int[] Totals(TrickTable table) => [.. table.Seats.Cast<CallBridgePlayer>().Select(seat => seat.total)];

    [Fact]
    public void A_match_is_played_by_taps_and_goes_on_after_a_pulled_plug()
    {
        var table = Open(5);
        table.PlayUntil(() => table.Match.gameCount == 1 && table.Deal.roundCount == 4);
        table.Wait(1);
        var (totals, calls, hand) = (Totals(table), table.Seats.Select(seat => seat.Call).ToArray(), table.Seats[1].distributedCards.Count);

        var again = Open(9);
        again.Tap("Resume");
        again.Wait(4);
        Assert.Equal(totals, Totals(again));
        Assert.Equal(calls, again.Seats.Select(seat => seat.Call));
        Assert.InRange(again.Seats[1].distributedCards.Count, hand - 1, hand + 1);

        var end = again.Find<BasicFinalScoreBoard>();
        again.PlayUntil(() => end.status >= 0);
        Assert.Equal(CallBridgeRules.Winner(Totals(again)) == 0 ? 1 : 0, end.status);
        Assert.True(Totals(again).Max() >= CallBridgeRules.THRESHOLD_SCORE);
        foreach (var seat in again.Seats.Cast<CallBridgePlayer>()) seat.total = CallBridgeRules.THRESHOLD_SCORE;
        Assert.True(again.Match.IsMatchOver());   // no more is needed
    }
}

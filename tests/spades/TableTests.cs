namespace Zolo.Spades.Tests;

using Zolo.Tests;

public sealed class TableTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    static TrickTable Open(int seed) => new(seed, static () => new SpadesScene());
    static SpadesPlayer Human(TrickTable table) => (SpadesPlayer)table.Seats[0];

    static void PlayUntil(TrickTable table, Func<bool> done) => table.PlayUntil(() =>
    {
        if (done()) return true;
        if (table.Tap("No")) table.Wait(0.5);
        var panel = table.Screen.bidPanel!;
        if (panel.Node.Active && panel.GetBid() == 0) panel.hintBtn.Clicked?.Invoke();
        return false;
    });

    [Fact]
    public void A_blind_nil_outlives_a_pulled_plug()
    {
        Open(2).Wait(4);   // left while it was offered: that comes again
        var table = Open(3);
        table.Tap("Resume");
        table.Wait(4);
        Assert.True(table.Screen.bidPanel!.Node.Active is false && Human(table).cardPool.RevealedCards.TrueForAll(card => card.Flipped));
        Assert.True(table.Tap("Yes"));
        PlayUntil(table, () => table.Deal.roundCount == 2 && table.Screen.TurnIndicator.Active);
        Assert.Equal((0, true), (Human(table).Call, Human(table).BlindNilBid));

        string state = table.State;
        var again = Open(9);
        again.Tap("Resume");
        again.Wait(4);
        Assert.Equal(state, again.State);
        Assert.False(again.Tap("Yes"));
        PlayUntil(again, () => again.Match.mGameData.AllGameData.Count == 1);
        var deal = new SpadesDealRecord(again.Match.mGameData.AllGameData[0]);
        Assert.True(deal.Result(0).IsBlind);
        Assert.Equal(deal.Result(0).Won == 0 ? 0 : -200, deal.Penalty(0));
    }

    [Fact]
    public void A_match_is_played_to_its_end_and_keeps_its_sheet()
    {
        var table = Open(5);
        PlayUntil(table, () => table.Match.gameCount == 2);
        var sheet = table.Match.mGameData.AllGameData.ConvertAll(deal => new SpadesDealRecord(deal).Result(1));
        // Matches are long: go on shortly before the end.
        foreach (int total in (int[])[6, 7]) table.Match.mGameData.AllGameData[^1].scoreOfAllPlayers[total] = 480;
        table.Match.SaveGamedatas();

        var again = Open(6);
        again.Tap("Resume");
        again.Wait(4);
        Assert.Equal(sheet, again.Match.mGameData.AllGameData.ConvertAll(deal => new SpadesDealRecord(deal).Result(1)));
        var end = again.Find<BasicFinalScoreBoard>();
        PlayUntil(again, () => end.status >= 0);
        var last = new SpadesDealRecord(again.Match.mGameData.AllGameData[^1]);
        Assert.True(Math.Max(last.Total(0), last.Total(1)) >= SpadesRules.MatchPoints);
        Assert.Equal(last.Total(0) + last.Carried(0) / 10f >= last.Total(1) + last.Carried(1) / 10f ? 1 : 0, end.status);
    }
}

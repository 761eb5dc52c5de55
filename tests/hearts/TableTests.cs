namespace Zolo.Hearts.Tests;

using FENNIK_KIT;
using global::Hearts;
using Zolo.Engine;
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
        if (IsPassing(table))
        {
            Pick(table);
            table.Press(Key.Enter);   // passes them on once there are three
        }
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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leads_plays_while_the_received_cards_are_shown(bool drags)
    {
        var table = Open(2);
        table.Wait(5);
        PlayUntil(table, () => !IsPassing(table));
        var (opener, card) = Human(table).cardPool.InstantiatedCards.Single(static card => HeartsRules.IsOpener(card.Key));
        table.Wait(1);
        if (drags) table.Drag(card, 0.1);
        else Assert.True(table.Tap(card, new(24, 60)));
        table.Wait(2.5);
        Assert.DoesNotContain(opener, table.Seats[0].distributedCards);
    }

    /// <summary>A match as others store it, with no members of our own.</summary>
    sealed class Stored : MatchRecord
    {
        public Dictionary<int, int> AllPlayerWinPointsInLastGame { get; set; } = [];
    }

    [Fact]
    public void A_stored_match_of_the_common_form_goes_on_in_its_fifth_trick()
    {
        var table = Open(8);
        PlayUntil(table, () => table.Deal.roundCount == 4 && table.Deal.m_Round.handCount is 1 or 2);
        var (state, saved) = (table.State, table.Match.mGameData);
        int[] points = [.. table.Seats.Select(static seat => seat.winCount)];
        Assert.True(points.Sum() > 0);
        var stored = new Stored
        {
            NonPlayedCards = saved.NonPlayedCards, PreviousRoundData = saved.PreviousRoundData, CurrentRoundData = saved.CurrentRoundData,
            AllPlayerCallsInLastGame = new() { [0] = 0, [1] = 0, [2] = 0, [3] = 0 },
            AllPlayerWinPointsInLastGame = points.Index().ToDictionary(static seat => seat.Index, static seat => seat.Item),
            AllPlayerAvatarIndices = new() { [0] = 4, [1] = 0, [2] = 2, [3] = 5 },
            AllPlayerAvatarNames = new() { [0] = "You", [1] = "Ava", [2] = "Ben", [3] = "Cem" },
        };
        File.WriteAllBytes(Path.Combine(folder.Path, "hearts_sessionData.sav"), new HeartsGameDataController()
            .Records().Add<Stored>("Hearts.HeartsGameData", "Hearts").Write<IGameData>(stored));

        var again = Open(9);
        again.Tap("Resume");
        again.Wait(2);
        Assert.False(IsPassing(again));
        Assert.Equal(state, again.State);
        Assert.Equal(4, again.Screen.AvatarPos.Select(static holder => holder.GetBelow<AvatarUI>()!.AvatarImage!.Art).Distinct().Count());
        PlayUntil(again, () => again.Match.gameCount == 1);
        Assert.Contains(again.Match.mGameData.AllGameData[0].scoreOfAllPlayers.Values.Sum(), (int[])[26, 78]);
    }

    [Fact]
    public void Who_took_all_hearts_has_not_taken_the_queen()
    {
        var table = Open(3);
        table.Deal.previousRoundData.Add(new()
        {
            playedCards = "C 2,C 3,C 4,S Q".Split(',').Index().ToDictionary(static card => card.Index, static card => TrickTable.Cards<HeartsCard>(card.Item)),
            winnerPlayerIndex = 2,
        });
        foreach (var seat in table.Seats[1..3]) seat.winCount = 13;
        Assert.Equal([false, false, true, false], table.Seats.Select(static seat => ((HeartsPlayer)seat).HasQueen));
    }

    [Fact]
    public void A_seat_that_is_asked_for_a_bid_makes_one()
    {
        var table = Open(3);
        table.Wait(5);
        int bids = 0;
        foreach (var seat in table.Seats) seat.BidCall(() => bids++);
        Assert.True(table.Tap("Bid"));
        table.Wait(2);
        Assert.Equal((2, 2), (bids, table.Seats[0].Call));   // of two others asked at once the last is heard
        Assert.All(table.Seats, static seat => Assert.InRange(seat.Call, 2, 8));
    }

    [Theory]
    [InlineData(0, "You")]
    [InlineData(1, "Opponent (Right)")]
    public void A_seat_without_a_card_for_the_first_trick_has_the_deal_dealt_anew(int seat, string name)
    {
        var table = Open(3);
        table.Wait(5);
        var saved = (HeartsGameData)table.Match.mGameData;
        var pack = saved.NonPlayedCards.Values.SelectMany(static hand => hand).ToList();
        var opener = pack.Find(HeartsRules.IsOpener)!;
        pack.Remove(opener);
        // All penalty cards but one to the seat that plays second.
        var hand = pack.OrderByDescending(HeartsRules.Points).Take(13).ToList();
        var rest = pack.Except(hand).ToList();
        int leader = (seat + 3) % 4;
        saved.NonPlayedCards = new() { [seat] = hand, [leader] = rest[..12], [(seat + 1) % 4] = rest[12..25], [(seat + 2) % 4] = rest[25..] };
        saved.CurrentRoundData = new() { playedCards = { [leader] = [opener] } };
        table.Match.SaveGamedatas();

        var again = Open(4);
        again.Tap("Resume");
        again.Wait(4);
        Assert.Contains(again.Screen.Scene.Root.GetAllBelow<Label>(), label => label.IsActive && label.Text == name + " got no Playable Card !");
        Assert.True(again.Tap("OK"));
        again.Wait(5);
        Assert.True(IsPassing(again));   // the same deal, so the same direction
        Assert.Equal((0, 0), (again.Match.gameCount, again.Deal.previousRoundData.Count));
        Assert.All(again.Seats, static seat => Assert.Equal(13, seat.distributedCards.Count));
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

        // A match for coins is reported as soon as it is decided, and again with its board.
        var reported = new List<string>();
        ZoloKit.GameManagementSystem.ServerManager.Instance!.MatchInfo = new();
        void Hear(LogLevel level, string text) { if (text.StartsWith("Game Over  position")) reported.Add(text.Split(' ')[^1]); }
        Log.Written += Hear;
        var end = again.Find<BasicFinalScoreBoard>();
        PlayUntil(again, () => end.status >= 0);
        Log.Written -= Hear;
        int[] totals = [.. again.Seats.Cast<HeartsPlayer>().Select(static seat => seat.total)];
        Assert.True(totals.Max() >= HeartsRules.THRESHOLD_SCORE);
        Assert.Equal(totals[0] == totals.Min() ? 1 : 0, end.status);
        Assert.Equal(end.status == 1 ? ["1", "1"] : ["-1", "-1"], reported);
    }
}

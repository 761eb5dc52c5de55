namespace Zolo.Tests;

using Zolo.CardKit;
using Zolo.Showcase.FiveSeats;
using Zolo.Showcase.ThreeSeats;
using Zolo.TrickGames;

/// <summary>The template with other seats, packs and trumps than four, fifty-two and spades: whole matches by taps, killed at random moments.</summary>
public sealed class SeatsTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    public static TheoryData<Func<TrickTableScene>> Games => [static () => new ThreeSeatsScene(), static () => new FiveSeatsScene()];

    [Theory]
    [MemberData(nameof(Games))]
    public void A_match_goes_on_with_the_same_cards_after_every_interruption(Func<TrickTableScene> game)
    {
        var chance = new Random(5);
        int interruptions = 0, inOthersTricks = 0;
        for (int match = 0; match < 4; match++)
        {
            var table = new TrickTable(match, game);
            while (!IsOver(table))
            {
                int moments = chance.Next(1, 60);
                table.PlayUntil(() => IsOver(table) || moments-- <= 0);
                table.PlayUntil(() => IsOver(table) || IsAtRest(table));
                if (IsOver(table)) break;
                var (before, totals, people) = (StateOf(table), table.Match.mGameData.AllGameData.Count, table.People);
                int starter = totals % table.Seats.Length, open = table.Deal.m_Round.handCount;
                if (open > 0 && table.Deal.previousRoundData.Count == 0 && table.Deal.m_Round.currentRoundData.playedCards.Keys.First() != starter)
                    inOthersTricks++;

                interruptions++;
                table = new TrickTable(chance.Next(), game);   // the plug was pulled
                Assert.True(table.Tap("Resume"));
                Assert.Equal((before, totals, people), (StateOf(table), table.Match.mGameData.AllGameData.Count, table.People));
            }
        }
        Assert.True(interruptions > 20, interruptions.ToString());
        if (game() is FiveSeatsScene) Assert.True(inOthersTricks > 0);
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void A_window_that_turns_in_the_middle_of_a_trick_takes_the_cards_along(Func<TrickTableScene> game)
    {
        var table = new TrickTable(3, game);
        table.PlayUntil(() => table.Deal.previousRoundData.Count == 2 && table.Deal.m_Round.handCount > 0 && table.Screen.TurnIndicator.Active);
        int seats = table.Seats.Length;
        foreach (var (width, height, places) in ((int, int, IReadOnlyList<SeatPlace>)[])[(1280, 720, SeatPlace.Across(seats)),
            (720, 1280, SeatPlace.Round(seats))])
        {
            table.Turn(width, height);
            table.Wait(1);
            foreach (var seat in table.Deal.m_Round.currentRoundData.playedCards.Keys)
                Assert.InRange(System.Numerics.Vector2.Distance(places[seat].Spot, table.Seats[seat].cardPool.playedCardVisual.Single().CanvasCentre), 0, 1);
            Assert.All(table.Seats[0].cardPool.RevealedCards, card => Assert.InRange(card.CanvasCentre.X, 0, width));
        }
        Assert.True(table.PlayAnyCard());
    }

    [Theory]
    [InlineData(null)]      // tapped
    [InlineData(0.2)]       // dragged, and dropped while the old cards still lie there
    [InlineData(3.0)]       // dragged, and held until they are gone
    public void Who_has_won_a_trick_can_choose_the_next_card_at_once(double? held)
    {
        foreach (var game in (Func<TrickTableScene>[])[static () => new ThreeSeatsScene(), static () => new FiveSeatsScene()])
        {
            var table = new TrickTable(3, game);
            var round = table.Deal.m_Round;
            int seats = table.Seats.Length;
            table.PlayUntil(() => round.handCount == seats && round.lastRoundWinnerIndex == 0 && table.Seats[0].distributedCards.Count > 1);
            var card = table.Seats[0].cardPool.RevealedCards[0];
            if (held is { } seconds) table.Drag(card, seconds);
            else Assert.True(table.Tap(card, new(24, 60)));
            table.Wait(2);
            Assert.Same(card, table.Seats[0].cardPool.playedCardVisual.Single());
        }
    }

    /// <summary>No card is on its way, so that all of them are in the last save.</summary>
    static bool IsAtRest(TrickTable table)
    {
        var deal = table.Deal;
        int held = table.Seats.Sum(seat => seat.distributedCards.Count), open = deal.m_Round.currentRoundData.CardsInOrder.Count();
        return open < table.Seats.Length
            && held + open + deal.previousRoundData.Sum(trick => trick.CardsInOrder.Count()) == table.Seats.Length * deal.Rules.HandSize;
    }

    /// <summary>Bids are made anew until all are there, and the first leader is found when the trick begins.</summary>
    static string StateOf(TrickTable table) =>
        table.Deal.previousRoundData.Count + table.Deal.m_Round.handCount > 0
            ? table.State
            : string.Join(" | ", table.Seats.Select(seat => TrickTable.Text(seat.distributedCards)));

    static bool IsOver(TrickTable table) => table.Match is Showcase.ThreeSeats.Match { IsOver: true } or Showcase.FiveSeats.Match { IsOver: true };
}

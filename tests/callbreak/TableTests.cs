namespace Zolo.CallBreak.Tests;


public sealed class TableTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    bool IsSaved => File.Exists(Path.Combine(folder.Path, "callbreak_sessionData.sav"));

    [Fact]
    public void A_match_can_be_played_by_taps_alone()
    {
        var table = new Table(3);
        table.PlayUntil(() => table.End.status >= 0);
        Assert.Equal(5, table.Match.mGameData.AllGameData.Count);
        Assert.All(table.Match.mGameData.AllGameData, deal => Assert.Equal(4, deal.scoreOfAllPlayers.Count));
        int[] totals = [.. table.Seats.Select(seat => seat.hundredths)];
        Assert.Equal(totals[0] == totals.Max() ? 1 : 0, table.End.status);
        Assert.False(IsSaved);
    }

    [Fact]
    public void The_table_gives_every_trick_to_the_highest_spade_or_else_to_the_highest_card_of_the_suit_led()
    {
        var table = new Table(14);
        List<FENNIK_KIT.RoundData> tricks = [];
        table.PlayUntil(() =>
        {
            if (table.Deal.previousRoundData.Count > tricks.Count) tricks = [.. table.Deal.previousRoundData];
            return tricks.Count == 13;
        });
        Assert.All(tricks, trick =>
        {
            var cards = trick.playedCards.Select(play => (Seat: play.Key, Card: play.Value.Single())).ToList();
            bool isTrumped = cards.Exists(play => play.Card.CardType == FENNIK_KIT.CardType.SPADE);
            var deciding = isTrumped ? FENNIK_KIT.CardType.SPADE : cards[0].Card.CardType;
            Assert.Equal(cards.Where(play => play.Card.CardType == deciding).MaxBy(play => play.Card.Value).Seat, trick.winnerPlayerIndex);
        });
    }

    [Fact]
    public void Left_in_the_middle_of_a_trick_the_match_goes_on_with_the_same_hands_bids_and_seat()
    {
        var table = new Table(4);
        table.PlayUntil(() => table.Match.mGameData.AllGameData.Count == 1 && table.Deal.previousRoundData.Count == 4 && table.Deal.m_Round.handCount == 2);
        var (state, totals) = (table.State, table.Seats.Select(seat => seat.hundredths).ToArray());

        var again = new Table(5);
        Assert.True(again.Tap("Resume"));
        again.Wait(2.3);   // the hands are laid out, and nobody has played yet
        Assert.Equal(state, again.State);
        Assert.Equal(totals, again.Seats.Select(seat => seat.hundredths));
        again.PlayUntil(() => again.Match.mGameData.AllGameData.Count == 2);
    }

    [Fact]
    public void Left_right_after_the_card_that_ends_a_trick_nobody_gets_it_back()
    {
        var table = new Table(4);
        table.PlayUntil(() => table.Deal.previousRoundData.Count == 4 && table.Deal.m_Round.handCount == 4);
        var (hands, won) = (Hands(table), table.Seats.Select(seat => seat.winCount).ToArray());
        Assert.Equal(5, won.Sum());

        var again = new Table(5);
        Assert.True(again.Tap("Resume"));
        again.Wait(2);
        Assert.Equal((hands, 5), (Hands(again), again.Deal.roundCount));
        Assert.Equal(won, again.Seats.Select(seat => seat.winCount));
        again.PlayUntil(() => again.Match.mGameData.AllGameData.Count == 1);
    }

    [Fact]
    public void Left_after_the_last_bid_nobody_bids_again()
    {
        var table = new Table(4);
        table.PlayUntil(() => table.Deal.BidsAreMade);
        var (hands, bids) = (Hands(table), table.Seats.Select(seat => seat.Call).ToArray());
        Assert.All(bids, bid => Assert.InRange(bid, 1, 8));

        var again = new Table(5);
        Assert.True(again.Tap("Resume"));
        again.Wait(2);
        Assert.Equal(hands, Hands(again));
        again.PlayUntil(() => again.Screen.TurnIndicator.Active);
        Assert.Equal(bids, again.Seats.Select(seat => seat.Call));
    }

    static string Hands(Table table) => string.Join(" | ", table.Seats.Select(seat => TrickTable.Text(seat.distributedCards)));

    [Fact]
    public void Between_two_own_cards_the_player_waits_five_seconds()
    {
        var table = new Table(3);
        List<double> waits = [];
        double played = 0;
        bool isAsked = false;
        table.PlayUntil(() =>
        {
            if (!isAsked && table.Screen.TurnIndicator.Active && table.Seats[0].distributedCards.Count < 13) waits.Add(table.Now - played);
            if (isAsked && !table.Screen.TurnIndicator.Active) played = table.Now;
            isAsked = table.Screen.TurnIndicator.Active;
            return table.End.status >= 0;
        });
        Assert.Equal(5 * 12, waits.Count);
        Assert.InRange(waits.Order().ElementAt(waits.Count / 2), 2, 5);
    }

    [Fact]
    public void Left_before_the_first_card_the_match_goes_on_with_the_same_people()
    {
        var table = new Table(11);
        var people = table.People;
        var again = new Table(12);
        Assert.NotEqual(people, again.People);
        Assert.True(again.Tap("Resume"));
        again.Wait(1);
        Assert.Equal(people, again.People);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Thrown_away_while_the_seats_bid_a_deal_begins_anew(bool playerHasBid)
    {
        var table = new Table(13);
        table.Wait(3);
        if (playerHasBid)
        {
            Assert.True(table.Tap("Bid"));
            table.Wait(4);
        }
        table.Deal.gameDismissCallback!();
        table.Wait(2);
        Assert.False(table.Tap("Bid"));   // the new cards are still being dealt
        table.Wait(25);
        Assert.False(table.PlayAnyCard());   // nobody plays while the player has not bid
        Assert.True(table.Tap("Bid"));
        table.PlayUntil(() => table.Deal.m_Round.handCount > 0);
        table.PlayUntil(() => table.Match.mGameData.AllGameData.Count == 2);
    }

    [Fact]
    public void Left_at_the_last_score_board_there_is_no_sixth_deal()
    {
        var table = new Table(6);
        table.PlayUntil(() => table.Match.mGameData.AllGameData.Count == 5);
        int[] totals = [.. table.Seats.Select(seat => seat.hundredths)];

        var again = new Table(7);
        Assert.True(again.Tap("Resume"));
        again.Wait(1);
        Assert.InRange(again.End.status, 0, 1);
        Assert.Equal(totals, again.Seats.Select(seat => seat.hundredths));
        Assert.False(IsSaved);
    }

    [Fact]
    public void The_question_whether_to_resume_comes_back_until_it_is_answered()
    {
        var table = new Table(8);
        table.PlayUntil(() => table.Deal.previousRoundData.Count == 1);
        var again = new Table(9);
        BackButtonPressHandler.HideAllConfirmationPanel();
        again.Wait(0.5);
        Assert.True(again.Tap("New Game"));
        again.Wait(3);
        Assert.Empty(again.Match.mGameData.PreviousRoundData);
        Assert.All(again.Seats, seat => Assert.Equal(13, seat.distributedCards.Count));
    }

    [Fact]
    public void A_watched_table_plays_by_itself_and_closes()
    {
        var table = new Table(10, isTvMatch: true);
        for (int minute = 0; table.IsOpen; minute++)
        {
            Assert.InRange(minute, 0, 60);
            table.Skip(60);
            table.Wait(1);
        }
    }
}

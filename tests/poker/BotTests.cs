namespace Zolo.Poker.Tests;

using PokerCardGame;

/// <summary>What the opponents do when it costs something, counted over many hands.</summary>
public class BotTests
{
    readonly Random random = new(7);
    readonly Dictionary<string, (int Count, int Of)> deeds = [];

    void Count(string deed, bool done)
    {
        var (count, of) = deeds.GetValueOrDefault(deed);
        deeds[deed] = (count + (done ? 1 : 0), of + 1);
    }

    double Part(string deed) => deeds[deed].Count / (double)deeds[deed].Of;

    /// <summary>Plays hands with full stacks against somebody who acts as told; returns what that one has won a hand.</summary>
    double Play(int hands, Func<PokerTable, PokerOptions, PlayerActions> person)
    {
        double won = 0;
        for (int hand = 0; hand < hands; hand++)
        {
            var table = new PokerTable(random);
            for (int passed = hand % 5; passed > 0; passed--) table.StartDealing();   // the button comes to every seat
            foreach (var seat in table.Seats) seat.ReinitializePlayer();
            table.StartDealing();
            while (!table.Round.IsUncontested && table.State != PlayerGameState.SHOWDOWN)
            {
                int current = table.Round.Current;
                if (current < 0)
                {
                    table.MoveToNextState();
                    continue;
                }
                var options = table.Round.ProcessPlayerActions();
                if (current == 0)
                {
                    table.Round.ProcessPlayerAction(person(table, options), 300);
                    continue;
                }
                var seat = table.Seats[current];
                var action = PokerBot.DecisionMaking(options.Letter, seat.Courage, random).Action;
                if (table.Round.ToCall(current) == 0) Assert.NotEqual(PlayerActions.FOLD, action);
                if (table.State == PlayerGameState.FLOP && table.Round.ToCall(current) > 0) Count("folds to a bet on the flop", action == PlayerActions.FOLD);
                if (table.State >= PlayerGameState.FLOP && options.Letter is 'A' or 'B' && table.CardsOnTable.Count > 0)
                    Count(HandEvaluator.Best([.. seat.Cards, .. table.CardsOnTable]).RankName, action == PlayerActions.RAISE);
                table.Round.ProcessPlayerAction(action, action == PlayerActions.RAISE ? PokerBot.RaiseAmount(seat, table.Pot, random) : 0);
            }
            table.PayOut();
            won += table.Seats[0].Chips - PokerPlayer.StartChips;
        }
        return won / hands;
    }

    [Fact]
    public void They_give_up_what_is_nothing_and_press_what_is_made()
    {
        Play(3000, static (table, options) => table.State == PlayerGameState.FLOP
            && options.Letter == 'A' ? PlayerActions.RAISE : options.Actions.Contains(PlayerActions.CHECK) ? PlayerActions.CHECK : PlayerActions.CALL);
        double calling = Play(3000, static (_, options) => options.Actions.Contains(PlayerActions.CHECK)
            ? PlayerActions.CHECK : options.Actions.Contains(PlayerActions.CALL) ? PlayerActions.CALL : PlayerActions.FOLD);
        Assert.InRange(Part("folds to a bet on the flop"), 0.38, 0.48);
        Assert.InRange(Part("Straight"), 0.25, 0.4);
        Assert.InRange(Part("Flush"), 0.42, 0.6);
        Assert.InRange(Part("Full House"), 0.85, 1);
        Assert.InRange(calling, -400, -100);
    }
}

namespace ZOLO_BlackJack;

using System.Globalization;
using Zolo.Engine;

/// <summary>Shows a hand from the deal to its end. A press changes the plain table at once; the pictures follow.</summary>
public sealed class BlackJackPlay(BlackJackUIManager screen, BlackJackPlayerVisual visual,
    BlackJackCardPool dealer, BlackJackCardPool single, BlackJackCardPool[] halves)
{
    readonly BlackJackRound table = visual.Table;

    /// <summary>The hands whose end has been told; a half of a split pair can end long before the other.</summary>
    readonly HashSet<Hand> told = [];

    BlackJackCardPool PoolOf(int hand) => table.Player.IsSplit ? halves[hand] : single;

    static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;
    static void Sound(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    public IEnumerator<Wait> DistributeCardsToPlayers()
    {
        screen.SetNotificatonText("New Game Started");
        single.ShowStake(table.Bet);
        visual.SendChipsToTable(table.Bet, single);
        for (int i = 0; i < 2; i++)
        {
            yield return Wait.Seconds(0.25);
            single.RevealCardFromQueue(table.Player.Hands[0].Cards[i]);
            yield return Wait.Seconds(0.25);
            dealer.RevealCardFromQueue(table.Dealer.Cards[i], isOpen: i == 0);
        }
        yield return Wait.Seconds(0.6);
        dealer.ShowHandValue(Text(Hand.GetSingleCardValue(table.Dealer.Cards[0])));
        yield return Wait.For(GoOn());
    }

    // ---- the player's turn

    /// <returns>what there is to see of it; nothing when it is not open or can't be paid</returns>
    public IEnumerator<Wait>? Press(Moves move)
    {
        if (table.Phase != Phase.Player) return null;
        if (move == Moves.Hit) Sound(Clips?.CLIENT_TURN);
        int playing = table.Playing, staked = table.Player.Staked;
        bool done = move switch { Moves.Hit => table.HitPlayer(), Moves.Stand => table.StandPLayer(),
            Moves.Double => table.DoubleBet(), Moves.Split => table.Split(), _ => table.Insurance() };
        if (done) return Show(move, playing, table.Player.Staked - staked);
        if (move == Moves.Double) screen.SetNotificatonText("Can not increase bet due to shortage of chips");
        if (move == Moves.Split) screen.SetNotificatonText("You don't have enough chips to split");
        screen.ShowMoves(table.Open);
        return null;
    }

    IEnumerator<Wait> Show(Moves move, int playing, int paid)
    {
        screen.ShowMoves(Moves.None);
        World.Current.Input.LeaveOutSecondClick();   // what is open next is another choice
        if (move == Moves.Split) yield return Wait.For(SplitCardPool());
        else if (move == Moves.Insure)
        {
            visual.SendChipsToInsurance(paid);
            screen.SetNotificatonText("Insured");
            yield return Wait.Seconds(0.7);
        }
        else
        {
            var (pool, hand) = (PoolOf(playing), table.Player.Hands[playing]);
            if (paid > 0)
            {
                pool.ShowStake(hand.Stake);
                visual.SendChipsToTable(paid, pool);
            }
            if (pool.Count < hand.Cards.Count)
            {
                pool.RevealCardFromQueue(hand.Cards[^1]);
                yield return Wait.Seconds(0.35);
            }
        }
        yield return Wait.For(GoOn(playing));
    }

    /// <summary>The pair parts, and each half gets its second card.</summary>
    IEnumerator<Wait> SplitCardPool()
    {
        single.HideHandValue();
        single.ShowStake(0);
        visual.ClearTable();
        single.MoveCardTo(halves[1]);
        single.MoveCardTo(halves[0]);
        foreach (var half in halves) half.ShowStake(table.Bet);
        visual.SendChipsToTable(table.Bet, halves[1]);
        yield return Wait.Seconds(0.35);
        for (int i = 0; i < 2; i++)
        {
            halves[i].RevealCardFromQueue(table.Player.Hands[i].Cards[1]);
            yield return Wait.Seconds(0.3);
        }
    }

    /// <summary>Shows how it stands now, and who is next.</summary>
    /// <param name="played">the hand that was played last</param>
    IEnumerator<Wait> GoOn(int played = 0)
    {
        ShowHands();
        yield return Wait.For(TellEnded());
        if (table.Phase == Phase.Player)
        {
            screen.SetNotificatonText(table.Playing > played ? "Start Playing For Right Split" : "Player Action");
            screen.ShowMoves(table.Open);
        }
        else if (table.Phase == Phase.Dealer) yield return Wait.For(DealerHand());
    }

    void ShowHands()
    {
        for (int i = 0; i < table.Player.Hands.Count; i++)
        {
            var hand = table.Player.Hands[i];
            bool isPlay = table.Phase == Phase.Player;
            string text = hand.Alternate > 0 ? $"{hand.Value}/{hand.Alternate}" : Text(hand.Value);
            PoolOf(i).ShowHandValue(text, hand.Result, isPlay && table.Playing != i, isPlay && table.Player.IsSplit ? i == 0 ? "Left" : "Right" : "");
        }
        CountUntold();
        visual.ShowChips();
    }

    void CountUntold() => visual.Untold = table.Player.Hands.Where(hand => !told.Contains(hand)).Sum(static hand => hand.Payout);

    // ---- the dealer's turn

    IEnumerator<Wait> DealerHand()
    {
        if (table.Player.IsSplit) screen.SetNotificatonText("Player Action Done. Dealer Turn");
        dealer.Open();
        yield return Wait.Seconds(0.5);
        if (!table.Dealer.IsDealt21) visual.TakeInsurance(dealer);
        while (table.Phase == Phase.Dealer)
        {
            dealer.ShowHandValue(Text(table.Dealer.Value));
            table.StartDealerHand();
            if (dealer.Count >= table.Dealer.Cards.Count) continue;
            yield return Wait.Seconds(0.3);
            dealer.RevealCardFromQueue(table.Dealer.Cards[^1]);
            yield return Wait.Seconds(0.5);
        }
        dealer.ShowHandValue(Text(table.Dealer.Value));
        if (table.HasInsurancePaid)
        {
            screen.SetNotificatonText("The insurance pays");
            visual.GetChipsToPlayerFromInsurance(2 * table.Player.Insured);
            yield return Wait.Seconds(1.5);
        }
        ShowHands();
        dealer.ShowHandValue(Text(table.Dealer.Value), DealersResult());
        yield return Wait.For(TellEnded());
    }

    /// <summary>The other way round than the player's; two halves that ended apart leave it open.</summary>
    Result DealersResult() => table.Dealer.IsBust ? Result.Lost : table.Player.Hands.Select(static hand => hand.Result).Distinct().ToArray() switch
    {
        [Result.Won] => Result.Lost,
        [Result.Lost] => Result.Won,
        _ => Result.Open,
    };

    /// <summary>While another half is still played it is told shortly; at the end there is time to compare the cards.</summary>
    IEnumerator<Wait> TellEnded()
    {
        for (int i = 0; i < table.Player.Hands.Count; i++)
        {
            var hand = table.Player.Hands[i];
            if (hand.Result == Result.Open || !told.Add(hand)) continue;
            CountUntold();
            bool isCompared = table.Phase == Phase.Over && !hand.IsBust;
            if (IsWonBySix(hand))
            {
                screen.SetNotificatonText("Six cards win");
                yield return Wait.Seconds(1.2);
            }
            screen.SetNotificatonText(WordsFor(hand, table.Dealer, isCompared));
            Sound(hand.Result != Result.Lost ? Clips?.MATCH_WIN : isCompared && table.Dealer.IsDealt21 ? Clips?.TRUMP_BREAK : Clips?.LOSE_MATCH);
            if (hand.Result == Result.Won) visual.ShowHideWinningObject(true);
            if (hand.Payout > 0) visual.GetCoinsToPlayer(hand.Payout, PoolOf(i));
            else visual.ShowChips();
            yield return Wait.Seconds(table.Phase == Phase.Over ? 1.4 : 0.7);
        }
    }

    /// <summary>The values alone would not explain it.</summary>
    bool IsWonBySix(Hand hand) =>
        hand.Result == Result.Won
            ? hand.Cards.Count >= Hand.Full && hand.Value < Hand.Best
            : hand is { Result: Result.Lost, IsBust: false } && hand.Value > table.Dealer.Value;

    /// <summary>How the house names the end of a hand.</summary>
    static string WordsFor(Hand hand, Hand dealer, bool isCompared) => hand.Result switch
    {
        Result.Pushed => "Pushing Chips",
        Result.Won when hand.IsDealt21 => "Player Wins with BlackJack",
        Result.Won => isCompared && dealer.IsBust ? "Dealer Busted. Player Wins" : "Player Wins",
        _ when hand.IsBust => "Player Busted. Dealer Wins",
        _ when dealer.IsDealt21 => "Dealer Won with BlackJack",
        _ => dealer.Value == Hand.Best ? "Dealer Won" : "Dealer Wins",
    };

    public void TakeAwayCards()
    {
        Sound(Clips?.CARD_DEAL);
        foreach (var pool in (BlackJackCardPool[])[single, .. halves, dealer]) pool.TakeAwayPlayerCards();
        visual.ClearTable();
        told.Clear();
    }
}

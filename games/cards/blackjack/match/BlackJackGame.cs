namespace Zolo.BlackJack;

using Zolo.CardPack;
using FENNIK_KIT;
using NineCardGame;
using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Shows what happens at the plain table. A press changes that table at once; the pictures follow.</summary>
public sealed class BlackJackGame : Component
{
    const string bjChipsString = "bjchips";

    static readonly FilmReward refill = new("Sorry, ad not available now. Try Later!", IsGenerous: false);

    // While something is on its way no button is there to be pressed.
    bool isBusy;
    bool isInsured;

    /// <summary>The hands whose end has been told; a half of a split pair can end long before the other.</summary>
    readonly HashSet<Hand> told = [];

    public required BlackJackUIManager Screen { get; init; }
    public required HandView Dealer { get; init; }
    /// <summary>A single hand, and the two of a split pair.</summary>
    public required HandView Single { get; init; }
    public required HandView[] Halves { get; init; }
    public required Figure Pot { get; init; }
    public required Counter Balance { get; init; }
    public required Node PlayerFace { get; init; }
    public required AvatarUI DealerSeat { get; init; }
    public required FlyingChips Chips { get; init; }

    public Table Table { get; private set; } = null!;

    HandView ViewOf(int hand) => Table.IsSplit ? Halves[hand] : Single;

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        var cards = Pack.Build<NineCard>();
        Util.Shuffle(cards, World.Random);
        int chips = Preferences.GetInt(bjChipsString, -1);
        if (chips < 0 && !Preferences.Has(bjChipsString)) SetPlayerChips(chips = Table.Refill);
        Table = new(cards, chips, World.Random) { ChipsChanged = SetPlayerChips };
        Balance.CountTo(Table.Chips, 0);
        DealerSeat.SetName("Dealer");
        Screen.Deal = () => Try(Table.Deal, () => Run(DistributeCards()));
        Screen.Change = step => Try(step > 0 ? Table.Raise : Table.Lower, static () => { });
        Screen.Pressed = Press;
        OpenBets();
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    /// <summary>What is on the device is always what stands on the screen.</summary>
    static void SetPlayerChips(int chips)
    {
        Preferences.SetInt(bjChipsString, chips);
        Preferences.SaveAside();
    }

    static void Sound(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
    static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;

    void Try(Func<bool> move, Action then)
    {
        Sound(Clips?.BUTTON_CLICK);
        if (isBusy || !move()) return;
        Screen.SetBetText(Table.Bet);
        then();
    }

    void ShowChips()
    {
        Balance.CountTo(Table.Chips, 0.4);
        Pot.Active = Table.Pot > 0;
        if (Table.Pot > 0) Pot.Show(Table.Pot, 0.3);
    }

    /// <summary>Chips for so much fly to a hand.</summary>
    void Pay(int amount, Node to)
    {
        Chips.Bet(amount, PlayerFace.CanvasCentre, to);
        ShowChips();
    }

    // ---- betting

    void OpenBets()
    {
        isBusy = false;
        if (Table.NeedsRefill)
        {
            Screen.Refill.Open();
            return;
        }
        Screen.SetBetText(Table.Bet);
        Screen.ActiveInactiveBetPanel(true);
    }

    public void ShowRefillAd() => refill.Earn(() =>
    {
        if (!Table.TakeRefill()) return;
        Screen.Refill.Close();
        ShowChips();
        OpenBets();
    });

    IEnumerator<Wait> DistributeCards()
    {
        isBusy = true;
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        Screen.ActiveInactiveBetPanel(false);
        Screen.SetNotificatonText("New Game Started");
        Single.ShowStake(Table.Bet);
        Pay(Table.Bet, Single.StakePlace);
        var hand = Table.Hands[0];
        for (int i = 0; i < 2; i++)
        {
            yield return Wait.Seconds(0.25);
            Single.Add(hand.Cards[i]);
            yield return Wait.Seconds(0.25);
            Dealer.Add(Table.Dealer.Cards[i], isOpen: i == 0);
        }
        yield return Wait.Seconds(0.6);
        Dealer.ShowValue(Text(Hand.PointsOf(Table.Dealer.Cards[0])));
        yield return Wait.For(GoOn());
    }

    // ---- the player's turn

    void Press(Moves move)
    {
        if (isBusy || Table.Phase != Phase.Player) return;
        Sound(move == Moves.Hit ? Clips?.CLIENT_TURN : Clips?.BUTTON_CLICK);
        int playing = Table.Playing, staked = Table.Staked;
        bool done = move switch { Moves.Hit => Table.Hit(), Moves.Stand => Table.Stand(), Moves.Double => Table.Double(), Moves.Split => Table.Split(), _ => Table.Insure() };
        if (!done && move == Moves.Double) Screen.SetNotificatonText("Can not increase bet due to shortage of chips");
        if (!done && move == Moves.Split) Screen.SetNotificatonText("You dont have enough chips to split");
        if (!done)
        {
            Screen.ShowMoves(Table.Open);
            return;
        }
        Run(Show(move, playing, Table.Staked - staked));
    }

    IEnumerator<Wait> Show(Moves move, int playing, int paid)
    {
        isBusy = true;
        Screen.ShowMoves(Moves.None);
        if (move == Moves.Split) yield return Wait.For(ShowSplit());
        else if (move == Moves.Insure)
        {
            isInsured = true;
            Chips.Bet(paid, PlayerFace.CanvasCentre, Pot);
            ShowChips();
            Screen.SetNotificatonText("Insured");
        }
        else
        {
            var (view, hand) = (ViewOf(playing), Table.Hands[playing]);
            if (paid > 0)
            {
                view.ShowStake(hand.Stake);
                Pay(paid, view.StakePlace);
            }
            if (view.Count < hand.Cards.Count)
            {
                view.Add(hand.Cards[^1]);
                yield return Wait.Seconds(0.35);
            }
        }
        yield return Wait.For(GoOn(playing));
    }

    /// <summary>The pair parts, and each half gets its second card.</summary>
    IEnumerator<Wait> ShowSplit()
    {
        Single.ShowValue(null);
        Single.ShowStake(0);
        ClearChips();
        Halves[1].Take(Single);
        Halves[0].Take(Single);
        foreach (var half in Halves) half.ShowStake(Table.Bet);
        Pay(Table.Bet, Halves[1].StakePlace);
        yield return Wait.Seconds(0.35);
        for (int i = 0; i < 2; i++)
        {
            Halves[i].Add(Table.Hands[i].Cards[1]);
            yield return Wait.Seconds(0.3);
        }
    }

    /// <summary>Shows how it stands now, and who is next.</summary>
    /// <param name="played">the hand that was played last</param>
    IEnumerator<Wait> GoOn(int played = 0)
    {
        ShowHands();
        yield return Wait.For(TellEnded(0.7));
        if (Table.Phase == Phase.Player)
        {
            Screen.SetNotificatonText(Table.Playing > played ? "Start Playing For Right Split" : "Player Action");
            Screen.ShowMoves(Table.Open);
            isBusy = false;
            yield break;
        }
        if (Table.Phase == Phase.Dealer) yield return Wait.For(DealerTurn());
        yield return Wait.For(EndHand());
    }

    void ShowHands()
    {
        for (int i = 0; i < Table.Hands.Count; i++)
        {
            var hand = Table.Hands[i];
            var view = ViewOf(i);
            view.ShowValue(hand.Alternate > 0 ? $"{hand.Value}/{hand.Alternate}" : Text(hand.Value), hand.Result);
            bool isPlaying = Table.Phase != Phase.Player || Table.Playing == i;
            view.ShowTurn(isPlaying, Table.IsSplit && Table.Phase == Phase.Player ? i == 0 ? "Left" : "Right" : null);
        }
        ShowChips();
    }

    static string Text(int number) => number.ToString(System.Globalization.CultureInfo.InvariantCulture);

    // ---- the dealer's turn

    IEnumerator<Wait> DealerTurn()
    {
        if (Table.IsSplit) Screen.SetNotificatonText("Player Action Done. Dealer Turn");
        Dealer.Open();
        yield return Wait.Seconds(0.5);
        while (Table.Phase == Phase.Dealer)
        {
            Dealer.ShowValue(Text(Table.Dealer.Value));
            Table.PlayDealer();
            if (Dealer.Count >= Table.Dealer.Cards.Count) continue;
            yield return Wait.Seconds(0.3);
            Dealer.Add(Table.Dealer.Cards[^1]);
            yield return Wait.Seconds(0.5);
        }
        Dealer.ShowValue(Text(Table.Dealer.Value), Table.Dealer.IsBust ? Result.Lost : Result.Open);
        ShowHands();
        yield return Wait.For(TellEnded(1));
    }

    IEnumerator<Wait> TellEnded(double seconds)
    {
        foreach (var hand in Table.Hands) if (hand.Result != Result.Open && told.Add(hand)) yield return Wait.For(Tell(hand, seconds));
    }

    IEnumerator<Wait> Tell(Hand hand, double seconds)
    {
        Screen.SetNotificatonText(WordsFor(hand, Table.Dealer, Table.Phase == Phase.Over && Dealer.Count > 0));
        Sound(hand.Result == Result.Lost ? Clips?.LOSE_MATCH : Clips?.MATCH_WIN);
        if (hand.Result is Result.Won or Result.Pushed)
            foreach (int worth in Zolo.CardKit.Chips.Of(hand.Result == Result.Won ? 2 * hand.Stake : hand.Stake)) Chips.Give(worth, ViewOf(Table.Hands.ToList().IndexOf(hand)).StakePlace.CanvasCentre, PlayerFace.CanvasCentre, 0.6);
        ShowChips();
        yield return Wait.Seconds(seconds);
    }

    /// <summary>How the house names the end of a hand.</summary>
    public static string WordsFor(Hand hand, Hand dealer, bool isCompared) => hand.Result switch
    {
        Result.Pushed => "Pushing Chips",
        Result.Won when hand.IsDealt21 => "Player Wins with BlackJack",
        Result.Won => isCompared && dealer.IsBust ? "Dealer Busted. Player Wins" : "Player Wins",
        _ when hand.IsBust => "Player busted. Dealer Wins",
        _ when dealer.IsDealt21 => "Dealer Won with blackJack",
        _ => dealer.Value == Hand.Best ? "Dealer Won" : "Dealer Wins",
    };

    void ClearChips()
    {
        foreach (var chip in Chips.Lying.ToArray()) FlyingChips.Free(chip);
    }

    // ---- the end

    IEnumerator<Wait> EndHand()
    {
        if (isInsured && Table.Dealer.IsDealt21) Screen.SetNotificatonText("The insurance pays");
        isInsured = false;
        SystemAnalyticsHandler.OnGameComplete(Table.HasWon ? 1 : -1, GameModes.GMODE_1P, -1);
        yield return Wait.Seconds(0.6);
        ClearChips();
        foreach (var view in (HandView[])[Single, .. Halves, Dealer]) view.TakeAway();
        Table.Clear();
        told.Clear();
        ShowChips();
        yield return Wait.Seconds(0.4);
        OpenBets();
    }
}

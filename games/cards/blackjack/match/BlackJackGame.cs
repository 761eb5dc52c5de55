namespace ZOLO_BlackJack;

using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Hand after hand at one table: the bet, the deal, the play, and the next bet.</summary>
public sealed class BlackJackGame(BlackJackUIManager screen, BlackJackPlayerVisual visual, BlackJackPlay play) : Component, IMatchInPlay
{
    static readonly FilmReward refill = new("Sorry, ad not available now. Try Later!", IsGenerous: false);

    // While something is on its way no button is there to be pressed.
    bool isBusy;

    public BlackJackRound Table => visual.Table;

    /// <summary>Between the hands nothing is at stake.</summary>
    public bool IsMatchRunning => Table.Phase != Phase.Betting;

    public string? Loss => Table.Phase is Phase.Player or Phase.Dealer ? "Your bet will be lost." : null;

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);   // whoever sits down counts, and then every hand
        visual.ShowChips(0);
        screen.Deal = () => Try(Table.Deal, () => Run(PlayHand()));
        screen.Change = step => Try(step > 0 ? Table.IncreaseBet : Table.DecreaseBet, static () => { });
        screen.Pressed = move =>
        {
            if (isBusy || play.Press(move) is not { } shown) return;
            Run(Show(shown));
        };
        OpenBets();
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    void Try(Func<bool> move, Action then)
    {
        if (isBusy || !move()) return;
        ShowBet();
        then();
    }

    void ShowBet()
    {
        screen.SetBetText(Table.Bet);
        (screen.Less.Enabled, screen.More.Enabled) = (Table.MayBet(Table.Bet - BlackJackRound.Step), Table.MayBet(Table.Bet + BlackJackRound.Step));
    }

    void OpenBets()
    {
        isBusy = false;
        if (Table.NeedsRefill)
        {
            screen.Refill.Open();
            return;
        }
        ShowBet();
        screen.ActiveInactiveBetPanel(true);
    }

    public void ShowRefillAd() => refill.Earn(() =>
    {
        if (!Table.TakeRefill()) return;
        screen.Refill.Close();
        visual.ShowChips();
        OpenBets();
    });

    IEnumerator<Wait> PlayHand()
    {
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        screen.ActiveInactiveBetPanel(false);
        return Show(play.DistributeCardsToPlayers());
    }

    /// <summary>Shows a step of the hand. When it was the last one the table is cleared for the next bet.</summary>
    IEnumerator<Wait> Show(IEnumerator<Wait> step)
    {
        isBusy = true;
        yield return Wait.For(step);
        isBusy = false;
        if (Table.Phase != Phase.Over) yield break;
        isBusy = true;
        SystemAnalyticsHandler.OnGameComplete(Table.HasWon ? 1 : -1, GameModes.GMODE_1P, -1);
        yield return Wait.Seconds(0.6);
        play.TakeAwayCards();
        Table.ReinitializeRound();
        visual.ShowChips();
        yield return Wait.Seconds(0.4);
        OpenBets();
    }
}

namespace NineCardGame;

using Zolo.Arrange;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The table of Nine Card: three seats, hands that play themselves unless the player wants to, a result after three rounds.</summary>
public sealed class NineCardUiManager : ArrangeUiManager
{
    readonly Ticker autoDealTicker = new();

    public static NineCardUiManager? instance => World.Published<NineCardUiManager>();

    public required PushButton DealBtn { get; init; }
    public required ToggleSwitch autoDealToggle { get; init; }
    public required Label AutoDealText { get; init; }
    public required NineCardBulbController Bulbs { get; init; }

    /// <summary>The deal has a winner; the action leads to the next one.</summary>
    public event Action<int, Action>? OnWin;
    /// <summary>Nobody has won two rounds.</summary>
    public event Action<Action>? OnDraw;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        base.Start();
        autoDealToggle.Changed = OnAutoDealToggle;
        OnAutoDealToggle(autoDealToggle.IsOn);
    }

    protected override void Update() => autoDealTicker.Run(World.Delta);

    // ---- the player's rounds

    public override bool IsAutoDealOn => autoDealToggle.IsOn;

    void OnAutoDealToggle(bool on)
    {
        AutoDealText.Opacity = on ? 1 : 0.4f;
        if (on && DealBtn.IsActive) DealBtn.Click();
    }

    void ShowAutoDeal(bool shown) => autoDealToggle.Active = AutoDealText.Active = shown;

    protected override void HideAllButton()
    {
        base.HideAllButton();
        ShowAutoDeal(true);
    }

    public override void AskNextSet(Action play, double delay)
    {
        autoDealTicker.Reset();
        DealBtn.Active = !IsAutoDealOn;
        if (IsAutoDealOn)
        {
            autoDealTicker.SetFrequency(delay);
            autoDealTicker.QueAction(play);
            autoDealTicker.Start();
            return;
        }
        DealBtn.PopIn();
        DealBtn.Clicked = () =>
        {
            DealBtn.Active = false;
            play();
        };
    }

    public override void ShowWinnerOfCurrentRound(int winner, double delay, Action callback)
    {
        base.ShowWinnerOfCurrentRound(winner, delay, callback);
        After(delay + ArrangePool.Collecting, () => Bulbs.UpdateBulb(winner));
    }

    // ---- the end of a deal

    /// <summary>By everybody in the last deal.</summary>
    public IReadOnlyDictionary<int, int> RoundsWon { get; private set; } = new Dictionary<int, int>();

    /// <param name="scoreCard">everybody's rounds won</param>
    public void EndCurrentGame(Dictionary<int, int> scoreCard, Action callback)
    {
        RoundsWon = scoreCard;
        int winner = scoreCard.Where(static seat => seat.Value >= 2).Select(static seat => seat.Key).FirstOrDefault(-1);
        ShowAutoDeal(false);
        RemoveSavedCardArrangement();
        After(SCOREBOARD_SHOW_DELAY, () =>
        {
            if (winner < 0) OnDraw?.Invoke(callback);
            else OnWin?.Invoke(winner, callback);
        });
    }

    /// <summary>Where the seats are, for chips that fly there.</summary>
    public List<System.Numerics.Vector2> GetPlayerPosListInUI() => [.. AvatarPos.Select(static seat => seat.CanvasCentre)];
}

namespace TeenPattie;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.TeenPatti;
using ZoloKit.Analytics;

/// <summary>Gifts between the seats, which cost the player chips here, and tips for the dealer.</summary>
public sealed class TeenPattieGiftManager : GiftManager
{
    sealed class State { public int Times = 1; }

    static readonly string[] DealerExpressionList =
    [
        "You are AWESOME!!!",
        "Oh My My !!!",
        "Best Of Luck !!!",
        "Oh!! Dear Thank You!!!",
        "Ahh! You are my INSPIRATION",
        "Believe in yourself, Try BIG!",
        "Luck Comes from HARD-WORK!",
        "God Bless You!",
        "You are soo KIND!",
    ];

    TeenPattieUIManager uiManager = null!;
    bool takesTips, givingThanks;

    public static new TeenPattieGiftManager? Instance => World.Published<TeenPattieGiftManager>();
    public static int TIMES { get => World.Own<State>().Times; set => World.Own<State>().Times = value; }

    public required DealerView Dealer { get; init; }
    /// <summary>The player's chips, beside what the gifts cost.</summary>
    public Figure Purse { get; } = new Figure("Chips for gifts", new Plate { Radius = 24 }, new Image("table/chips/coin-1").Sized(28, 28), 48, 22)
        .Pivoted(0, 0.5f);

    public int _emojiAmount { get; init; } = 300;
    public int _tipAmount { get; init; } = 500;

    protected override void Awake()
    {
        Publish();
        BuildPanel();
        // Over the felt: a hand's controls stay free.
        Panel.Anchored(0, 0).At(360, 522).Wide(640, 318);
        Panel.Add(Purse);
        Purse.At(16, 0);
        uiManager = this.FindNamed<TeenPattieUIManager>("UIManager");
    }

    protected override void Start()
    {
        SetEmojiAmount(_emojiAmount);
        EnableGiftEmoji();
        AddListeners(() => uiManager.UpdatePlayerAmountOnGift(_emojiAmount));
        TipBtnAddListener();
        Dealer.Tip.Text = $"Tip {_tipAmount}";
    }

    protected override void MoveIn() => Panel.PopIn();

    protected override Tween MoveOut() => Panel.FadeTo(0, 0.15);

    /// <summary>Tips are taken during a hand, one at a time.</summary>
    public void TipButtonState(bool _state)
    {
        takesTips = _state;
        Dealer.Tip.Enabled = takesTips && !givingThanks;
    }

    public void TipBtnAddListener() => Dealer.Tip.Clicked = () =>
    {
        GameAnalytics.LogEvents(AnalyticsEventsCounter.BTN_PRESS, "teenpatti_tips", "-1");
        if (!uiManager.UpdatePlayerAmountOnGift(_tipAmount)) return;
        givingThanks = true;
        TipButtonState(takesTips);
        uiManager.Seats[0].Chips.StartTipAmountAni(Dealer.Face);
        Dealer.Say(DealerExpressionList[World.Random.Next(DealerExpressionList.Length)], 2);
        After(0.5, StartTipLoad);
    };

    /// <summary>The dealer's thanks fly to the player.</summary>
    void StartTipLoad()
    {
        var thanks = Dealer.Thanks;
        thanks.Position = Layout.Of(thanks).Dealer;
        thanks.Scale = System.Numerics.Vector2.One;
        thanks.Active = true;
        thanks.ScaleTo(3, 0.5).Ease(Ease.OutQuad);
        thanks.MoveTo(() => Layout.Of(thanks).Dealer, 0.5);   // waits there, also in a window that turns
        thanks.MoveTo(() => Layout.Of(thanks).Face[0], 0.5).Ease(Ease.InOutQuad).After(0.5).Then(() =>
        {
            thanks.Active = false;
            givingThanks = false;
            TipButtonState(takesTips);
        });
    }
}

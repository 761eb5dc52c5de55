namespace ZOLO_BlackJack;

using System.Numerics;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>One hand on the felt with its value and its stake. The whole hand shrinks when it gets too wide.</summary>
public sealed class BlackJackCardPool : Node
{
    public const float CardWidth = 150;

    const float ratio = 1.4f, flight = 0.3f;

    readonly List<CardVisual> views = [];
    readonly ValueBubble value;
    readonly Figure? stake;
    readonly float step, widest;
    readonly bool isDealers;

    /// <summary>A raised stake grows to the right: its chips lie there already.</summary>
    float stakeGrown;

    /// <param name="step">from card to card, as a part of a card</param>
    /// <param name="widest">the whole hand, in cards</param>
    public BlackJackCardPool(string name, float step, float widest, bool isDealers = false) : base(name)
    {
        (this.step, this.widest, this.isDealers) = (step, widest, isDealers);
        value = Add(new ValueBubble(pointsLeft: isDealers)).Hidden();
        BetPosition = this;
        if (isDealers) return;
        var chip = new Node("Chips").Sized(56, 44);   // those that fly in are larger
        var lowest = chip.Add(new Image("table/chips/chip-100")).Sized(44, 44).At(28, 22);
        BetPosition = chip.Add(new Node("Heap")).Sized(14, 24).At(28, 22);
        stake = Add(new Figure("Stake", new Inset { Radius = 22, Depth = 0.5f }, chip, 44, 28) { Chip = lowest }).Hidden();
    }

    /// <summary>Where cards come from and go to: beyond the dealer's right hand.</summary>
    Vector2 Pack => Scene!.Root.IsWide ? new(1010, 70) : new(650, 90);

    public int Count => views.Count;

    /// <summary>Where chips for this hand lie.</summary>
    public Node BetPosition { get; }

    // ---- cards

    /// <summary>Another card comes from the pack.</summary>
    public void RevealCardFromQueue(ICard card, bool isOpen = true)
    {
        var view = CardBuilder.instance!.BuildCard(card, this);
        view.TakesInput = false;
        view.Flip(0);
        view.CanvasPosition = Pack;
        view.Scale = new(0.3f);
        views.Add(view);
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_DEAL);
        if (isOpen) view.After(flight * 0.6, () => view.Flip(0.2f));
        Lay(flight);
    }

    /// <summary>The last card goes over to another hand.</summary>
    public void MoveCardTo(BlackJackCardPool other)
    {
        var view = views[^1];
        views.RemoveAt(views.Count - 1);
        view.MoveUnder(other);
        other.views.Add(view);
        Lay(flight);
        other.Lay(flight);
    }

    /// <summary>Turns the covered card up.</summary>
    public void Open()
    {
        foreach (var view in views) if (view.Flipped) view.Flip(0.25f);
    }

    protected override void Resized()
    {
        if (views is null) return;
        foreach (var view in views) view.FinishMotion();
        Lay(0);
    }

    float Step => step * Width;

    /// <summary>How much smaller the cards of a long hand are.</summary>
    float Shrink => Math.Min(1, widest * Width / (Width + Step * Math.Max(0, views.Count - 1)));

    void Lay(double seconds)
    {
        float shrink = Shrink, scale = Width / CardWidth * shrink;
        for (int i = 0; i < views.Count; i++)
        {
            var place = new Vector2(Width / 2 + (i - (views.Count - 1) / 2f) * Step * shrink, Height - ratio * Width * shrink / 2);
            views[i].ToFront();
            views[i].SetCardStyle(views.Count > 2 ? CardStyle.SIMPLE : CardStyle.DETAILED);
            views[i].MoveTo(place, seconds).Ease(Ease.OutCubic);
            views[i].ScaleTo(scale, seconds);
        }
        PlaceValue();
        PlaceStake();
    }

    void PlaceStake() => stake?.At(Width / 2 + stakeGrown / 2, Height + 38);

    /// <summary>The dealer's stands beside the cards, the player's above them.</summary>
    void PlaceValue()
    {
        float wide = (Width + Step * Math.Max(0, views.Count - 1)) * Shrink;
        value.Position = isDealers ? new(Width / 2 + wide / 2 + 24 + value.Width / 2, Height / 2) : new(Width / 2, Height - ratio * Width * Shrink - 46);
        value.ToFront();
    }

    /// <summary>All cards leave the table.</summary>
    public void TakeAwayPlayerCards()
    {
        HideHandValue();
        ShowStake(0);
        foreach (var view in views)
        {
            view.SetDisabled(false);
            view.Glow = null;
            if (!view.Flipped) view.Flip(0.2f);
            view.MoveOnCanvas(() => Pack, 0.35).Ease(Ease.InQuad);
            view.ScaleTo(0.2f, 0.35).Then(view.Destroy);
        }
        views.Clear();
    }

    // ---- what is told of it

    /// <param name="result">colours the value once it is decided</param>
    /// <param name="isWaiting">another hand is being played</param>
    /// <param name="name">of one half of a split pair</param>
    public void ShowHandValue(string text, Result result = Result.Open, bool isWaiting = false, string name = "")
    {
        bool isNew = !value.Active;
        value.Active = true;
        value.SetHandValueText(text, name);
        value.ChangeHandValueColor(result, isWaiting);
        PlaceValue();
        if (isNew) value.PopIn();
        ShowSplitmarker(isHalf: name.Length > 0, isWaiting);
    }

    /// <summary>Of a split pair the half that is played glows; the other one waits in the shade.</summary>
    void ShowSplitmarker(bool isHalf, bool isWaiting)
    {
        foreach (var view in views)
        {
            view.SetDisabled(isWaiting);
            view.Glow = isHalf && !isWaiting ? "playable" : null;
        }
    }

    public void HideHandValue() => value.Active = false;

    public void ShowStake(int amount)
    {
        if (stake is null) return;
        float before = stake.Active ? stake.Width - stakeGrown : 0;
        stake.Active = amount > 0;
        if (amount == 0) return;
        stake.Show(amount);
        stakeGrown = before > 0 ? stake.Width - before : 0;
        PlaceStake();
    }
}

namespace Zolo.BlackJack;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>One hand on the felt with its value beside it. The whole hand shrinks when it gets too wide.</summary>
public sealed class HandView : Node
{
    public const float CardWidth = 150;

    const float cardHeight = 1.4f * CardWidth, flight = 0.3f;

    Vector2 Pack => Scene!.Root.IsWide ? new(960, 90) : new(650, 90);

    readonly List<CardVisual> views = [];
    readonly Image value = new("blackjack/value-neutral", "Value");
    readonly Label number = new("", 28, 700, Palette.Plum), side = new("", 22, 700, Palette.Ivory);
    readonly Figure? stake;
    readonly float step, widest;

    /// <param name="width">of a card</param>
    /// <param name="widest">of the whole hand</param>
    public HandView(string name, float width, float step, float widest, bool hasStake) : base(name)
    {
        (this.step, this.widest) = (step, widest);
        Size = new(width, width * 1.4f);
        Add(value).Sized(152, 64).Hidden();
        Add(number);
        Add(side);
        var chip = new Node("Chips").Sized(56, 44);   // those that fly in are larger
        chip.Add(new Image("table/chips/chip-100")).Sized(44, 44).At(28, 22);
        StakePlace = hasStake ? chip.Add(new Node("Heap")).Sized(14, 24).At(28, 22) : this;
        if (hasStake) stake = Add(new Figure("Stake", new Inset { Radius = 22, Depth = 0.5f }, chip, 44, 28)).Hidden();
        ShowValue(null);
    }

    public int Count => views.Count;

    /// <summary>Where chips for this hand lie.</summary>
    public Node StakePlace { get; }

    /// <summary>Another card comes from the pack.</summary>
    public void Add(ICard card, bool isOpen = true)
    {
        var view = CardBuilder.instance!.BuildCard(card, this);
        view.TakesInput = false;
        view.Flip(0);
        view.CanvasPosition = Pack;
        view.Scale = new(0.3f);
        views.Add(view);
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_DEAL);
        if (isOpen) view.After(flight * 0.6, () => view.Flip(0.2f));
        Lay();
    }

    /// <summary>Takes a card over from another hand.</summary>
    public void Take(HandView other)
    {
        var view = other.views[^1];
        other.views.RemoveAt(other.views.Count - 1);
        view.MoveUnder(this);
        views.Add(view);
        other.Lay();
        Lay();
    }

    /// <summary>Turns the covered card up.</summary>
    public void Open()
    {
        foreach (var view in views) if (view.Flipped) view.Flip(0.25f);
    }

    void Lay()
    {
        float scale = Width / CardWidth, wide = Width + step * (views.Count - 1), shrink = Math.Min(1, widest / wide);
        for (int i = 0; i < views.Count; i++)
        {
            float x = Width / 2 + (i - (views.Count - 1) / 2f) * step * shrink, y = Height - cardHeight * scale * shrink / 2;
            views[i].ToFront();
            views[i].SetCardStyle(views.Count > 2 ? CardStyle.SIMPLE : CardStyle.DETAILED);
            views[i].MoveTo(new Vector2(x, y), flight).Ease(Ease.OutCubic);
            views[i].ScaleTo(scale * shrink, flight);
        }
        PlaceValue();
    }

    void PlaceValue()
    {
        float wide = Math.Min(widest, Width + step * Math.Max(0, views.Count - 1));
        // The dealer's stands beside the cards, the player's above them.
        value.At(stake is null ? Width / 2 + wide / 2 + 88 : Width / 2 + 10, stake is null ? Height / 2 : -44);
        number.At(value.Position + new Vector2(4, -2));
        side.At(value.Position + new Vector2(0, -46));
    }

    /// <param name="result">colours the value once it is decided</param>
    public void ShowValue(string? text, Result result = Result.Open)
    {
        value.Active = number.Active = text is not null;
        number.Text = text ?? "";
        value.Art = Pictures.Get("blackjack/value-" + result switch { Result.Won => "win", Result.Lost => "bust", _ => "neutral" });
        number.Colour = result is Result.Won or Result.Lost ? SKColors.White : Palette.Plum;
        PlaceValue();
        value.ToFront();
        number.ToFront();
    }

    public void ShowStake(int amount)
    {
        if (stake is null) return;
        stake.Active = amount > 0;
        if (amount > 0) stake.Show(amount);
        stake.At(Width / 2, Height + 46).Wide(Width / 2, Height + 40);
    }

    /// <summary>Of two hands the one in play shines, the other waits.</summary>
    public void ShowTurn(bool isPlaying, string? name)
    {
        side.Text = name ?? "";
        foreach (var view in views)
        {
            view.SetDisabled(!isPlaying);
            view.Glow = isPlaying && name is not null ? "playable" : null;
        }
    }

    /// <summary>All cards leave the table.</summary>
    public void TakeAway()
    {
        ShowValue(null);
        ShowStake(0);
        side.Text = "";
        foreach (var view in views)
        {
            view.SetDisabled(false);
            view.Glow = null;
            if (!view.Flipped) view.Flip(0.2f);
            view.MoveOnCanvas(Pack, 0.35).Ease(Ease.InQuad);
            view.ScaleTo(0.2f, 0.35).Then(view.Destroy);
        }
        views.Clear();
    }
}

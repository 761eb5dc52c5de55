namespace CandyMatch;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

public enum BoosterButtonType { LOLLIPOP, COLOR_BOMB, BOOSTER_BOMB, SWITCH, NONE }

/// <summary>What there is to tell of a booster.</summary>
/// <param name="OpensAt">the last open level that unlocks it, counted from 0</param>
/// <param name="Message">shown while it waits for its candy</param>
public sealed record Booster(BoosterButtonType Type, BoosterType OnBoard, string Art, string Name, int OpensAt, string Message)
{
    /// <summary>As they open, one after the other.</summary>
    public static readonly Booster[] All =
    [
        new(BoosterButtonType.LOLLIPOP, BoosterType.LOLLIPOP, "booster-hammer", "Lollipop", 10, "Tap a sweet to smash it"),
        new(BoosterButtonType.SWITCH, BoosterType.NONE, "booster-switch", "Switch", 20, "Your next swap costs no move"),
        new(BoosterButtonType.BOOSTER_BOMB, BoosterType.BOOSTER_BOMB, "booster-bomb", "Bomb", 30, "Tap a sweet to clear all around it"),
        new(BoosterButtonType.COLOR_BOMB, BoosterType.COLOR_BOMB, "colour-bomb", "Colour bomb", 50, "Tap a sweet to make it a colour bomb"),
    ];
}

/// <summary>A booster with what is left of it; locked until the player has come far enough.</summary>
public sealed class BoosterButton : Button
{
    const float side = 104;

    readonly Image picture, lockSign;
    readonly Label amount, caption;
    readonly Booster booster;
    bool _isUnlock, isReady;

    public BoosterButton(Booster booster) : base(booster.Name)
    {
        this.booster = booster;
        Size = new(side, side);
        picture = Add(new Image(Sweets.Get(booster.Art))).Sized(72, 72).At(side / 2, side / 2 - 3);
        lockSign = Add(Texts.Sign("lock", 40)).At(side / 2, side / 2 - 3);
        amount = Add(new Label("", 22, 800, Palette.Plum)).At(86, 86);
        caption = Add(new Label(booster.Name, 22, 700, Palette.Ivory)).At(side / 2, 128);
    }

    public BoosterButtonType Type => booster.Type;

    /// <summary>The offer of three more has not been taken in this level.</summary>
    public bool IsShopActive { get; set; } = true;

    public int BoosterAmount
    {
        get;
        set
        {
            field = value;
            amount.Text = value > 0 ? $"{value}" : "+";
        }
    }

    /// <summary>One is used. When the offer is used up too, the button stays locked until the next level.</summary>
    public void DecreaseAmount()
    {
        BoosterAmount--;
        if (BoosterAmount <= 0 && !IsShopActive) ButtonUnlock(false);
    }

    public void ButtonUnlock(bool active)
    {
        _isUnlock = active;
        lockSign.Active = !active;
        picture.Opacity = active ? 1 : 0.25f;
        amount.Active = active;
        caption.Text = active || !IsShopActive ? booster.Name : $"Level {booster.OpensAt + 1}";
        BoosterButtonActive(isReady);
    }

    public void BoosterButtonActive(bool isActive)
    {
        isReady = isActive;
        Opacity = _isUnlock && !isActive ? 0.5f : 1;
        Enabled = _isUnlock && isActive;
    }

    /// <summary>Its name belongs to it.</summary>
    public override bool Contains(Vector2 local) => local.X >= -12 && local.X <= side + 12 && local.Y >= -6 && local.Y <= side + 42;

    protected override void Draw(Painter painter)
    {
        float radius = side / 2;
        var tone = _isUnlock ? Palette.Amethyst : Palette.Plate;
        painter.Circle(radius, radius + 5, radius, tone.Lip);
        painter.Circle(radius, radius - 3 + 4 * Depth, radius, tone.Main);
        painter.Circle(radius, radius - 7 + 4 * Depth, radius - 5, tone.Light.Fade(0.55f));
        painter.Ring(radius, radius - 3 + 4 * Depth, radius - 1.5f, SKColors.White.Fade(0.3f), 3);
        if (!_isUnlock) return;
        painter.Circle(86, 86, 21, SKColors.White);
        painter.Circle(86, 86, 18, BoosterAmount > 0 ? Palette.Marigold.Light : Palette.Green.Light);
    }
}

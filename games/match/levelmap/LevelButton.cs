namespace Zolo.LevelMaps;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A numbered disc on the road: locked, open, to be played next, or won with one to three stars.</summary>
public sealed class LevelButton : Button
{
    /// <summary>In place of a number of stars.</summary>
    public const int Locked = -1;

    internal const int None = -1;
    const float disc = 108, sunk = 5;

    // The art and the middle of its disc.
    static readonly (Picture Art, Vector2 Middle)
        locked = (Pictures.Get("levelmap/button-locked"), new(60, 54)), open = (Pictures.Get("levelmap/button-open"), new(60, 54)),
        next = (Pictures.Get("levelmap/button-current"), new(84, 78)), won = (Pictures.Get("levelmap/button-done"), new(60, 54));

    static readonly Picture star = Pictures.Get("levelmap/star-won"), missed = Pictures.Get("levelmap/star-empty");

    /// <summary>Three figures are smaller, or they would touch the ring.</summary>
    static readonly Digits[] small = [new(40), new(31)], large = [new(44), new(36)];

    bool isNext;

    public LevelButton() => Size = new(disc, disc);

    /// <summary>Counted from 0.</summary>
    public int Level { get; internal set; } = None;
    public int Stars { get; private set; }

    internal void Show(int level, int stars, bool isCurrent)
    {
        (Level, Stars, isNext) = (level, stars, isCurrent && stars == 0);
        TakesInput = level != None;
        Enabled = stars != Locked;
    }

    protected override void Draw(Painter painter)
    {
        if (Level == None) return;
        var centre = Size / 2 + new Vector2(0, sunk * Depth);
        var (art, middle) = Stars switch { Locked => locked, > 0 => won, _ => isNext ? next : open };
        painter.Picture(art, SKRect.Create(centre.X - middle.X, centre.Y - middle.Y, art.Size.X, art.Size.Y));
        if (Stars == Locked) return;
        var figures = (Stars == 0 && isNext ? large : small)[Level + 1 < 100 ? 0 : 1];
        if (Stars > 0) figures.Draw(painter, Level + 1, centre - new Vector2(0, 5), SKColors.White, Palette.Amethyst.Lip);
        else figures.Draw(painter, Level + 1, centre, isNext ? Palette.Marigold.Label : Palette.Plum);
        if (Stars == 0) return;

        // One star is the middle one, two are the outer ones.
        Star(-32, 44, 36, Stars > 1);
        Star(32, 44, 36, Stars > 1);
        Star(0, 52, 42, Stars != 2);

        void Star(float x, float y, float size, bool isWon) =>
            painter.Picture(isWon ? star : missed, SKRect.Create(centre.X + x - size / 2, centre.Y + y - size / 2, size, size));
    }
}

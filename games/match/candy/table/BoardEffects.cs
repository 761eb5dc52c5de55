/*
 * Adds short-lived nodes and particle bursts on top of the board, each node destroying itself when
 * its last motion ends. CandyParticlePlay also enters the candy in a tally by colour, which
 * ShowPoints turns into rising numbers and then empties. So a sweep reports its candies first and
 * calls ShowPoints once after them. Candies and tiles must still have their old type when they are
 * passed in, since colour, points and sound are read from them on the spot.
 */
namespace CandyMatch;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Sparks, beams and points over the board. Small candies only sparkle, big ones shake the picture.</summary>
public sealed class BoardEffects : Node
{
    static readonly Spray crumbs = new() { Count = 7, Speed = (90, 330), Seconds = (0.25f, 0.5f), Size = (5, 13), Gravity = 700 };

    readonly float cell;
    readonly Node numbers;
    readonly Particles particles = new();
    /// <summary>What the sweep that is under way cleared of each colour.</summary>
    readonly Dictionary<CandyColor, (int Points, int Count, Vector2 Places)> cleared = [];

    public BoardEffects(float cell, Node numbers) : base("Effects")
    {
        (this.cell, this.numbers) = (cell, numbers);
        Add(particles);
    }

    public void SwipeCandy(Vector2 one, Vector2 other)
    {
        foreach (var place in (Vector2[])[one, other])
        {
            // Index 0 puts the glow ahead of the particles in the child list, while the other
            // effects are appended.
            var glow = Insert(0, new Glow()).Sized(cell, cell).At(place).Scaled(0);
            glow.ScaleTo(1, 0.15);
            glow.ScaleTo(0, 0.15).After(0.3).Then(glow.Destroy);
        }
    }

    public void CandyParticlePlay(Candy candy, Vector2 place)
    {
        // A colour not yet seen starts from zeros. Places is a sum, divided by the count later:
        // two red candies of 60 points at x 100 and 200 give 120 points at x 150.
        var (points, count, places) = cleared.GetValueOrDefault(candy.m_Color);
        cleared[candy.m_Color] = (points + candy.m_Point, count + 1, places + place);
        var colour = Sweets.ColourOf(candy.m_Color);
        particles.Burst(crumbs with { Colours = [colour, colour, SKColors.White] }, place);
        switch (candy.m_Type)
        {
            case CandyType.HORIZONTAL_STRIPED: Beam(place, colour, isAcross: true); break;
            case CandyType.VERTICAL_STRIPED: Beam(place, colour, isAcross: false); break;
            case CandyType.WRAPPED: Blast(place, colour, cell * 3); break;
            case CandyType.COLOR_BOMB: Blast(place, Palette.Gold, cell * 4); break;
            case CandyType.CHERRY or CandyType.HAZELNUT: particles.Burst(Spray.Sparks, place); break;
        }
        // Normal candies add no sound of their own here, so a plain line does not play one per
        // candy.
        if (candy.m_Type != CandyType.NORMAL) CandyMatchAudioManager.Play(CandyMatchAudioManager.Of(candy.m_Type));
    }

    /// <summary>A colour bomb reaches for a candy.</summary>
    public void Strike(Vector2 from, Vector2 to)
    {
        var way = to - from;
        // The pivot at the middle of the left edge pins the ray to its start, so it turns about
        // that point and grows towards the target.
        var ray = Add(new Beam(Palette.Gold)).Sized(way.Length(), cell * 0.16f).Pivoted(0, 0.5f).At(from).Turned(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        ray.Scale = new(0.05f, 1);
        ray.ScaleTo(Vector2.One, 0.14).Ease(Ease.OutQuad);
        ray.FadeTo(0, 0.16).After(0.24).Then(ray.Destroy);
        var glow = Add(new Glow()).Sized(cell, cell).At(to).Scaled(0);
        // Delayed so that the glow opens as the ray arrives.
        glow.ScaleTo(1, 0.12).After(0.1);
        glow.FadeTo(0, 0.16).After(0.26).Then(glow.Destroy);
    }

    void Beam(Vector2 place, SKColor colour, bool isAcross)
    {
        // It covers just the board, and spreads from the candy.
        var beam = Add(new Beam(colour)).At(place);
        beam.Size = isAcross ? new(Width, cell * 0.72f) : new(cell * 0.72f, Height);
        // The pivot is the candy's share of the board's length, which keeps the beam's ends on the
        // edges. On a board 700 wide, a candy at x 175 gives 0.25, and the beam runs from 0 to
        // 700.
        beam.Pivot = isAcross ? new(place.X / Width, 0.5f) : new(0.5f, place.Y / Height);
        beam.Scale = isAcross ? new(0.05f, 1) : new(1, 0.05f);
        beam.ScaleTo(Vector2.One, 0.16).Ease(Ease.OutQuad);
        // Full length stays while the thickness shrinks to nothing.
        beam.ScaleTo(isAcross ? Vector2.UnitX : Vector2.UnitY, 0.2).After(0.16).Then(beam.Destroy);
    }

    void Blast(Vector2 place, SKColor colour, float size)
    {
        var ring = Add(new Glow { Colour = colour }).Sized(size, size).At(place).Scaled(0.2f);
        ring.ScaleTo(1.1f, 0.3).Ease(Ease.OutCubic);
        ring.FadeTo(0, 0.2).After(0.14).Then(ring.Destroy);
        particles.Burst(Spray.Sparks with { Count = 22 }, place);
        World.Ripple(ToCanvas(place), 0.5f);
        // Several blasts in one sweep do not pile up shakes, as a parent already in motion is left
        // alone.
        if (Parent is { } picture && !picture.IsMoving()) picture.Shake(7, 0.3);
    }

    public void Crack(Tile tile, Vector2 place) => particles.Burst(crumbs with { Count = 5, Colours = [Sweets.ColourOf(tile.m_Type)] }, place);

    public void TileParticlePlay(Tile tile, Vector2 place)
    {
        particles.Burst(crumbs with { Count = 14, Size = (7, 17), Colours = [Sweets.ColourOf(tile.m_Type), SKColors.White] }, place);
        CandyMatchAudioManager.Play(CandyMatchAudioManager.Of(tile.m_Type));
    }

    /// <summary>The points of a sweep rise where each colour was cleared; of a great or mixed one, all from its middle.</summary>
    public void ShowPoints()
    {
        const int great = 12, mixed = 3;
        int all = cleared.Values.Sum(static group => group.Count);
        // No division by zero: an empty tally takes the other branch, which then shows nothing.
        // Colourless candies count as one colour group.
        if (all >= great || cleared.Count >= mixed)
            Rise(cleared.Values.Sum(static group => group.Points),
                cleared.Values.Aggregate(Vector2.Zero, static (sum, group) => sum + group.Places) / all, Palette.Gold);
        else
            foreach (var (color, (points, count, places)) in cleared) Rise(points, places / count, Sweets.ColourOf(color));
        cleared.Clear();
    }

    void Rise(int points, Vector2 place, SKColor colour)
    {
        var text = Texts.Big($"+{points:N0}", points switch { < 300 => 40, < 1500 => 52, _ => 68 });
        text.Colour = NodeMotion.Mix(colour, SKColors.White, 0.45f);
        // Keeps the text off the edges: x 30 becomes 60. Math.Clamp throws if its bounds cross, so
        // this node must be at least 120 wide and 90 high.
        numbers.Rise(text, new(Math.Clamp(place.X, 60, Width - 60), Math.Clamp(place.Y, 90, Height)));
    }
}

/// <summary>A soft disc of light.</summary>
sealed class Glow : Node
{
    public SKColor Colour { get; init; } = Palette.Of(0xFFF6C9);

    protected override void Draw(Painter painter)
    {
        // Taken from the width alone, so the node has to be square.
        float radius = Width / 2;
        painter.Circle(radius, radius, radius, Colour.Fade(0.35f));
        painter.Ring(radius, radius, radius * 0.86f, SKColors.White.Fade(0.75f), radius * 0.1f);
    }
}

/// <summary>Light along a row or a column.</summary>
sealed class Beam(SKColor colour) : Node
{
    protected override void Draw(Painter painter)
    {
        // The shorter side sets the thickness, so one drawing serves rows and columns. At 50
        // thick, the white core is inset by 14 and 22 thick.
        float thin = MathF.Min(Width, Height), inner = thin * 0.28f;
        painter.Rect(0, 0, Width, Height, colour.Fade(0.55f), thin / 2);
        painter.Rect(inner, inner, Width - 2 * inner, Height - 2 * inner, SKColors.White.Fade(0.9f), thin / 2);
    }
}

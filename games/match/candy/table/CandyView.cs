namespace CandyMatch;

using System.Numerics;
using Zolo.Engine;

/// <summary>The picture of a candy. The candy changes its cell at once; the picture follows: gliding after a swap, falling after a clear.</summary>
public sealed class CandyView : Image
{
    // Cells and seconds.
    const float start = 3, gravity = 52, fastest = 19;
    /// <summary>A column starts to fall a little after the one to its left.</summary>
    const float stagger = 0.022f;

    readonly Candy candy;
    readonly float cell;
    readonly Func<int, int, Vector2> placeOf;
    /// <summary>Portals on the way: where it vanishes, and where it comes out.</summary>
    readonly Queue<(Vector2 In, Vector2 Out)> portals = new();
    float speed, wait;
    bool falls, pulses;

    public CandyView(Candy candy, float cell, Func<int, int, Vector2> placeOf)
    {
        (this.candy, this.cell, this.placeOf) = (candy, cell, placeOf);
        this.Sized(cell * Sweets.Size, cell * Sweets.Size).Hidden();
        TakesInput = false;
    }

    /// <summary>Under the finger: how far from its cell.</summary>
    public Vector2 Pulled { get; set; }

    public bool IsOnBoard { get; private set; }

    Vector2 Home => placeOf(candy.column, candy.row);

    // ---- coming and going

    /// <summary>It comes in from above the board.</summary>
    public void Enter()
    {
        this.StopMotion();
        portals.Clear();
        (IsOnBoard, falls, pulses, speed, wait) = (true, true, false, start * 2, candy.column * stagger);
        (Active, Scale, Opacity, Rotation, Pulled) = (true, Vector2.One, 1, 0, default);
        Position = Home - new Vector2(0, cell);
    }

    public void Fall()
    {
        if (falls) return;
        (falls, speed, wait) = (true, start, candy.column * stagger);
    }

    public void GoThrough(Vector2 entrance, Vector2 exit) => portals.Enqueue((entrance, exit));

    /// <summary>It glides to its new cell, however far.</summary>
    public void Glide() => falls = false;

    public void Leave()
    {
        IsOnBoard = pulses = false;
        portals.Clear();
        this.StopMotion();
        this.ScaleTo(1.18f, 0.05);
        this.ScaleTo(0.1f, 0.17).After(0.05).Ease(Ease.InQuad);
        this.FadeTo(0, 0.1).After(0.12).Then(() => Active = false);
    }

    // ---- moods

    public void Squeeze()
    {
        if (pulses || !IsOnBoard) return;
        Scale = new(0.88f);
        this.ScaleTo(1, 0.2).Ease(Ease.OutBack);
    }

    public void Swell()
    {
        this.StopMotion();
        Scale = new(1.7f);
        this.ScaleTo(1, 0.3).Ease(Ease.OutBack);
    }

    public void MakeHint(bool isActive)
    {
        if (pulses == isActive) return;
        pulses = isActive;
        this.StopMotion();
        (Scale, Opacity, Rotation) = (Vector2.One, 1, 0);
        if (!isActive) return;
        this.Tween(1.5, part =>
        {
            // Two breaths, then a rest.
            float breath = part < 0.66f ? MathF.Sin(part / 0.33f * MathF.PI) : 0;
            Scale = new(1 + 0.07f * breath, 1 - 0.07f * breath);
            Opacity = 1 - 0.15f * MathF.Abs(breath);
        }).Ease(Ease.Linear).Repeat(-1);
    }

    // ---- each frame

    public void Move(float seconds)
    {
        if (!IsOnBoard) return;
        if (Sweets.GetSprite(candy.m_Type, candy.m_Color) is { } look && look != Art) Art = look;
        bool isUnderway = portals.TryPeek(out var portal);
        var goal = isUnderway ? portal.In : Home + Pulled;
        if (Position == goal && !isUnderway) { falls = false; return; }

        var way = goal - Position;
        float closer = 1 - MathF.Pow(0.7f, seconds * 60);
        if (!falls || way.Y < -1)
        {
            Position = way.Length() < 0.6f ? goal : Position + way * closer;
            if (isUnderway && Position == goal) ComeOut(portal.Out);
            return;
        }
        if ((wait -= seconds) > 0) return;
        speed = MathF.Min(fastest, speed + gravity * seconds);
        float down = speed * cell * seconds;
        // Sideways it keeps pace with the way down.
        float across = way.Y <= down ? way.X : way.X * MathF.Min(1, down / way.Y * 1.6f);
        if (way.Y > down)
        {
            Position += new Vector2(across, down);
            return;
        }
        Position = goal;
        if (isUnderway) ComeOut(portal.Out);
        else Land();
    }

    void ComeOut(Vector2 exit)
    {
        portals.Dequeue();
        Position = exit;
        Scale = new(0.3f);
        this.ScaleTo(1, 0.16);
    }

    void Land()
    {
        falls = false;
        float weight = MathF.Min(1, speed / fastest);
        Scale = new(1 + 0.1f * weight, 1 - 0.12f * weight);
        this.ScaleTo(1, 0.22).Ease(Ease.OutBack);
    }
}

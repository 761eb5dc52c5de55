namespace CARROM;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// The wooden board with all that lies on it: nineteen pucks, the striker, frame and pockets. It moves what is struck
/// and says what fell in. Places are canvas units from its middle, y towards seat 1.
/// </summary>
public sealed class CarromBoard
{
    /// <summary>Below this sum of squared speeds everything lies still.</summary>
    public const float MIN_HALT_VELOCITY = 0.0001f;

    public const string Sides = "sides", Pucks = "pawns", Pocket = "pot";
    const string strikers = "striker";

    // After real boards: the field is 74 cm of polished and powdered wood, the striker weighs nearly two pucks. A hard
    // break scatters them for three seconds. The forces below follow the striker's mass: its speed is force x 0.02 / mass,
    // so another mass wants them changed in the same measure.
    const float puckMass = 0.6f, strikerMass = 1.1f, drag = 2.4f, damping = 0.1f, discBounce = 0.94f, frameBounce = 0.74f, rim = 0.04f;

    /// <summary>A person's softest and hardest strike.</summary>
    public const int m_MinForceAllowed = 50, m_MaxForceAllowed = 1500;

    /// <summary>The same of a computer player.</summary>
    public const int m_MinStrikeStrength = 350, m_MaxStrikeStrength = 700;

    const float unit = Camera.UnitsPerWorld;

    readonly List<Pawn> pawns = [], lastTurnPots = [];
    double sinceStrike;

    public CarromBoard()
    {
        foreach (var (x, y) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
        {
            const float thick = 200, far = Measures.Field + thick / 2, length = 2 * (Measures.Field + thick);
            Physics.Add(new FlatBody(FlatShape.Box((x == 0 ? length : thick) / unit, (y == 0 ? length : thick) / unit))
            {
                Kind = FlatKind.Fixed, Position = new Vector2(x, y) * far / unit, Bounce = frameBounce, Friction = rim, Tag = Sides,
            });
        }
        foreach (var place in Measures.Pockets)
        {
            AddPocket(place, Measures.PuckRadius, Pucks, strikers);
            AddPocket(place, Measures.StrikerRadius, strikers, Pucks);
        }
        foreach (var (spot, type) in Rack.Pucks)
        {
            var pawn = new Pawn(pawns.Count, type, Physics.Add(Disc(Measures.PuckRadius, puckMass, Pucks))) { Position = spot };
            pawn.Body.Owner = pawn;
            pawn.UpdatePotAngles();
            pawns.Add(pawn);
        }
        Striker = Physics.Add(Disc(Measures.StrikerRadius, strikerMass, strikers));
        HaltStriker();
    }

    /// <summary>A disc falls when its middle comes over the edge of the hole. As that depends on its size, there is a pocket for each kind.</summary>
    void AddPocket(Vector2 place, float radius, string kind, string otherKind)
    {
        string layer = Pocket + kind;
        Physics.Separate(layer, otherKind);
        Physics.Add(new FlatBody(FlatShape.Circle((Measures.PocketRadius - radius) / unit))
        {
            Kind = FlatKind.Fixed, IsTrigger = true, Position = place / unit, Tag = Pocket, Layer = layer, Entered = body => Catch(body, place),
        });
    }

    static FlatBody Disc(float radius, float mass, string tag) => new(FlatShape.Circle(radius / unit))
    {
        Mass = mass, Drag = drag, Damping = damping, Bounce = discBounce, Friction = rim, Turns = false, IsFast = true, Tag = tag, Layer = tag,
    };

    public FlatPhysics Physics { get; } = new();

    public IReadOnlyList<Pawn> Pawns => pawns;

    public FlatBody Striker { get; }
    public bool StrikerIsPot { get; private set; }

    public Vector2 StrikerPosition
    {
        get => Striker.Position * unit;
        set => Striker.Position = value / unit;
    }

    /// <summary>What this strike has pocketed so far, in that order.</summary>
    public IReadOnlyList<Pawn> LastTurnPots => lastTurnPots;

    /// <summary>A strike is under way.</summary>
    public bool HasStriked { get; private set; }

    /// <summary>A puck falls into the pocket at that place.</summary>
    public Action<Pawn, Vector2>? Potted { get; set; }
    public Action<Vector2>? StrikerPotted { get; set; }

    /// <summary>A puck is back on the board.</summary>
    public Action<Pawn>? Returned { get; set; }

    public Pawn? GetPawnViaId(int id)
    {
        foreach (var pawn in pawns) if (pawn.Id == id) return pawn;
        Log.Error("cant find pawn id :: " + id);
        return null;
    }

    public int CountLeft(PawnType type) => pawns.Count(pawn => pawn.Type == type && !pawn.IsPot);

    // ---- a strike

    /// <summary>Flicks the striker.</summary>
    public void Strike(Vector2 direction, float force)
    {
        ForgetStrike();
        sinceStrike = 0;
        HasStriked = true;
        Striker.Kind = FlatKind.Free;
        Striker.IsSolid = true;
        Striker.AddForce(Vector2.Normalize(direction) * force);
    }

    /// <summary>Whatever is still under way counts for nobody.</summary>
    public void ForgetStrike()
    {
        HasStriked = false;
        lastTurnPots.Clear();
    }

    /// <summary>Call after each step of the physics: true once, when the strike has come to rest.</summary>
    public bool StrikeEnds()
    {
        if (!HasStriked) return false;
        sinceStrike += FlatPhysics.StepTime;
        float speeds = Striker.Velocity.LengthSquared();
        foreach (var pawn in pawns) speeds += pawn.Body.Velocity.LengthSquared();
        if (speeds >= MIN_HALT_VELOCITY || (sinceStrike <= 1 && !StrikerIsPot)) return false;
        HasStriked = false;
        return true;
    }

    /// <summary>Takes the striker out of play: it stands still, and nothing meets it.</summary>
    public void HaltStriker()
    {
        Striker.Stop();
        Striker.Kind = FlatKind.Guided;
        Striker.IsSolid = false;
    }

    public void UpdatePotAngles()
    {
        foreach (var pawn in pawns) pawn.UpdatePotAngles();
    }

    void Catch(FlatBody body, Vector2 pocket)
    {
        body.Stop();
        body.IsSolid = false;
        if (body.Owner is Pawn pawn)
        {
            pawn.IsPot = true;
            lastTurnPots.Add(pawn);
            Potted?.Invoke(pawn, pocket);
        }
        else
        {
            StrikerIsPot = true;
            StrikerPotted?.Invoke(pocket);
        }
    }

    // ---- what a foul brings back

    /// <summary>Puts so many pucks of a colour back, if so many are off the board.</summary>
    public void CommitFoul(PawnType type, int totalCount)
    {
        int count = 0;
        foreach (var pawn in pawns)
        {
            if (count >= totalCount) return;
            if (!pawn.IsPot || pawn.Type != type) continue;
            Ressurect(pawn);
            count++;
        }
    }

    /// <summary>Puts a pocketed puck on the red's spot of the rack, or on the next that is free.</summary>
    public void Ressurect(Pawn pawn)
    {
        var spot = Vector2.Zero;
        for (int i = Rack.Pucks.Count - 3; i >= 0; i--)
        {
            if (IsCollidingAt(Rack.Pucks[i].Spot, Measures.PuckWidth * 0.95f)) continue;
            spot = Rack.Pucks[i].Spot;
            Log.Info($"ResPos: {spot} index: {i}");
            break;
        }
        pawn.IsPot = false;
        pawn.Body.Stop();
        pawn.Position = spot;
        pawn.Body.IsSolid = true;
        Returned?.Invoke(pawn);
    }

    public void RessurectStriker()
    {
        StrikerIsPot = false;
        HaltStriker();
    }

    // ---- where there is room

    /// <summary>Whether a puck on the board lies nearer to the place than that; 0 asks for the room of the striker.</summary>
    public bool IsCollidingAt(Vector2 place, float touchThreshold = 0)
    {
        if (touchThreshold == 0) touchThreshold = Measures.StrikerRadius + Measures.PuckRadius;
        foreach (var pawn in pawns)
            if (!pawn.IsPot && Vector2.Distance(pawn.Position, place) < touchThreshold) return true;
        return false;
    }

    /// <summary>The free place on a base line that is nearest to the wished one: steps of 5, right before left.</summary>
    public Vector2 SearchForValidStrikerPosition(float baseLine, out bool found,
        float left = -Measures.BaseHalf, float right = Measures.BaseHalf, float? preferred = null)
    {
        left = Math.Clamp(left, -Measures.BaseHalf, Measures.BaseHalf);
        right = Math.Clamp(right, -Measures.BaseHalf, Measures.BaseHalf);
        float start = preferred is not { } wish ? left + MathF.Abs(left - right) / 2 : wish < left ? left : Math.Min(wish, right);
        found = true;
        for (int i = 0; i < (int)(Measures.BaseHalf / 5); i++)
        {
            var (more, less) = (new Vector2(start + 5 * i, baseLine), new Vector2(start - 5 * i, baseLine));
            if (more.X <= right && !IsCollidingAt(more)) return more;
            if (less.X >= left && !IsCollidingAt(less)) return less;
        }
        Log.Info("returning default value");
        found = false;
        return new(0, baseLine);
    }
}

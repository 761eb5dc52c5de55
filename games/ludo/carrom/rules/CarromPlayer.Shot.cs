namespace CARROM;

using System.Numerics;
using Zolo.Engine;

/// <param name="Direction">of length 1</param>
public readonly record struct Shot(Vector2 StrikerPosition, Vector2 Direction, float Strength);

/// <summary>
/// How a computer player chooses a shot: it looks for the zone where a puck lies nearest to its pocket, picks one there
/// and aims at a point behind it. It looks at angles only, so that it misses like a person.
/// </summary>
public sealed partial class CarromPlayer
{
    const float highestDistance = 1.3f * Measures.Board;

    readonly Quadrent[] zones = FigureQuads(id);

    public IReadOnlyList<Quadrent> QuadList => zones;

    /// <summary>Three columns, cut by a line just before the seat's base line.</summary>
    static Quadrent[] FigureQuads(int seat)
    {
        const float h = Measures.Field, side = 0.35f * h, front = Measures.BaseLine - 0.7f * Measures.StrikerWidth;
        float cut = seat == 0 ? -front : front;
        var zones = new Quadrent[6];
        var columns = new[] { (-h, -side), (-side, side), (side, h) };
        for (int i = 0; i < 3; i++)
        {
            var (left, right) = columns[i];
            zones[2 * i] = new(2 * i, new(left, cut), new(right, h));
            zones[2 * i + 1] = new(2 * i + 1, new(left, -h), new(right, cut));
        }
        return zones;
    }

    /// <summary>Fits while an own puck or the red is on the board, as the rules see to.</summary>
    public Shot GetShot()
    {
        var board = match.Board;
        var target = BestZone(out int own);
        float left = -Measures.BaseHalf, right = Measures.BaseHalf;
        const float radius = Measures.StrikerWidth / 2;
        Pawn pawn;
        PotType pocket;
        Vector2 hit, place;
        int tries = 0;
        do
        {
            // The last own puck may not go before the red.
            pawn = own == 2 && match.RedCoverStatus == RedCoverType.NOT_COVERED
                ? board.GetPawnViaId(Rack.Red)!
                : target.MyPawns[match.Random.Next(target.MyPawns.Count)];
            Log.Info("Chosen pawn ID: " + pawn.Id);

            // From the far side of the puck, as seen from its pocket.
            pocket = target.PocketFor(pawn.Position.X);
            if (pocket is PotType.LEFT_TOP or PotType.LEFT_BOT) left = pawn.Position.X + radius;
            else right = pawn.Position.X - radius;

            float angle = pawn.GetPotAngle(pocket);
            Log.Info($"pot angle :: {angle} name {pocket}");
            hit = GetHitPoint(pawn.Position, angle, radius);
            float line = OverTheFrame(target) ? -StrikerStartPositionY : StrikerStartPositionY;
            place = board.SearchForValidStrikerPosition(StrikerStartPositionY, out bool found, left, right, FindPosFromTwoPoints(pawn.Position, hit, line).X);
            if (found) break;
        } while (++tries < 10);
        // A hand is never quite steady. It also keeps two computers from repeating one exchange for ever.
        float tremor = (match.Random.NextSingle() - 0.5f) * 0.012f;
        var direction = Vector2.Transform(Vector2.Normalize(hit - place), Matrix3x2.CreateRotation(tremor));
        return new(place, direction, GetStrength(place, hit, pawn, pocket));
    }

    Quadrent BestZone(out int own)
    {
        foreach (var zone in zones)
        {
            zone.MyPawns.Clear();
            zone.OpponentPawns.Clear();
        }
        own = 0;
        foreach (var pawn in match.Board.Pawns)
        {
            if (pawn.IsPot) continue;
            var zone = zones[GetQuadIndexByPosition(pawn.Position)];
            bool mine = pawn.Type == MyType || pawn.Type == PawnType.RED;
            (mine ? zone.MyPawns : zone.OpponentPawns).Add(pawn);
            if (mine) own++;
        }
        var playable = new List<Quadrent>();
        foreach (var zone in zones)
        {
            if (zone.MyPawns.Count == 0) continue;
            bool onlyRed = own <= 4 && zone.MyPawns is [{ Type: PawnType.RED }];
            float mine = onlyRed ? 0 : GetTrafficValueByQuad(zone.ID, zone.MyPawns[^1]);
            float others = zone.OpponentPawns.Count == 0 ? 0 : GetTrafficValueByQuad(zone.ID, zone.OpponentPawns[^1]);
            zone.Traffic = mine + 3 * others;
            playable.Add(zone);
        }
        return playable.OrderBy(zone => zone.Traffic).Last();
    }

    int GetQuadIndexByPosition(Vector2 place) => Math.Max(0, Array.FindIndex(zones, zone => zone.Contains(place)));

    float GetTrafficValueByQuad(int zone, Pawn pawn) => 1 / pawn.GetPotDistance(zones[zone].PocketFor(pawn.Position.X));

    /// <summary>Pucks behind its own base line are played over the opposite frame.</summary>
    bool OverTheFrame(Quadrent zone) => PlayerID == 0 ? zone.ID is 1 or 5 : zone.ID is 0 or 4;

    /// <summary>A point behind the puck, as seen from the pocket that lies in that direction.</summary>
    Vector2 GetHitPoint(Vector2 puck, float potAngle, float offset)
    {
        var (sin, cos) = MathF.SinCos(Circulate360(potAngle + 180) * MathF.PI / 180);
        float depth = 0.75f + 0.15f * match.Random.NextSingle();
        return puck + depth * offset * new Vector2(cos, sin);
    }

    /// <summary>Where the line through two points meets a height.</summary>
    static Vector2 FindPosFromTwoPoints(Vector2 reference, Vector2 a, float y)
    {
        if (a.X == reference.X || a.Y == y) return new(a.X, y);
        return new(a.X + (y - a.Y) / FindSlopeOf(reference, a), y);
    }

    static float FindSlopeOf(Vector2 a, Vector2 b) => (b.Y - a.Y) / (b.X - a.X);

    static float Circulate360(float angle) => angle > 360 ? angle - 360 : angle;

    static float GetStrength(Vector2 striker, Vector2 hit, Pawn pawn, PotType pocket)
    {
        float way = pawn.GetPotDistance(pocket) + Vector2.Distance(striker, hit);
        return float.Lerp(CarromBoard.m_MinStrikeStrength, CarromBoard.m_MaxStrikeStrength, Math.Clamp(way / highestDistance, 0, 1));
    }

    // ---- given

    /// <summary>A number from 0 to below the highest; the smaller, the likelier.</summary>
    public int GetPriorityRandom(int highest)
    {
        int[] lots = [.. Enumerable.Range(0, highest).SelectMany(value => Enumerable.Repeat(value, highest - value))];
        return lots[match.Random.Next(lots.Length)];
    }
}

namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>What one burst throws, and how.</summary>
public sealed record Spray
{
    public int Count { get; init; } = 24;
    /// <summary>Canvas units a second, the slowest and the fastest.</summary>
    public (float Least, float Most) Speed { get; init; } = (180, 420);
    /// <summary>Degrees clockwise; 0 is to the right, -90 up.</summary>
    public float Direction { get; init; } = -90;
    /// <summary>How wide it fans out, in degrees.</summary>
    public float Spread { get; init; } = 360;
    public (float Least, float Most) Seconds { get; init; } = (0.5f, 0.9f);
    public (float Least, float Most) Size { get; init; } = (8, 16);
    /// <summary>Canvas units a second each second, downwards.</summary>
    public float Gravity { get; init; } = 600;
    /// <summary>The part of its speed that a piece loses in a second.</summary>
    public float Drag { get; init; } = 0.6f;
    public bool Spins { get; init; } = true;
    /// <summary>Slips of paper instead of round drops; not used with a picture.</summary>
    public bool Paper { get; init; }
    public Picture? Art { get; init; }
    public IReadOnlyList<SKColor> Colours { get; init; } = [SKColors.White];

    static readonly SKColor[] party = [new(0xFF, 0xC9, 0x28), new(0xD8, 0x1F, 0x45), new(0x24, 0x59, 0xCE), new(0x2C, 0xCF, 0xA2), new(0xB2, 0x68, 0xE4)];

    /// <summary>Forty slips of coloured paper for a win.</summary>
    public static Spray Confetti =>
        new() { Count = 40, Paper = true, Spread = 130, Speed = (420, 1000),
            Seconds = (1.1f, 1.9f), Size = (12, 22), Gravity = 900, Drag = 1.2f, Colours = party };

    /// <summary>A small golden puff for a catch or a hit.</summary>
    public static Spray Sparks =>
        new() { Count = 14, Speed = (120, 340), Seconds = (0.3f, 0.55f), Size = (5, 10),
            Gravity = 300, Colours = [new(0xFF, 0xE0, 0x7A), new(0xFF, 0xA4, 0x1A)] };
}

/// <summary>
/// Throws particles: <c>effects.Burst(Spray.Confetti, place)</c>. One such node serves a whole scene; its pieces are
/// kept in one array, so a running burst allocates nothing.
/// </summary>
public sealed class Particles : Node
{
    struct Piece
    {
        public Vector2 Place, Speed;
        public float Age, Life, Size, Turn, Spin, Gravity, Drag;
        public SKColor Colour;
        public bool Paper;
        public Picture? Art;
    }

    // Looks only: they must not change the course of a game.
    static readonly Random random = new(1);

    Piece[] pieces = new Piece[64];
    int count;

    public Particles()
    {
        this.Fill();
        TakesInput = false;
        Attach(new Motion(this));
    }

    public int Count => count;

    /// <param name="place">on this node, which usually fills the scene</param>
    public void Burst(Spray spray, Vector2 place)
    {
        for (int i = 0; i < spray.Count; i++) Add(spray, place);
    }

    /// <summary>Leaves one piece behind, for trails: call it every few frames.</summary>
    public void Drop(Spray spray, Vector2 place) => Add(spray, place);

    void Add(Spray spray, Vector2 place)
    {
        if (count == pieces.Length) Array.Resize(ref pieces, count * 2);
        float angle = (spray.Direction + (Random01() - 0.5f) * spray.Spread) * MathF.PI / 180;
        pieces[count++] = new Piece
        {
            Place = place,
            Speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(spray.Speed),
            Life = Between(spray.Seconds),
            Size = Between(spray.Size),
            Turn = spray.Spins ? Random01() * 360 : 0,
            Spin = spray.Spins ? (Random01() - 0.5f) * 720 : 0,
            Gravity = spray.Gravity,
            Drag = spray.Drag,
            Colour = spray.Colours[random.Next(spray.Colours.Count)],
            Paper = spray.Paper,
            Art = spray.Art,
        };
    }

    static float Random01() => random.NextSingle();
    static float Between((float Least, float Most) range) => range.Least + (range.Most - range.Least) * Random01();

    void Move(float seconds)
    {
        for (int i = 0; i < count; i++)
        {
            ref var piece = ref pieces[i];
            piece.Age += seconds;
            if (piece.Age >= piece.Life) { pieces[i--] = pieces[--count]; continue; }
            piece.Speed.Y += piece.Gravity * seconds;
            piece.Speed *= MathF.Exp(-piece.Drag * seconds);
            piece.Place += piece.Speed * seconds;
            piece.Turn += piece.Spin * seconds;
        }
    }

    protected override void Draw(Painter painter)
    {
        if (count == 0) return;
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        for (int i = 0; i < count; i++)
        {
            ref var piece = ref pieces[i];
            float left = 1 - piece.Age / piece.Life, opacity = Math.Min(1, left * 2.5f);
            if (!piece.Paper && piece.Art is null)
            {
                painter.Restore(matrix, alpha);   // the piece before may have been turned
                painter.Circle(piece.Place.X, piece.Place.Y, piece.Size / 2 * (0.4f + 0.6f * left), piece.Colour.WithAlpha((byte)(opacity * 255)));
                continue;
            }
            float radians = piece.Turn * MathF.PI / 180;
            // Paper turns over as it falls: its height swings.
            var scale = piece.Paper ? new Vector2(1, 0.25f + 0.75f * MathF.Abs(MathF.Cos(radians * 1.7f))) : Vector2.One;
            painter.Restore(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(radians)
                * Matrix3x2.CreateTranslation(piece.Place) * matrix, alpha * opacity);
            float half = piece.Size / 2;
            if (piece.Art is not null) painter.Picture(piece.Art, new SKRect(-half, -half, half, half), piece.Colour);
            else painter.Rect(-half, -half * 0.6f, piece.Size, piece.Size * 0.6f, piece.Colour, 2);
        }
        painter.Restore(matrix, alpha);
    }

    sealed class Motion(Particles particles) : Component
    {
        protected override void Update() => particles.Move(World.Delta);
    }
}

public static class Flights
{
    /// <summary>Lets a text rise from a place and fade: the "+120" of a move. It goes by itself.</summary>
    public static void Rise(this Node layer, Label text, Vector2 from)
    {
        layer.Add(text).At(from).TakesInput = false;
        text.PopIn();
        text.MoveBy(new(0, -90), 0.9).Ease(Ease.OutCubic);
        text.FadeTo(0, 0.3).After(0.6).Then(text.Destroy);
    }

    /// <summary>
    /// Sends copies of a picture from one place to another on arcs, one after the other: coins to a winner. The last
    /// callback comes when all have arrived; the first for each arrival.
    /// </summary>
    public static void Send(this Node layer, Picture art, float size, Vector2 from, Vector2 to, int count, Action? arrived = null, Action? allArrived = null)
    {
        int under = count;
        for (int i = 0; i < count; i++)
        {
            // Spread a little round the start, evenly, so that they do not leave as one.
            float angle = i * 2.4f;
            var start = from + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (6 + 5 * MathF.Sqrt(i));
            var piece = layer.Add(new Image(art)).Sized(size, size).At(start);
            piece.TakesInput = false;
            piece.PopIn(0.12);
            piece.Arc(to, 60, 0.5).After(0.08 + i * 0.04).Then(() =>
            {
                piece.Destroy();
                arrived?.Invoke();
                if (--under == 0) allArrived?.Invoke();
            });
        }
        if (count == 0) allArrived?.Invoke();
    }
}

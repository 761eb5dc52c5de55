namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>All diamonds that lie or fly in the garden.</summary>
public sealed class Diamonds(Space space, PlayerController player) : Component
{
    static readonly Mesh form = new Mesh()
        .Add(Forms.Turned(6, new(0, -0.26f), new(0.26f, 0.08f), new(0.17f, 0.2f), new(0, 0.2f)), Of(0x55D6FF), default)
        .Add(Forms.Turned(6, new(0.17f, 0.202f), new(0, 0.203f)), Of(0xD8F8FF), default);

    readonly List<Diamond> diamonds = [];

    public void Add(Vector3 place, bool isPlayersDiamond) =>
        diamonds.Add(new(space.Add(new Solid(form, new(SKColors.White, Gloss: 0.9f, Glow: 0.25f))), place, World.Random, isPlayersDiamond));

    protected override void Update()
    {
        for (int i = diamonds.Count - 1; i >= 0; i--)
        {
            if (diamonds[i].Fly(World.Delta, player.Position)) continue;
            space.Remove(diamonds[i].Look);
            diamonds.RemoveAt(i);
        }
    }

    public void Clear()
    {
        foreach (var diamond in diamonds) space.Remove(diamond.Look);
        diamonds.Clear();
    }
}

/// <summary>Jumps out of a fallen guard and then flies into the hunter; one that the hunter has lost stays where it falls.</summary>
sealed class Diamond
{
    const float wait = 0.3f, flight = 0.3f, weight = 14, rest = 0.2f;

    readonly bool isPlayersDiamond;
    readonly float spin;
    Vector3 place, speed, from;
    float age;

    public Diamond(Solid look, Vector3 place, Random luck, bool isPlayersDiamond)
    {
        (Look, this.place, this.isPlayersDiamond) = (look, place, isPlayersDiamond);
        int heading = luck.Next(360);
        spin = heading;
        speed = Headings.Way(heading) * (isPlayersDiamond ? 0.4f + luck.NextSingle() * 1.6f : luck.Next(3, 6)) + new Vector3(0, isPlayersDiamond ? 4 : 2, 0);
        Show();
    }

    public Solid Look { get; }

    /// <summary>False once it has arrived.</summary>
    public bool Fly(float passed, Vector3 hunter)
    {
        age += passed;
        if (isPlayersDiamond || age < wait)
        {
            speed.Y -= weight * passed;
            place += speed * passed;
            if (place.Y < rest) (place.Y, speed) = (rest, speed with { Y = 0 } * 0.6f);
            from = place;
        }
        else
        {
            float part = MathF.Sin(Math.Clamp((age - wait) / flight, 0, 1) * MathF.PI / 2);
            place = Vector3.Lerp(from, hunter with { Y = from.Y + 0.4f }, part);
        }
        Show();
        return isPlayersDiamond || age < wait + flight;
    }

    void Show()
    {
        Look.Position = place;
        Look.Rotation = Quaternion.CreateFromYawPitchRoll(spin + age * 5, -0.5f, 0);
    }
}

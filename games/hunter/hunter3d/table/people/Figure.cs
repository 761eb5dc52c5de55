namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

enum Act { Stand, Run, Aim, Strike, Hit, Fall }

/// <summary>A small person of a few solids on joints. Whatever he does, he swings into it from what he did.</summary>
sealed class Figure
{
    const float size = 1.35f, quick = 16;

    readonly Space space;
    readonly Solid body, head, leftArm, rightArm, leftFoot, rightFoot;
    readonly Solid? tool, cape;
    readonly List<Solid> parts = [];

    // Where the joints are now, in radians; and how much of him stands on the ground.
    float arms, lean, lying, running, steps;

    public Figure(Space space, Costume costume)
    {
        this.space = space;
        (body, head) = (Add(costume.Body)!, Add(costume.Head)!);
        (leftArm, rightArm) = (Add(costume.Arm)!, Add(costume.RightArm ?? costume.Arm)!);
        (leftFoot, rightFoot) = (Add(costume.Foot)!, Add(costume.Foot)!);
        (tool, cape) = (Add(costume.Tool), Add(costume.Cape));

        Solid? Add(Mesh? mesh)
        {
            if (mesh is null) return null;
            parts.Add(space.Add(new Solid(mesh, default)));
            return parts[^1];
        }
    }

    public Vector3 Position { get; set; }
    /// <summary>In degrees.</summary>
    public float Heading { get; set; }
    public Act Act { get; set; }

    /// <summary>How fast the feet go, in units a second.</summary>
    public float Pace { get; set; } = 2;

    /// <summary>Multiplies his colours.</summary>
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Light of its own that comes from what he holds.</summary>
    public float ToolGlow { get; set; }

    /// <summary>1 is his full size; he shrinks away when he has fallen.</summary>
    public float Size { get; set; } = 1;

    public bool Visible { set { foreach (var part in parts) part.Visible = value; } }

    public void Remove()
    {
        foreach (var part in parts) space.Remove(part);
    }

    public void Pose(float time, float passed)
    {
        float blend = 1 - MathF.Exp(-quick * passed),
            armsGoal = Act switch { Act.Aim => -1.4f, Act.Strike => -2.7f, Act.Fall => -2.6f, Act.Hit => -0.9f, _ => tool is null ? 0 : -0.7f };
        arms += (armsGoal - arms) * (Act == Act.Strike ? 1 : blend);
        lean += (Act switch { Act.Run => 0.14f, Act.Strike => 0.4f, Act.Hit => -0.35f, _ => 0 } - lean) * blend;
        lying += ((Act == Act.Fall ? 1 : 0) - lying) * blend * 0.7f;
        running += ((Act == Act.Run ? 1 : 0) - running) * blend;
        if (running < 0.001f) running = 0;   // it would never quite get there, and the picture never rest
        steps += passed * (5 + 2.4f * Pace);

        float step = running * MathF.Sin(steps), hop = running * MathF.Abs(MathF.Cos(steps)) * 0.09f,
            breath = hop + (1 - running) * (1 - lying) * MathF.Sin(time * 3 + Position.X) * 0.012f;
        float heading = Heading * MathF.PI / 180, scale = size * Size;
        var turn = Quaternion.CreateFromYawPitchRoll(heading, lean - lying * MathF.PI / 2, 0);
        var material = new Material(Colour, Gloss: 0.3f);
        foreach (var part in parts) (part.Scale, part.Material) = (new(scale), material);
        if (tool is not null) tool.Material = material with { Glow = ToolGlow };
        // He stretches as he leaves the ground, and is squashed as he comes down.
        body.Scale = new Vector3(1 - breath * 0.5f, 1 + breath, 1 - breath * 0.5f) * scale;

        Put(body, new(0, 0.1f + hop * 0.6f, 0));
        // Faces look up and a little to the viewer: so one sees them from above.
        Put(head, new(0, 0.56f + breath + hop * 0.6f, 0), pitch: -0.5f, roll: step * 0.07f, yaw: 0.95f * MathF.Sin(heading));
        Put(leftArm, new(-0.2f, 0.5f + breath, 0), (Act == Act.Strike ? arms * 0.2f : arms) + step * 0.8f, roll: -0.35f);
        Put(rightArm, new(0.2f, 0.5f + breath, 0), arms - step * 0.8f, roll: 0.35f);
        Put(leftFoot, new(-0.12f, 0.22f + MathF.Max(0, step) * 0.06f, 0), -step * 0.8f);
        Put(rightFoot, new(0.12f, 0.22f + MathF.Max(0, -step) * 0.06f, 0), step * 0.8f);
        if (tool is not null) Put(tool, new(0, (Act == Act.Aim ? 0.52f : 0.38f) + breath, 0.24f), roll: step * 0.1f);
        if (cape is not null) Put(cape, new(0, 0.56f + breath, -0.06f), 0.2f + running * 0.55f + step * 0.12f);

        void Put(Solid part, Vector3 joint, float pitch = 0, float roll = 0, float yaw = 0)
        {
            part.Position = Position + new Vector3(0, lying * 0.25f, 0) + Vector3.Transform(joint * scale, turn);
            part.Rotation = turn * Quaternion.CreateFromYawPitchRoll(yaw, pitch, roll);
        }
    }
}

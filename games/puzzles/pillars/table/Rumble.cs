namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

/// <summary>What one hears of the stones: a low knock as each comes to rest, and the ball over their joints.</summary>
sealed class Rumble(Body3D ball) : Component
{
    const string stone = "pillars-stone", joint = "pillars-joint", fall = "pillars-fall";
    const double shortest = 0.07;

    public const string Diamond = "pillars-diamond";

    static Rumble()
    {
        // A heavy stone that settles in its bed.
        Sounds.Add(stone, static s =>
        {
            s.Peak = 0.3f;
            s.Sine(0, s.Vary(74, 82), 46, 0.32, 0.7);
            s.Noise(0, 90, 260, 0.3, 0.6);
            s.Noise(0.01, 520, 700, 0.2, 1.8);
            s.Struck(0, 0.6, 0.3, 1.7);
        });
        // A ball of iron over a joint.
        Sounds.Add(joint, static s => { s.Peak = 0.16f; s.Sine(0, 120, 70, 0.07, 0.5); s.Noise(0, 600, 900, 0.05, 2); });
        // Air, and nothing for a while.
        Sounds.Add(fall, static s => { s.Peak = 0.24f; s.Noise(0, 900, 120, 1.1, 0.7); s.Sine(0, 240, 60, 1.1, 0.25); });
        Sounds.Add(Diamond, static s => { s.Peak = 0.18f; s.Bell(0, 1318.5, 0.5, 0.8); s.Bell(0.06, 1975.5, 0.6, 0.5); });
    }

    double last;
    Grid cell;
    bool falls;

    public void Settle(floor_Piller pillar)
    {
        if (Scene.Now - last < shortest) return;
        last = Scene.Now;
        float away = Vector3.Distance(pillar.Top, ball.Position);
        AudioManager.instance?.PlayAudioClip(stone, Math.Clamp(1.1f - away * 0.2f, 0.3f, 1),
            0.85f + 0.3f * MathF.Abs(MathF.Sin(pillar.Top.X * 3 + pillar.Top.Z)));
    }

    protected override void Update()
    {
        if (!falls && ball.Position.Y < -0.3f)
        {
            falls = true;
            AudioManager.instance?.PlayAudioClip(fall, 1);
        }
        var now = Grid.At(ball.Position);
        if (now == cell) return;
        cell = now;
        float speed = (ball.Velocity with { Y = 0 }).Length();
        if (speed > 0.5f && ball.Position.Y > 0) AudioManager.instance?.PlayAudioClip(joint, Math.Clamp(speed / 5, 0.2f, 1));
    }
}

namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

/// <summary>Drifts in the depth ahead of the ball, behind all stones. It moves with the way and so shows how fast one rolls.</summary>
sealed class Mist(SpaceView view, Node behind) : Component
{
    const int count = 5;
    const float apart = 5, nearest = 10, depth = -4.5f;
    const float high = 2.2f, longer = 6;

    readonly Image[] veils = [.. Enumerable.Range(0, count).Select(_ => behind.Add(new Image(Night.Glow("mist", 256, 0x9A62C8, 0.5f))))];

    protected override void LateUpdate()
    {
        var eye = view.Space.Eye.Position;
        for (int i = 0; i < count; i++)
        {
            // Each stands still in the world until it is passed, then it waits far ahead again.
            float step = count * apart, z = i * apart + step * MathF.Ceiling((eye.Z + nearest - i * apart) / step);
            var place = new Vector3(eye.X * 0.6f + 6 * MathF.Sin(z * 1.7f + (float)Scene.LoopNow * 0.15f), depth, z);
            float away = z - eye.Z, unit = view.ToView(place + Vector3.UnitX).X - view.ToView(place).X;
            veils[i].Position = view.Position + view.ToView(place);
            (veils[i].Size, veils[i].Scale) = (new(high * unit), new(longer, 1));
            veils[i].Opacity = Math.Clamp((away - nearest) / apart, 0, 1) * Math.Clamp((nearest + step - away) / apart, 0, 1);
        }
    }
}

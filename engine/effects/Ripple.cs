namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>A wave that runs over the finished picture of a frame, from a point outwards.</summary>
sealed class Ripple
{
    const string wave = """
        uniform shader game; uniform float t; uniform float2 o; uniform float strength; uniform float scale;
        half4 main(float2 p) {
            float2 d = p - o;
            float r = length(d), w = (r / scale - t * 1500);
            return game.eval(p + d / max(r, 1) * sin(w / 25) * exp(-w * w / 8000) * 18 * scale * strength * (1 - t));
        }
        """;

    // Kept for good: disposing a builder takes its effect along.
    static readonly SKRuntimeShaderBuilder? builder = SKRuntimeEffect.CreateShader(wave, out _) is { } effect ? new(effect) : null;
    static readonly SKPaint paint = new();

    readonly float strength;
    float time;

    Ripple(Vector2 origin, float strength) => (Origin, this.strength) = (origin, strength);

    public Vector2 Origin { get; set; }

    /// <param name="owner">lives as long as the picture does</param>
    public static Ripple Start(Node owner, Vector2 origin, float strength, Action ended)
    {
        var ripple = new Ripple(origin, strength);
        owner.Tween(0.75, t => ripple.time = t).Ease(Ease.Linear).Then(ended);
        return ripple;
    }

    public void Draw(SKCanvas canvas, in Matrix3x2 toPixels)
    {
        if (builder is null || canvas.Surface is not { } surface) return;
        var at = Vector2.Transform(Origin, toPixels);
        using var game = surface.Snapshot();
        using var child = game.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
        builder.Children["game"] = child;
        builder.Uniforms["t"] = time;
        builder.Uniforms["o"] = new SKPoint(at.X, at.Y);
        builder.Uniforms["strength"] = strength;
        builder.Uniforms["scale"] = toPixels.M11;
        using var shader = builder.Build();
        paint.Shader = shader;
        canvas.ResetMatrix();
        canvas.DrawRect(0, 0, game.Width, game.Height, paint);
        paint.Shader = null;
    }
}

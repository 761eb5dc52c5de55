namespace Zolo.Engine;

/// <summary>How a tween spends its time between start and end.</summary>
public enum Ease
{
    /// <summary>The house's own: leaves quickly, arrives softly.</summary>
    Soft,
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Easing
{
    /// <summary>Progress 0 to 1 after easing; back and elastic eases leave that range on the way.</summary>
    public static float At(Ease ease, float t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        if (ease == Ease.Soft) return Out(Ease.InQuad, t);
        if (ease == Ease.Linear) return t;
        int family = ((int)ease - (int)Ease.InSine) / 3, direction = ((int)ease - (int)Ease.InSine) % 3;
        var inward = (Ease)((int)Ease.InSine + family * 3);
        return direction switch
        {
            0 => In(inward, t),
            1 => Out(inward, t),
            _ => t < 0.5f ? In(inward, t * 2) / 2 : 0.5f + Out(inward, t * 2 - 1) / 2,
        };
    }

    static float Out(Ease inward, float t) => 1 - In(inward, 1 - t);

    static float In(Ease inward, float t) => inward switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => MathF.Pow(2, 10 * (t - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.InBack => t * t * (2.70158f * t - 1.70158f),
        Ease.InElastic => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        Ease.InBounce => 1 - Bounce(1 - t),
        _ => t,
    };

    /// <summary>A ball that falls and bounces three times, each arc a parabola.</summary>
    static float Bounce(float t)
    {
        const float k = 7.5625f;
        if (t < 1 / 2.75f) return k * t * t;
        if (t < 2 / 2.75f) return k * (t -= 1.5f / 2.75f) * t + 0.75f;
        if (t < 2.5f / 2.75f) return k * (t -= 2.25f / 2.75f) * t + 0.9375f;
        return k * (t -= 2.625f / 2.75f) * t + 0.984375f;
    }
}

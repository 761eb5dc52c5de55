namespace Duzuvaro2D;

/// <summary>A value that changes on straight lines between its keys, and stays beyond the first and the last.</summary>
public sealed class Curve(params (float At, float Value)[] keys)
{
    /// <summary>The same everywhere.</summary>
    public static implicit operator Curve(float value) => new((0, value));

    public float Evaluate(float at)
    {
        if (at <= keys[0].At) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            var (from, to) = (keys[i - 1], keys[i]);
            if (at < to.At) return from.Value + (to.Value - from.Value) * (at - from.At) / (to.At - from.At);
        }
        return keys[^1].Value;
    }
}

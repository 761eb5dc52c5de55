namespace Zolo.DiceTable;

using Zolo.Engine;

/// <summary>The die as it is seen. What it shows has been decided before it is thrown.</summary>
public sealed class Die : Node
{
    /// <summary>How long a throw takes.</summary>
    public const double RollTime = 0.8;

    const float tilt = 8;

    static readonly Picture[] faces = [.. Enumerable.Range(1, 6).Select(static eyes => Pictures.Get($"dicetable/die-{eyes}"))];
    static readonly Picture[] phases = [.. Enumerable.Range(1, 6).Select(static phase => Pictures.Get($"dicetable/tumble-{phase}"))];

    readonly Image picture = new(faces[5]);

    public Die() : base("Die")
    {
        Add(picture);
        Rotation = tilt;
    }

    protected override void Resized() => Show(picture.Art!, false);

    void Show(Picture art, bool tumbles)
    {
        picture.Art = art;
        // The pictures of a tumbling die have more room round it.
        picture.Size = Size * (tumbles ? 1.4f : 1);
        picture.Position = tumbles ? new(Width * 0.5f, Height * 0.46f) : Size / 2;
    }

    /// <summary>A small shake: somebody is about to throw it. It still shows the last throw.</summary>
    public void Shake()
    {
        picture.StopMotion();
        picture.Tween(0.4, time => picture.Rotation = 14 * MathF.Sin(time * 8 * MathF.PI) * (1 - time));
    }

    /// <summary>It tumbles, bounces three times, and lies with that face up.</summary>
    public IEnumerator<Wait> Roll(int eyes)
    {
        AudioManager.instance?.PlayAudioClip("die", 1);
        picture.StopMotion();
        picture.Rotation = 0;
        picture.Tween(RollTime, time =>
        {
            Show(phases[(int)(time * 15) % phases.Length], true);
            picture.Y -= Height * 0.5f * MathF.Abs(MathF.Sin(time * 3 * MathF.PI)) * (1 - time);
        }).Ease(Ease.Linear);
        yield return Wait.Seconds(RollTime);
        picture.StopMotion();
        Show(faces[Math.Clamp(eyes, 1, 6) - 1], false);
        picture.Punch();
    }
}

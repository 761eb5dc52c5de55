namespace Zolo.RoroVaru;

/// <summary>Counts down the whole match. Each minute lasts 59 seconds and a moment.</summary>
public sealed class RushLudoClock(int minutes)
{
    public int min { get; private set; } = minutes;
    public float sce { get; private set; } = 59;
    public bool IsRunning { get; private set; } = true;

    public void Advance(float seconds)
    {
        if (!IsRunning) return;
        if (sce >= 0) sce -= seconds;
        else if (min > 0) (min, sce) = (min - 1, 59);
        else (IsRunning, sce) = (false, 0);
    }

    /// <summary>Rounded first, so that no minute has a second too much.</summary>
    int Seconds => Math.Max(0, (int)MathF.Round(sce));

    public string Text => $"{min}:{Seconds:00}";

    /// <summary>Seconds until the match ends.</summary>
    public float Left => 59 * min + sce;

    /// <summary>What is left of the running minute, from 1 to 0.</summary>
    public float Share => Math.Clamp(sce / 59, 0, 1);
}

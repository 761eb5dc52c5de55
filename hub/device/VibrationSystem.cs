using Zolo.Engine;

/// <summary>Short buzzes for strong moments, one at a time, while the player has vibration switched on.</summary>
public sealed class VibrationSystem : Component
{
    /// <summary>Lengths in milliseconds.</summary>
    public enum DurationType { MINIMAL = 50, MEDIUM_SHORT = 100, MEDIUM = 200, MEDIUM_HIGH = 400, MAX = 600 }

    IntervalMonitor vibrationMonitor;
    bool isBusy;

    public static VibrationSystem? instance => World.Published<VibrationSystem>();

    sealed class Silence { public bool Muted; }

    /// <summary>No buzzes for now, whatever the player's switch says.</summary>
    public static bool Muted { get => World.Own<Silence>().Muted; set => World.Own<Silence>().Muted = value; }

    protected override void Awake() => PublishOrLeave();

    public static bool IsOn() => GlobalSettings.instance.globalSettingsDataObject.VibrationOn;

    public void Vibrate(DurationType _dt) => Vibrate((int)_dt);

    public void Vibrate(int _milliseconds)
    {
        if (isBusy || Muted || !IsOn()) return;
        _milliseconds = Math.Clamp(_milliseconds, 50, 600);
        vibrationMonitor = new IntervalMonitor(_milliseconds / 1000f);
        isBusy = true;
        Vibration.Vibrate(_milliseconds);
    }

    protected override void Update()
    {
        if (!isBusy) return;
        vibrationMonitor.timePassed += World.Delta;
        if (vibrationMonitor.timePassed <= vibrationMonitor.timeInterval) return;
        isBusy = false;
        vibrationMonitor.timePassed = 0;
    }
}

/// <summary>The device's motor. A desktop has none, so the buzz is only noted.</summary>
public static class Vibration
{
    /// <summary>Set by a host that has a motor.</summary>
    public static Action<long>? Motor { get; set; }

    public static void Vibrate(long milliseconds)
    {
        Log.Info($"Vibration for {milliseconds} ms");
        Motor?.Invoke(milliseconds);
    }
}

/// <summary>Counts time towards an interval.</summary>
public struct IntervalMonitor(float interval)
{
    public float timePassed = 0;
    public float timeInterval = interval;

    public void SetInterval(float _newInterval) => timeInterval = _newInterval;

    // ---- given

    public readonly float GetInterval() => timeInterval;
}

namespace NineCardGame;

/// <summary>Does something once when enough time has passed. Its owner lets the time pass and says when to look.</summary>
public class Ticker
{
    double frequencyTime, currentPassedTime;
    Action? actionToRun;

    public Ticker() => Reset();

    public bool isRunning { get; private set; }

    public virtual void Reset()
    {
        isRunning = false;
        currentPassedTime = 0;
    }

    public void Start() => isRunning = true;

    public void UpdateTick(double seconds) => currentPassedTime += seconds;

    public bool HasEnoughTimePassed => frequencyTime < currentPassedTime;

    public void QueAction(Action action) => actionToRun = action;

    /// <param name="willPersist">keeps what is done for another time</param>
    public void Execute(bool willPersist)
    {
        if (actionToRun is not { } action) return;
        if (!willPersist) actionToRun = null;
        Reset();   // first: what is done may start it anew
        action();
    }

    public void SetFrequency(double seconds) => frequencyTime = seconds;

    /// <summary>For owners that do nothing else with it: lets the time pass and does what is due.</summary>
    public void Run(double seconds, bool willPersist = false)
    {
        if (!isRunning) return;
        UpdateTick(seconds);
        if (HasEnoughTimePassed) Execute(willPersist);
    }

    // ---- given

    public double GetFrequency() => frequencyTime;
}

namespace CallBridge;

using Zolo.Engine;

/// <summary>Tries on a short list how numbers fall into runs of equal or following ones, and logs them.</summary>
public sealed class Main : Component
{
    static readonly int[] numbers = [1, 2, 3, 5, 5, 6, 9, 10, 12, 12, 14];

    protected override void Start()
    {
        List<List<int>> runs = [];
        foreach (int number in numbers)
            if (runs.Count > 0 && number - runs[^1][^1] is 0 or 1) runs[^1].Add(number);
            else runs.Add([number]);
        foreach (var run in runs)
        {
            Log.Info("COUNT: " + run.Count);
            foreach (int number in run) Log.Info($"DATA: ({number})");
        }
    }
}

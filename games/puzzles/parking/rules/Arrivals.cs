namespace VuzoVuzovo;

using System.Numerics;

/// <summary>Who stands on a pad in this run. A level is solved when every car does that has one.</summary>
public sealed class Arrivals
{
    const float near = 0.0001f;

    /// <summary>Cars with a pad.</summary>
    public int m_TotalDestinationCount { get; set; }
    public int m_CarReachedDestinationCounter { get; private set; }

    public bool IsSolved => m_CarReachedDestinationCounter == m_TotalDestinationCount;

    /// <summary>A line that was led to the pad ends exactly on its middle.</summary>
    public static bool IsOnPad(CarType car, Vector3 end, Vector3 pad) => car == CarType.DESTINATION_TYPE && Utility.Apart(end, pad) <= near;

    public void Begin() => m_CarReachedDestinationCounter = 0;
    public void Arrive() => m_CarReachedDestinationCounter++;

    /// <summary>It was hit on its pad: a wreck has not arrived.</summary>
    public void Lose() => m_CarReachedDestinationCounter--;
}

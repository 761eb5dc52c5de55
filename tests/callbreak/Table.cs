namespace Zolo.CallBreak.Tests;

using global::CallBreak;

/// <summary>Call Break in the hands of a finger.</summary>
sealed class Table(int seed, bool isTvMatch = false) : TrickTable(seed, () => new CallBreakScene { IsTvMatch = isTvMatch })
{
    public new CallBreakPlayer[] Seats => [.. base.Seats.Cast<CallBreakPlayer>()];
    public BasicFinalScoreBoard End => Find<BasicFinalScoreBoard>();
}

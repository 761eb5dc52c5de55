namespace DropBalls;

/// <summary>Everything that takes part in the rules is known by its name; any other name belongs to no kind.</summary>
public static class Kinds
{
    public const string GreyBallName = "b";
    /// <summary>Big balls too, and a grey ball from the moment it starts to take colour.</summary>
    public const string ColoredBallName = "cb";
    public const string PottedBallName = "pb";
    public const string PotName = "pt";
    public const string BombName = "bm";
    public const string SpikeName = "sp";
}

namespace Zolo.Chess.Opponent;

/// <summary>What a level of the computer can do.</summary>
/// <param name="Depth">half-moves it looks ahead in full</param>
/// <param name="Positions">positions it may look at for one move</param>
/// <param name="Wobble">how far its judgement of a move strays, in hundredths of a pawn</param>
/// <param name="Oversight">of a hundred pieces of the other side, so many are not noticed when it thinks about a move</param>
public sealed record Skill(int Depth, long Positions, int Wobble, int Oversight)
{
    /// <summary>The strength is given as a rating: 100 is a beginner, 2500 plays as well as it can.</summary>
    public static Skill For(int elo) => elo switch
    {
        < 300 => new(1, 20_000, 90, 14),
        < 1000 => new(2, 50_000, 45, 5),
        < 2000 => new(4, 400_000, 15, 0),
        _ => new(64, long.MaxValue, 0, 0),
    };
}

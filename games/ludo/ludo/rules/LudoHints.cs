namespace Zolo.Ludo;

/// <summary>What somebody new can't see on the board, said where the question arises.</summary>
public static class LudoHints
{
    /// <summary>Which throw brings a pawn out or home, while some move nobody; else nothing.</summary>
    public static string WaitsFor(LudoPlayer player)
    {
        int[] ways = [.. player.pawns.Where(static pawn => pawn.mStatus == PawnStatus.RUN).Select(static pawn => pawn.GetRemainingMove)];
        return ways.Length == 0 ? "start with a 6" : ways.Max() < 6 ? $"home with a {ways.Min()}" : "";
    }

    /// <summary>Asks for a pawn, and names the safe places when one can be reached: the starts bear arrows, the others stars.</summary>
    public static string Choose(IEnumerable<LudoPawn> playable, int eyes)
    {
        int[] safe = [.. playable.Where(static pawn => pawn.mStatus == PawnStatus.RUN).Select(pawn => pawn.PointAfter(eyes)).Where(LudoRoad.IsStar)];
        return safe.Length == 0 ? "Choose a pawn" : safe.All(LudoRoad.IsStart) ? "Choose: arrows are safe" : "Choose: stars are safe";
    }
}

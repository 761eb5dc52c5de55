namespace Zolo.Ludo;

/// <summary>Chooses for a computer player: it catches, comes out, chases, and brings the exposed into safety, in this order.</summary>
public static class LudoBot
{
    public static LudoPawn AiPawnSelection(LudoGameManager match, LudoPlayer player,
        IReadOnlyList<LudoPawn> playablePawns, int eyes, Random random, Action<string>? log = null)
    {
        log?.Invoke($"- Ai : {player.mColorTpye} playablePawns  {playablePawns.Count}");
        var opponents = match.GetOpponentPawns(player).Select(static pawn => pawn.pointIndex).ToArray();
        List<LudoPawn> kills = [], yard = [], chasing = [], exposed = [];
        foreach (var pawn in playablePawns)
        {
            if (pawn.mStatus == PawnStatus.DEATH)
            {
                yard.Add(pawn);
                continue;
            }
            if (!pawn.IsSafePoint && pawn.pointIndex <= 50) exposed.Add(pawn);
            int landing = (pawn.pointIndex + eyes) % LudoRoad.Ring;
            if (opponents.Contains(landing)) kills.Add(pawn);
            if (opponents.Any(at => at - landing is (>= 1 and <= 4) or (< 0 and <= 5 - LudoRoad.Ring))) chasing.Add(pawn);
        }
        var (chosen, rule) = Choose();
        log?.Invoke("currentPawn   ---------  " + rule);
        log?.Invoke("====================");
        return chosen;

        (LudoPawn, string) Choose()
        {
            if (kills.Count > 0) return (MostAdvanced(kills), "1");
            if (yard.Count > 0) return (yard[random.Next(yard.Count)], "2");
            if (chasing.Count > 0)
            {
                if (exposed.Count == 0) return (LeastAdvanced(chasing), "3.2");
                var both = chasing.FindAll(exposed.Contains);
                log?.Invoke("backAndNotSafePlayablePawns   " + both.Count);
                return both.Count > 0 ? (LeastAdvanced(both), "3.1") : (LeastAdvanced(chasing), "3.1.1");
            }
            return exposed.Count > 0 ? (MostAdvanced(exposed), "4") : (LeastAdvanced(playablePawns), "5");
        }
    }

    static LudoPawn MostAdvanced(IEnumerable<LudoPawn> pawns) => pawns.OrderBy(static pawn => pawn.GetRemainingMove).First();
    static LudoPawn LeastAdvanced(IEnumerable<LudoPawn> pawns) => pawns.OrderBy(static pawn => pawn.GetRemainingMove).Last();
}

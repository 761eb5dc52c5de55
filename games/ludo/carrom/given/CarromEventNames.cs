namespace CARROM;

/// <summary>Names for finer reports than the hub's start and end of a game; nothing sends them yet.</summary>
public static class CarromEventNames
{
    public const string MATCH_START = "carrom_match_start", MATCH_START_VS_AI = "carrom_match_vs_ai", MATCH_START_VS_PVP = "carrom_match_vs_pvp";
    public const string AI_MATCH_WIN = "carrom_match_win_ai", AI_MATCH_LOOSE = "carrom_match_loose_ai", LOOSER_PUCK_COUNT = "carrom_looser_puck_count";
    public const string MATCH_COMPLETE = "carrom_match_complete", MATCH_WIN = "carrom_match_win";
}

/// <summary>Names under which results may be reported.</summary>
public static class SpadesStrings
{
    public static readonly string GAME_COMPLETE = "spades_game_complete", NEW_ROUND = "spades_new_round",
        GAME_RESULT_WIN = "spades_game_won", GAME_RESULT_LOOSE = "spades_game_loose", BLIND_NIL = "spades_playing_blind_nil";
}

namespace CallBridge;

/// <summary>Names under which results may be reported.</summary>
public static class CallBridgeStrings
{
    public static readonly string GAME_COMPLETE = "callbridge_game_complete", NEW_ROUND = "callbridge_new_round",
        GAME_RESULT_WIN = "callbridge_game_won", GAME_RESULT_LOOSE = "callbridge_game_loose";
}

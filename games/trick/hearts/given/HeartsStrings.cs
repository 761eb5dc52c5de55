/// <summary>Names under which results may be reported.</summary>
public static class HeartsStrings
{
    public static readonly string GAME_COMPLETE = "hearts_game_complete", NEW_ROUND = "hearts_new_round",
        GAME_RESULT_WIN = "hearts_game_won", GAME_RESULT_LOOSE = "hearts_game_loose", SHOOTING_THE_MOON = "hearts_shooting_the_moon";
}

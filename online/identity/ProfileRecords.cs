namespace IdentityAndSocial;

public enum PlayerProfileUpdateType { NONE, ALL, PROFILE_PICTURE, PROFILE_INFO, GAME_STAT, SESSION_DATA, OTHERS }
public enum LeaderboardType { HALL_OF_FAME, GLOBAL, FRIEND }
public enum SexType { MALE, FEMALE, UNSPECIFIED }
public enum GameResultStatus { WIN, LOSE, DRAW }

/// <summary>What the profile service answers to a login.</summary>
public sealed class StartupData
{
    public string DisplayName = "";
    public string AvatarUrl = "";
    public string CountryCode = "";
    public int XP;
    public int Sex;
    public int Age = -1;
    public GameStat[] GameStats = [];
    public GameConfig[] GamePool = [];

    /// <summary>What the service leaves out or answers with null is empty.</summary>
    public StartupData Whole()
    {
        DisplayName ??= "";
        AvatarUrl ??= "";
        CountryCode ??= "";
        GameStats = [.. (GameStats ?? []).Where(static stat => stat is not null)];
        GamePool = [.. (GamePool ?? []).Where(static game => game is not null)];
        foreach (var game in GamePool) game.LeaderBoardNames ??= [];
        return this;
    }
}

/// <summary>One game's statistics.</summary>
public sealed class GameStat
{
    public string GameName = "";
    public int GameId;
    public int WinCount;
    public int LoseCount;
    public int DrawCount;
    public int Score;
    public float TimeSpent;
}

/// <summary>A game that may report results and has leaderboards.</summary>
public sealed class GameConfig
{
    public string GameName = "";
    public string GameId = "";
    public List<string> LeaderBoardNames = [];
}

/// <param name="NextReset">universal time, unless it says that it is local</param>
public sealed record LeaderBoardResult(IReadOnlyList<LeaderBoardRow> Entries, DateTime? NextReset);

public sealed class PlayerProfileUpdateArgs(PlayerProfileUpdateType type, params string[] games) : EventArgs
{
    public PlayerProfileUpdateType UpdateType { get; } = type;
    public string[] NameOfGamesToUpdateStat { get; } = games;
}

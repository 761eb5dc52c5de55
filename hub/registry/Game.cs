namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;

/// <summary>
/// All that the hub knows of one game. Each game gives one such record; app/Games.cs lists them. Nothing changes it at
/// run time. Another way to the same game is a second record: <c>game with { AssociatedLobby = lobby }</c>.
/// </summary>
public sealed record Game
{
    public enum Type { OFFLINE, ONLINE, LIVE, OTHER }
    public enum Category { ACTION, BOARD, CARD, TRIVIA, CASUAL, WORD, OTHER }
    public enum ButtonStyle { BLUE, GREEN, PURPLE, RED }
    public enum BannerAdPosition { NONE, TOP, BOTTOM }
    /// <summary>When an interstitial advertisement may come: never, or at the ends that the game reports.</summary>
    public enum InteristitialFireState { NONE, GAME_END, ROUND_END }

    /// <summary>A number that is never used for another game: saved files hold it.</summary>
    public string Id { get; init; } = "";
    public string DisplayName { get; init; } = "New Game";
    public string Description { get; init; } = "";
    public string UniqueName { get; init; } = "";
    public IReadOnlyList<string> Keywords { get; init; } = [];

    /// <summary>Shown first when the game opens; it goes on by calling <see cref="GameManager.LoadGameScene"/> itself.</summary>
    public SceneReference? LoadingScene { get; init; }
    public Orientation LoadingSceneOrientation { get; init; }
    public SceneReference? ModeSelectionScene { get; init; }
    public Orientation ModeSelectionSceneOrientation { get; init; }
    /// <summary>The scenes in which the game is played; the first one opens by default.</summary>
    public IReadOnlyList<SceneReference> GameScenes { get; init; } = [];
    public Orientation GameSceneOrientation { get; init; }
    /// <summary>Where closing the game leads; the main lobby when there is none.</summary>
    public Lobby? AssociatedLobby { get; init; }

    public GameIcon? Icon { get; init; }
    public ButtonStyle Style { get; init; }
    public Picture? Banner { get; init; }
    public Type GameType { get; init; }
    public Category GameCategory { get; init; }
    public string AnalyticsPrefix { get; init; } = "";
    /// <summary>Names the file of <see cref="DataManager"/>.</summary>
    public string SaveFileName { get; init; } = "";
    public int MinPlayerCount { get; init; }
    public int MaxPlayerCount { get; init; }

    public BannerAdPosition BannerAdPos { get; init; }
    public InteristitialFireState InteristitialState { get; init; }
    /// <summary>So many reported ends between two interstitials.</summary>
    public int InteristitialCounter { get; init; }
    public float InteristitialDelayTime { get; init; }

    public override string ToString() => DisplayName;

    // Two ways to one game are two things, however alike.
    public bool Equals(Game? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    // ---- given

    public string LeaderBoardHeader { get; init; } = "";
    public string MultiplayerPluginName { get; init; } = "";
}

/// <summary>A screen from which games are opened.</summary>
public sealed class Lobby
{
    public string Name { get; init; } = "";
    public required SceneReference LobbyScene { get; init; }
    public Orientation Orientation { get; init; }
    public string AnalyticsPrefix { get; init; } = "";

    public override string ToString() => Name;
}

/// <summary>Which lobbies and games make up the program.</summary>
public sealed class AppTemplate
{
    public SceneReference PersistentScene { get; init; } = new("Persistent");
    public required Lobby MainLobby { get; init; }
    public IReadOnlyList<Game> AllGames { get; init; } = [];
    public IReadOnlyList<Lobby> AllOtherLobbies { get; init; } = [];
}

/// <summary>With ZOLO_OLD games show their own menus and two-person modes; with ZOLO_LITE a tap in the lobby starts play at once.</summary>
public enum AppTemplateType { NONE, ZOLO_LITE, ZOLO_OLD }

/// <summary>One seat of an online match on its way from the game backend to a table.</summary>
public sealed class GamePlayer
{
    public Picture? PlayerPicture { get; set; }
    public Picture? PlayerFrame { get; set; }
    public string PlayerName { get; set; } = "";
    public string PlayerLevel { get; set; } = "";
}

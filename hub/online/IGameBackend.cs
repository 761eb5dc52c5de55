namespace ZoloKit.GameManagementSystem;

using TrovServer;
using TrovServer.Game;
using Zolo.Engine;

/// <summary>What the hub asks of the game backend. The room that speaks with it fills this in; until then there is none.</summary>
public interface IGameBackend
{
    /// <summary>The player signed in there; nothing before the login has answered.</summary>
    Player? PlayerInfo { get; }
    string FirebaseToken { set; }
    /// <summary>Calls back with the match, or with nothing when the backend has none or cannot be reached.</summary>
    void GameStart(int gameId, int totalPlayer, string gameMode, Action<MatchInfo?> gamePlayCallback);
    void GameOver(int position, int totalRound, Action<GameOverData?> gameOverCallback);
    /// <summary>The match in play, or being drawn, is lost. Nothing happens when there is none, or when its result is told.</summary>
    void GiveUp();
    void ShowLeaderboard(string gameId, bool isFriend);
}

/// <summary>The panel and the toast that tell of a poor connection.</summary>
public interface IPoorConnectionPanel
{
    void Show(Action playOfflineAction, Action tryAgainAction);
    void ToastShow(int time, Action? onHideAction);
    void Hide();
}

/// <summary>The signed-in player's profile, if the program has profiles.</summary>
public interface IPlayerProfile
{
    bool IsProfileReady { get; }
    string DisplayName { get; }
    Picture? ProfilePicture { get; }
    string PlayfabId { get; }
    event Action? Updated;
}

/// <summary>Where the online rooms register what they offer to the hub.</summary>
public sealed class OnlineServices
{
    public static OnlineServices Current => World.Own<OnlineServices>();

    public IGameBackend? Backend { get; set; }
    public IPoorConnectionPanel? PoorConnection { get; set; }
    public IPlayerProfile? Profile { get; set; }

    /// <summary>The face of whoever is logged in; a guest, or one without a picture, has that of the house.</summary>
    public static Picture OwnFace => Current.Profile is { IsProfileReady: true, ProfilePicture: { } face } ? face : Faces.You.Picture;

    /// <summary>Makes the profile's pages beside the given one, which holds the lobby's games. Nothing without a profile service.</summary>
    public Func<Node, IProfileMenu>? ProfileMenu { get; set; }
    /// <summary>Makes the chat on the given node. Nothing without a chat server.</summary>
    public Func<Node, IChatRoom>? ChatRoom { get; set; }
}

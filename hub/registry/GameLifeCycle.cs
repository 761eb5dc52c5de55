namespace ZoloKit.GameManagementSystem;

/// <summary>The steps of a game's life, in the order in which a visit meets them.</summary>
public enum StateChangeCommand
{
    PREREQUISITE,
    IN_LOBBY,
    GAME_OPENED,
    GAME_LOADING_SCREEN_LOADED,
    GAME_MODE_SELECTION_SCREEN_LOADED,
    GAME_SCENE_LOADED,
    /// <summary>The player asked for a restart and the old scene is about to go: drop what was saved of the session.</summary>
    GAME_SCENE_RELOADED_IMMIDIATE,
    GAME_SCENE_RELOADED,
    GAME_QUIT,
}

public sealed class GameLifeCycleEventArgs(StateChangeCommand command, Game? game = null, Lobby? lobby = null) : EventArgs
{
    public Game? Game { get; } = game;
    /// <summary>Set only when <see cref="GameManager.GoToLobby"/> has arrived.</summary>
    public Lobby? Lobby { get; } = lobby;
    public StateChangeCommand StateChangeCommand { get; } = command;
}

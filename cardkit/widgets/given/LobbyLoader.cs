using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>A guard for scenes that cannot stand alone: without a lobby or a game beside them it opens the lobby.</summary>
public sealed class LobbyLoader : Component
{
    protected override void Start()
    {
        if (!World.Scenes.Any(static scene => scene.Name.Contains("lobby_scene") || scene.Name.Contains("game_scene"))) GameManager.Instance?.GoToLobby(null);
    }
}

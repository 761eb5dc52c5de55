namespace ZOLOTV;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>The record of a table that is only watched, beside that of the game itself.</summary>
public static class LiveGame
{
    /// <param name="television">where leaving the table leads</param>
    public static Game Of(Game game, string id, Lobby television, Func<Scene> table) => new()
    {
        Id = id, DisplayName = game.DisplayName, UniqueName = game.UniqueName + "_live",
        AnalyticsPrefix = game.AnalyticsPrefix + "_live", SaveFileName = game.SaveFileName + "_live",
        Icon = game.Icon, GameCategory = game.GameCategory, GameType = Game.Type.LIVE, AssociatedLobby = television,
        GameScenes = [new SceneReference(game.UniqueName + "_live_game_scene", table)], GameSceneOrientation = game.GameSceneOrientation,
    };
}

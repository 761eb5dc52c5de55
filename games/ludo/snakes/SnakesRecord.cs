namespace Zolo.Snakes;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class SnakesRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Snakes and Ladders", Description = "Up the ladders, down the snakes.", UniqueName = "snakes_and_ladders",
        Keywords = ["snakes", "ladders", "dice", "ludo", "board"], AnalyticsPrefix = "snakes_and_ladders", SaveFileName = "snakes_and_ladders",
        Icon = new("snakes", 0xFFE58A, 0xF2A01E, 0xB0620A), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 4,
        GameScenes = [SceneReference.To<SnakesScene>("snakes_game_scene")], GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace Connect4;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class ConnectFourRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Connect Four", Description = "Four of your pieces in a row win.", UniqueName = "connect4",
        Keywords = ["four", "row", "drop", "board"], AnalyticsPrefix = "connect4", SaveFileName = "connect4",
        Icon = new("connectfour", 0xFFE08A, 0xF5A01E, 0xB0600A), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<ConnectFourScene>("connectfour_game_scene")],
        GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace CARROM;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class CarromRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Carrom", Description = "Flick the striker and pocket your pucks.", UniqueName = "carrom",
        Keywords = ["striker", "disc", "puck", "queen", "board", "pool"], AnalyticsPrefix = "carrom", SaveFileName = "carrom",
        Icon = new("carrom", 0xFFB36B, 0xD9561E, 0x8A2F0C), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<CarromScene>("carrom_game_scene")], GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END,
    };
}

namespace VuzoVuzovo;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class ParkingRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Parking Puzzle", Description = "Draw a way for every car. They all drive at once.", UniqueName = "parkingpuzzle",
        Keywords = ["car", "park", "draw", "puzzle", "traffic"], AnalyticsPrefix = VuzoVuzovoGameAnalytics.gameNamePrefix, SaveFileName = "parkingpuzzle",
        Icon = new("parking", 0xB8EE8A, 0x3FA640, 0x1E6B2C), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<ParkingScene>("parking_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

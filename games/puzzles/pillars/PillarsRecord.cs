namespace Where_is_the_floor;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class PillarsRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Pillars", Description = "Roll into the dark: the floor rises to meet you.", UniqueName = "findfloor",
        Keywords = ["ball", "roll", "floor", "puzzle", "maze"], AnalyticsPrefix = floor_Analytics.gameNamePrefix, SaveFileName = "findfloor",
        Icon = new("pillars", 0xFFC98A, 0xF07A2A, 0x9A420C), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<PillarsScene>("pillars_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

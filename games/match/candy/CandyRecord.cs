namespace CandyMatch;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class CandyRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Candy Match", Description = "Swap sweets, clear the board and reach every goal.", UniqueName = "candymatch",
        Keywords = ["candy", "sweets", "match", "three", "swap", "levels"], AnalyticsPrefix = "candymatch", SaveFileName = "candymatch",
        Icon = new("candy", 0xFFC1DA, 0xEE4F96, 0x9C1F5C), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<CandyScene>("candy_game_scene")], GameSceneOrientation = Orientation.Any,
    };
}

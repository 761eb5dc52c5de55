namespace Zolo.TeenPatti;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>What the hub knows of Teen Patti.</summary>
public static class TeenPattiRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Teen Patti", UniqueName = "teenpatti", AnalyticsPrefix = "teenpatti", SaveFileName = "teenpatti",
        Description = "Three cards, five players, one pot", Keywords = ["cards", "three", "blind", "chaal", "pot"],
        Icon = new("teenpatti", 0xFF6A7E, 0xB3123F, 0x6E0A2C), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<TeenPattiScene>("teenpatti_game_scene")], GameSceneOrientation = Orientation.Any,
    };
}

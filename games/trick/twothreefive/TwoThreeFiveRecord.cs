namespace VoradAroRavi;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Two-Three-Five as the hub knows it.</summary>
public static class TwoThreeFiveRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Two-Three-Five", Description = "Five tricks, three or two: whoever fell short pays in cards.", UniqueName = "twothreefive",
        Keywords = ["235", "trick", "trump", "three players", "cards"], AnalyticsPrefix = "twothreefive", SaveFileName = "twothreefive",
        Icon = new("twothreefive", 0xA9F5E4, 0x1FA8A2, 0x0B6468), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<TwoThreeFiveScene>("twothreefive_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace Match3;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Match3 as the hub knows it.</summary>
public static class Match3Record
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Match3", Description = "One card, several lines: build combos on the card table.", UniqueName = "match3",
        Keywords = ["cards", "grid", "lines", "combo", "trio", "match 3"], AnalyticsPrefix = "match3", SaveFileName = "match3",
        Icon = new("match3", 0xF28BB8, 0xB02068, 0x6E0F40), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<Match3Scene>("match3_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

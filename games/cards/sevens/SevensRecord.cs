using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Sevens as the hub knows it.</summary>
public static class SevensRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Sevens", Description = "Build the rows out from the sevens and be rid of your cards first.", UniqueName = "sevens",
        Keywords = ["seven", "rows", "cards", "shed"], AnalyticsPrefix = "sevens", SaveFileName = "sevens",
        Icon = new("sevens", 0xD2F07E, 0x5FA31E, 0x37690C), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<SevenScene>("sevens_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

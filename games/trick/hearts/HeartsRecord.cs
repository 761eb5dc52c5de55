namespace Hearts;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Hearts as the hub knows it.</summary>
public static class HeartsRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Hearts", Description = "Take no hearts, fear the queen, or shoot the moon.", UniqueName = "hearts",
        Keywords = ["trick", "queen", "moon", "cards", "pass"], AnalyticsPrefix = "hearts", SaveFileName = "hearts",
        Icon = new("hearts", 0xB277F2, 0x5A27A8, 0x371470), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<HeartsScene>("hearts_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

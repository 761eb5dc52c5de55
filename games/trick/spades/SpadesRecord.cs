using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Spades as the hub knows it.</summary>
public static class SpadesRecord
{
    public static ZoloKit.GameManagementSystem.Game Record(string id) => new()
    {
        Id = id, DisplayName = "Spades", Description = "You and your partner against two: bid together, cover the nil, mind the bags.", UniqueName = "spades",
        Keywords = ["trick", "partner", "bid", "cards", "nil", "bags"], AnalyticsPrefix = "spades", SaveFileName = "spades",
        Icon = new("spades", 0xFFE27A, 0xF39A16, 0xB45F06), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<SpadesScene>("spades_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

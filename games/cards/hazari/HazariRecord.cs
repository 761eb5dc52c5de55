namespace Hazari;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Hazari as the hub knows it.</summary>
public static class HazariRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Hazari", Description = "Thirteen cards, four hands: arrange them better than the others.", UniqueName = "hazari",
        Keywords = ["hazari", "thousand", "arrange", "cards"], AnalyticsPrefix = "hazari", SaveFileName = "hazari",
        Icon = new("hazari", 0xE98BE6, 0x8A2499, 0x571062), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<HazariScene>("hazari_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

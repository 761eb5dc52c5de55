namespace Zolo.Memory;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class MemoryRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Card Memory", Description = "Find the pairs before the other does.", UniqueName = "card_memory",
        Keywords = ["memory", "pairs", "match", "cards"], AnalyticsPrefix = "card_memory", SaveFileName = "card_memory",
        Icon = new("memory", 0x8FB8FF, 0x5646C8, 0x2E2280), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<MemoryScene>("memory_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace IndianRummy;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Indian Rummy as the hub knows it.</summary>
public static class IndianRummyRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Indian Rummy", Description = "Thirteen cards, two lives: sort them before the others do.", UniqueName = "indianrummy",
        Keywords = ["rummy", "rami", "sequence", "joker", "cards"], AnalyticsPrefix = "indianrummy", SaveFileName = "indianrummy",
        Icon = new("indianrummy", 0x7BE08C, 0x148A5C, 0x0A573C), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<IndianRummyScene>("indianrummy_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

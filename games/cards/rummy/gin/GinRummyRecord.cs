namespace Rummy;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Gin Rummy as the hub knows it.</summary>
public static class GinRummyRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Gin Rummy", Description = "Ten cards, one opponent: sort faster, knock first.", UniqueName = "ginrummy",
        Keywords = ["rummy", "gin", "knock", "rami", "cards"], AnalyticsPrefix = "gin_rummy", SaveFileName = "ginrummy",
        Icon = new("ginrummy", 0xB9EEFF, 0x3C9BEA, 0x1C5FA8), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<GinRummyScene>("ginrummy_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

namespace Rummy;

/// <summary>Gin Rummy as the hub knows it.</summary>
public static class GinRummyRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Gin Rummy", Description = "Ten cards, one opponent: sort faster, knock first.", UniqueName = "ginrummy",
        Keywords = ["rummy", "gin", "knock", "rami", "cards"], AnalyticsPrefix = "gin_rummy", SaveFileName = "ginrummy",
        Icon = GameIcon.Of("gin-rummy").Whole, GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<GinRummyScene>("ginrummy_game_scene")], GameSceneOrientation = Orientation.Landscape,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

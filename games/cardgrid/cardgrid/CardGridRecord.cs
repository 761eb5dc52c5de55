namespace PavrikImproved;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Card Grid as the hub knows it.</summary>
public static class CardGridRecord
{
    /// <param name="shell">the game as a program of its own; the hub doesn't open it</param>
    public static Game Record(string id, SceneReference? shell = null) => new()
    {
        Id = id, DisplayName = "Card Grid", Description = "Lay cards side by side: every line of three pays.", UniqueName = "cardgrid",
        Keywords = ["cards", "grid", "lines", "runs", "trio", "match"], AnalyticsPrefix = "cardgrid", SaveFileName = "cardgrid",
        Icon = new("cardgrid", 0xFFC46B, 0xEE7A1C, 0x96450A), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<CardGridScene>("cardgrid_game_scene"), .. shell is null ? Array.Empty<SceneReference>() : [shell]],
        GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

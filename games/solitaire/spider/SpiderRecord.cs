namespace Spider;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class SpiderRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Spider", Description = "Ten columns, eight runs from King to Ace.", UniqueName = "spider",
        Keywords = ["solitaire", "patience", "spider", "cards"], AnalyticsPrefix = "spider", SaveFileName = "spider",
        Icon = new("spider", 0xE9CBFF, 0xA05FE0, 0x5E2A9C), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<SpiderScene>("spider_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

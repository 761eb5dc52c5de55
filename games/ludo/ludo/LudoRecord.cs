namespace Zolo.Ludo;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class LudoRecord
{
    /// <param name="race">the timed race, which the first screen leads to</param>
    public static Game Record(string id, SceneReference? race = null) => new()
    {
        Id = id, DisplayName = "Ludo", Description = "Bring four pawns home.", UniqueName = "ludo",
        Keywords = ["ludo", "dice", "pawn", "board", "roro", "varu"], AnalyticsPrefix = "ludo", SaveFileName = "ludo",
        Icon = new("ludo", 0x69BDFF, 0x1F58C8, 0x123A86), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 4,
        GameScenes = [SceneReference.To<LudoScene>("ludo_game_scene"), .. race is null ? Array.Empty<SceneReference>() : [race]],
        GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

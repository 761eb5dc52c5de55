using Zolo.Engine;
using ZoloKit.GameManagementSystem;

namespace Zolo.Ludo;

public static class LudoRecord
{
    /// <param name="race">the timed race, which the first screen leads to</param>
    public static Game Record(string id, SceneReference? race = null) => new()
    {
        Id = id, DisplayName = "Ludo", Description = "Bring four pawns home.", UniqueName = "ludo",
        Keywords = ["ludo", "dice", "pawn", "board", "roro", "varu"], AnalyticsPrefix = "ludo", SaveFileName = "ludo",
        Icon = GameIcon.Of("ludo").Whole, GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 4,
        GameScenes = [SceneReference.To<LudoScene>("ludo_game_scene"), .. race is null ? Array.Empty<SceneReference>() : [race]], GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

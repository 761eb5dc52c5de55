namespace PokerCardGame;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Poker as the hub knows it.</summary>
public static class PokerRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Poker", Description = "Texas hold'em against four: read the board, press your luck.", UniqueName = "poker",
        Keywords = ["holdem", "texas", "bluff", "chips", "cards"], AnalyticsPrefix = "poker", SaveFileName = "poker",
        Icon = new("poker", 0x5F74D8, 0x26307F, 0x131A4E), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<PokerScene>("poker_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

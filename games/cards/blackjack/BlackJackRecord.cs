namespace ZOLO_BlackJack;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Blackjack as the hub knows it.</summary>
public static class BlackJackRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Blackjack", Description = "Closer to 21 than the dealer, and not one point more.", UniqueName = "blackjack",
        Keywords = ["21", "twenty-one", "dealer", "chips", "cards"], AnalyticsPrefix = "blackjack", SaveFileName = "blackjack",
        Icon = new("blackjack", 0x6B5580, 0x21102C, 0x0C0512), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<BlackJackScene>("blackjack_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace ClassicSolitaire;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class KlondikeRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Klondike", Description = "Sort the pack from Ace to King.", UniqueName = "klondike",
        Keywords = ["solitaire", "patience", "klondike", "cards"], AnalyticsPrefix = "klondike", SaveFileName = "klondike",
        Icon = new("klondike", 0x62D394, 0x0C7A55, 0x064B37), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<KlondikeScene>("klondike_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace NineCardGame;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Nine Card as the hub knows it.</summary>
public static class NineCardRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Nine Card", Description = "Nine cards, three hands, three quick rounds for the pot.", UniqueName = "ninecard",
        Keywords = ["nine", "9", "three", "arrange", "cards"], AnalyticsPrefix = "nine_card", SaveFileName = "ninecard",
        Icon = new("ninecard", 0xFFA38C, 0xDE4433, 0x8F1E1F), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<NineCardScene>("ninecard_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

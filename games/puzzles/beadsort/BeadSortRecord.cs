namespace BeadSort;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class BeadSortRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Bead Sort", Description = "Drink beads out of the heap and drop them where they belong.", UniqueName = "beadsort",
        Keywords = ["bead", "sort", "colour", "tray", "puzzle", "physics"], AnalyticsPrefix = "beadsort", SaveFileName = "beadsort",
        Icon = new("beadsort", 0xD9C0FF, 0x8A58DC, 0x4F2A9A), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<BeadSortScene>("beadsort_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

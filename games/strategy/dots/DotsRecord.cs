namespace BoxLine;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class DotsRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Dots and Boxes", Description = "Who closes a box draws again.", UniqueName = "dots_and_boxes",
        Keywords = ["dots", "boxes", "lines", "squares", "paper"], AnalyticsPrefix = "dots_and_boxes", SaveFileName = "dots_and_boxes",
        Icon = new("dots", 0xD9F7C0, 0x6CBF4A, 0x357A22), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<DotsScene>("dots_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace ThreeBeads;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class ThreeBeadsRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "3 Beads", Description = "Slide three beads into a line.", UniqueName = "three_beads",
        Keywords = ["three", "beads", "line", "board"], AnalyticsPrefix = "three_beads", SaveFileName = "three_beads",
        Icon = new("threebeads", 0xFFC1DA, 0xD8468C, 0x8A1F58), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<ThreeBeadsScene>("threebeads_game_scene")],
        GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 5,
    };
}

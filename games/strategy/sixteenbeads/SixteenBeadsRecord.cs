namespace SixteenBeads;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class SixteenBeadsRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "16 Beads", Description = "Jump over all beads of the other side.", UniqueName = "sixteen_beads",
        Keywords = ["sixteen", "beads", "jump", "capture", "board"], AnalyticsPrefix = "sixteen_beads", SaveFileName = "sixteen_beads",
        Icon = new("sixteenbeads", 0x8FF0DC, 0x149A93, 0x085C5E), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<SixteenBeadsScene>("sixteenbeads_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

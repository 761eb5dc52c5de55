namespace Two048;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class Tiles2048Record
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "2048", Description = "Slide equal tiles together.", UniqueName = "tiles_2048",
        Keywords = ["2048", "tiles", "numbers", "slide", "merge"], AnalyticsPrefix = "tiles_2048", SaveFileName = "tiles_2048",
        Icon = new("tiles2048", 0x8FF0DC, 0x149A93, 0x085C5E), GameCategory = Game.Category.CASUAL,
        GameScenes = [SceneReference.To<Tiles2048Scene>("tiles2048_game_scene")], GameSceneOrientation = Orientation.Any,
    };
}

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

namespace Two048;

public static class Tiles2048Game
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "2048", Description = "Slide equal tiles together.", UniqueName = "tiles_2048",
        Keywords = ["2048", "tiles", "numbers", "slide", "merge"], AnalyticsPrefix = "tiles_2048", SaveFileName = "tiles_2048",
        Icon = GameIcon.Of("2048").Whole, GameCategory = Game.Category.CASUAL,
        GameScenes = [SceneReference.To<Tiles2048Scene>("tiles2048_game_scene")], GameSceneOrientation = Orientation.Any,
    };
}

namespace PolygonMarge;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class PolygonRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Polygon Merge", Description = "Three equal cards become the next.", UniqueName = "polygon_merge",
        Keywords = ["polygon", "hexagon", "merge", "numbers"], AnalyticsPrefix = "polygon_merge", SaveFileName = "polygon_merge",
        Icon = new("polygon", 0xFF9C84, 0xD8352F, 0x8A1620), GameCategory = Game.Category.CASUAL,
        GameScenes = [SceneReference.To<PolygonScene>("polygon_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

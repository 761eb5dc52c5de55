namespace Duzuvaro2D;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class HunterRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Stealth Hunter 2D", Description = "Dart from cover to cover and cut the guards down.", UniqueName = "hunter2d",
        Keywords = ["stealth", "hunter", "ninja", "guards", "sneak", "levels"], AnalyticsPrefix = "hunter2d", SaveFileName = "hunter2d",
        Icon = new("hunter2d", 0xFFD98A, 0xF0921E, 0xA8560C), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<HunterScene>("hunter2d_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 5,
    };
}

namespace Hunter;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class StealthHunterRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Stealth Hunter 3D", Description = "Slip past the guards' eyes and take them one by one.", UniqueName = "hunter3d",
        Keywords = ["stealth", "hunter", "guard", "sneak", "garden", "action"], AnalyticsPrefix = "hunter3d", SaveFileName = "hunter3d",
        Icon = new("hunter3d", 0x5A78D0, 0x1B2068, 0x0D1040), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<HunterScene>("hunter3d_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

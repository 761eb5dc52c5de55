namespace BubbleShooter;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class BubbleRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Bubble Shooter", Description = "Aim, match three, and let the rest rain.", UniqueName = "bubble_shooter",
        Keywords = ["bubbles", "shooter", "balls", "pop", "levels"], AnalyticsPrefix = "bubble_shooter", SaveFileName = "bubble_shooter",
        Icon = new("bubbles", 0xB9EEFF, 0x3C9BEA, 0x1C5FA8), GameCategory = Game.Category.CASUAL,
        GameScenes = [SceneReference.To<BubbleScene>("bubble_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

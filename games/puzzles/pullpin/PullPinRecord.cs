/*
 * Describes the game to the surrounding game system: its texts, icon, player count, orientation
 * and scene. Only the id comes from the caller. The scene reference repeats the name that
 * PullPinScene gives itself, so keep the two strings alike.
 */
namespace DropBalls;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class PullPinRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Pull the Pin", Description = "Pull the pins in the right order and fill the pot.", UniqueName = "pullthepin",
        Keywords = ["pin", "balls", "pot", "puzzle", "physics"], AnalyticsPrefix = "pullthepin", SaveFileName = "pullthepin",
        Icon = new("pullpin", 0x9FE4FF, 0x2F8FE0, 0x1A5AA8), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<PullPinScene>("pullpin_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

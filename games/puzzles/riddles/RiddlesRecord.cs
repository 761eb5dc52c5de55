namespace TrickyPuzzle;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class RiddlesRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Trick Puzzles", Description = "Easy sums of apples and cats. Look again!", UniqueName = "riddles",
        Keywords = ["riddle", "trick", "puzzle", "sum", "maths", "picture", "logic", "brain"], AnalyticsPrefix = "riddles", SaveFileName = "riddles",
        Icon = new("riddles", 0xE98BE6, 0x8A2499, 0x571062), GameCategory = Game.Category.CASUAL, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<RiddlesScene>("riddles_game_scene")], GameSceneOrientation = Orientation.Any,
    };
}

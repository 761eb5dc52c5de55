namespace TwentyNine;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZOLOTV;

/// <summary>Twenty-Nine as the hub knows it.</summary>
public static class TwentyNineRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Twenty-Nine",
        Description = "Bid with your partner, hide the trump, and watch for the moment somebody asks.", UniqueName = "twentynine",
        Keywords = ["29", "trick", "partner", "bid", "trump", "jack", "cards"], AnalyticsPrefix = "twentynine", SaveFileName = "twentynine",
        Icon = new("twentynine", 0x69BDFF, 0x1F58C8, 0x123A86), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<TwentyNineScene>("twentynine_game_scene")], GameSceneOrientation = Orientation.Any,
    };

    /// <summary>The table at which only others play.</summary>
    public static Game Live(Game game, string id, Lobby television) => LiveGame.Of(game, id, television, static () => new TwentyNineScene { IsTvMatch = true });
}

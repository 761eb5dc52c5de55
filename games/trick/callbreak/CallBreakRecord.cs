namespace CallBreak;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZOLOTV;

/// <summary>Call Break as the hub knows it.</summary>
public static class CallBreakRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Call Break", Description = "Say how many tricks you will win, and keep your word.", UniqueName = "callbreak",
        Keywords = ["spades", "trick", "bid", "cards", "lakdi"], AnalyticsPrefix = "callbreak", SaveFileName = "callbreak",
        Icon = new("callbreak", 0x57DCC8, 0x0C7C84, 0x064E57), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<CallBreakScene>("callbreak_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };

    /// <summary>The table at which only others play.</summary>
    public static Game Live(Game game, string id, Lobby television) => LiveGame.Of(game, id, television, static () => new CallBreakScene { IsTvMatch = true });
}

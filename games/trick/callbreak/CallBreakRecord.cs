namespace CallBreak;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Call Break as the hub knows it.</summary>
public static class CallBreakRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Call Break", Description = "Say how many tricks you will win, and keep your word.", UniqueName = "callbreak",
        Keywords = ["spades", "trick", "bid", "cards", "lakdi"], AnalyticsPrefix = "callbreak", SaveFileName = "callbreak",
        Icon = GameIcon.Of("call-break").Whole, GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<CallBreakScene>("callbreak_game_scene")], GameSceneOrientation = Orientation.Portrait,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };

    /// <summary>The table that is only watched; the live television opens it.</summary>
    public static Game Live(string id, Lobby television) => new()
    {
        Id = id, DisplayName = "Call Break", UniqueName = "callbreak_live", AnalyticsPrefix = "callbreak_live", SaveFileName = "callbreak_live",
        Icon = GameIcon.Of("call-break").Whole, GameCategory = Game.Category.CARD, GameType = Game.Type.LIVE, AssociatedLobby = television,
        GameScenes = [new SceneReference("callbreak_live_game_scene", static () => new CallBreakScene { IsTvMatch = true })], GameSceneOrientation = Orientation.Portrait,
    };
}

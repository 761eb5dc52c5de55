namespace CallBridge;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Call Bridge as the hub knows it.</summary>
public static class CallBridgeRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Call Bridge", Description = "Win what you bid, or one more: never two.", UniqueName = "callbridge",
        Keywords = ["spades", "trick", "bid", "cards", "bridge"], AnalyticsPrefix = "callbridge", SaveFileName = "callbridge",
        Icon = new("callbridge", 0xFFD3E0, 0xEE7DA6, 0xA83A68), GameCategory = Game.Category.CARD, MinPlayerCount = 1, MaxPlayerCount = 1,
        GameScenes = [SceneReference.To<CallBridgeScene>("callbridge_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

namespace Zolo.Chess;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>What the hub knows of chess.</summary>
public static class ChessRecord
{
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Chess", UniqueName = "chess", AnalyticsPrefix = "chess", SaveFileName = "chess",
        Description = "Checkmate the king", Keywords = ["king", "queen", "board", "checkmate"],
        Icon = new("chess", 0x7BE08C, 0x148A5C, 0x0A573C), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<ChessScene>("chess_game_scene")], GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

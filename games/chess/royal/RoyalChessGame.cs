/*
 * Builds the hub's entry for the chess game: the caller supplies the id, the rest is fixed here,
 * and RoyalChessScene is the one scene listed.
 */
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

namespace Zolo.RoyalChess;

/// <summary>What the hub knows of the quick chess game.</summary>
public static class RoyalChessGame
{
    /// <summary>
    /// The display name and the three internal names are set separately, so changing one leaves the
    /// others as they are.
    /// </summary>
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Royal Chess", UniqueName = "royal_chess", AnalyticsPrefix = "royal_chess", SaveFileName = "royal_chess",
        Description = "A quick game of chess", Keywords = ["chess", "king", "queen", "board", "checkmate"],
        Icon = GameIcon.Of("royal-chess").Whole, GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<RoyalChessScene>("royalchess_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

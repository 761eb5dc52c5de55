/*
 * Describes the chess game to the hub as a Game with fixed names, icon, player counts and a single
 * scene, RoyalChessScene; the id alone comes from the caller.
 */
namespace Zolo.RoyalChess;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>What the hub knows of the quick chess game.</summary>
public static class RoyalChessRecord
{
    /// <summary>
    /// Makes a new entry at each call, so nothing is kept here between calls.
    /// </summary>
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Royal Chess", UniqueName = "royal_chess", AnalyticsPrefix = "royal_chess", SaveFileName = "royal_chess",
        Description = "A quick game of chess", Keywords = ["chess", "king", "queen", "board", "checkmate"],
        Icon = new("royalchess", 0xD98BF2, 0x7A23A8, 0x4A0F6E), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<RoyalChessScene>("royalchess_game_scene")], GameSceneOrientation = Orientation.Any,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 3,
    };
}

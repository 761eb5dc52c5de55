/*
 * Builds the entry under which the game is listed and started, with its names, icon, player
 * counts, scene and advert settings; only the id comes from the caller.
 */
namespace TicTacToe;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public static class TicTacToeRecord
{
    /// <summary>
    /// One player is enough, as the computer can take the second seat.
    /// </summary>
    public static Game Record(string id) => new()
    {
        Id = id, DisplayName = "Tic-tac-toe", Description = "Three of your signs in a row win.", UniqueName = "tictactoe",
        Keywords = ["tic", "tac", "toe", "cross", "circle", "noughts"], AnalyticsPrefix = "tictactoe", SaveFileName = "tictactoe",
        Icon = new("tictactoe", 0x9DB8FF, 0x4A58D8, 0x27308F), GameCategory = Game.Category.BOARD, MinPlayerCount = 1, MaxPlayerCount = 2,
        GameScenes = [SceneReference.To<TicTacToeScene>("tictactoe_game_scene")],
        GameSceneOrientation = Orientation.Any, BannerAdPos = Game.BannerAdPosition.BOTTOM,
        InteristitialState = Game.InteristitialFireState.GAME_END, InteristitialCounter = 5,
    };
}

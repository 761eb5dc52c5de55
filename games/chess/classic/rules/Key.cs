/*
 * Fixes the vocabulary that LogicProtocol.Task compares with lower-cased input, so a command word
 * containing capitals would never match.
 */
namespace ChessLogicProtocol;

/// <summary>The words of the text commands and the texts of the error messages.</summary>
public static class Key
{
    /// <summary>
    /// Each number goes out together with its text in the Message callback.
    /// </summary>
    public const int index_welcome = 0;
    public const string welcome = "The chess logic protocol is ready to work.";
    public const int index_wrong = 1;
    public const string wrong = "Wrong input!";
    public const int index_noBoardCrated = 2;
    public const string noBoardCrated = "Chessboard doesn't create yet!";

    /// <summary>
    /// No word may contain a space, because Task splits there and accepts exactly two parts.
    /// </summary>
    public const string chess = "chess", move = "move", select = "select", promote = "promote", board = "board", random = "random_move";
    /// <summary>
    /// A first word missing here is answered as wrong input before the switch in Task sees it.
    /// </summary>
    public static readonly string[] superKeyArray = [chess, move, select, promote, board, random];

    /// <summary>After "chess".</summary>
    public const string newBoard = "new", moves = "moves", turn = "turn", fen = "fen";

    /// <summary>After "board".</summary>
    public const string undo = "undo", redo = "redo", reset = "reset", singleUndo = "single_undo";

    /// <summary>After "random_move".</summary>
    public const string white = "white", black = "black";
}

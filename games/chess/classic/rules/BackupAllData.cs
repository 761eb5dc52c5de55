namespace ChessLogicProtocol;

/// <summary>One copy of the whole game, for the single take-back. A new one holds the start of a game.</summary>
public sealed class BackupAllData
{
    readonly char[,] board = ChessBoard.Standard();
    List<string> moves = [], lastMove = [];
    List<char> cutPieces = [];
    (bool, bool, King, bool, bool, bool, string, int, bool, string, char, bool) turn =
        (true, false, King.NONE, false, false, false, "", -1, false, "", Pieces.empty, false);
    (bool, bool, bool, bool, bool, bool, string, int, int) rights = (true, true, false, false, false, false, "-", 0, 1);

    public void Backup(char[,] boardArr)
    {
        Array.Copy(boardArr, board, board.Length);
        (turn, rights) = (Turn, Rights);
        (moves, lastMove, cutPieces) = ([.. LogicData.moves], [.. LogicData.lastMove], [.. LogicData.cutPeacesList]);
    }

    /// <summary>Puts everything back. The copy stays and can be used again.</summary>
    /// <returns>the board of that time</returns>
    public char[,] UndoData()
    {
        (Turn, Rights) = (turn, rights);
        (LogicData.moves, LogicData.lastMove, LogicData.cutPeacesList) = ([.. moves], [.. lastMove], [.. cutPieces]);
        // Steps of a history view belong to the game that is taken back.
        LogicData.undoMoves.Clear();
        return board;
    }

    static (bool, bool, King, bool, bool, bool, string, int, bool, string, char, bool) Turn
    {
        get => (LogicData.isWhiteTurn, LogicData.needPromotePown, LogicData.whichKingChecked, LogicData.invokeCheckMethod,
            LogicData.invokeCheckMateMethod, LogicData.invokeGameDraw, LogicData.checkKingPosition, LogicData.isEnPassant,
            LogicData.didEnPassant, LogicData.enPassantCut, LogicData.cutPiece, LogicData.isNeedPromotePawn);
        set => (LogicData.isWhiteTurn, LogicData.needPromotePown, LogicData.whichKingChecked, LogicData.invokeCheckMethod,
            LogicData.invokeCheckMateMethod, LogicData.invokeGameDraw, LogicData.checkKingPosition, LogicData.isEnPassant,
            LogicData.didEnPassant, LogicData.enPassantCut, LogicData.cutPiece, LogicData.isNeedPromotePawn) = value;
    }

    static (bool, bool, bool, bool, bool, bool, string, int, int) Rights
    {
        get => (LogicData.whiteCastlingAbility, LogicData.blackCastlingAbility, LogicData.whiteKighSiteRookMove, LogicData.whiteQueenSiteRookMove,
            LogicData.blackKighSiteRookMove, LogicData.blackQueenSiteRookMove,
                LogicData.enPassantCutForFen, LogicData.fiftyMoveRule, LogicData.countTotalFenMove);
        set => (LogicData.whiteCastlingAbility, LogicData.blackCastlingAbility, LogicData.whiteKighSiteRookMove, LogicData.whiteQueenSiteRookMove,
            LogicData.blackKighSiteRookMove, LogicData.blackQueenSiteRookMove,
                LogicData.enPassantCutForFen, LogicData.fiftyMoveRule, LogicData.countTotalFenMove) = value;
    }
}

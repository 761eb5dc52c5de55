namespace ChessLogicProtocol;

/// <summary>Carries moves out and writes them into the history.</summary>
public sealed partial class ChessBoard
{
    /// <returns>false, with the game unchanged, when the move is not legal</returns>
    public bool MovePiece(MoveReport mReport)
    {
        LogicData.lastMove.Clear();
        if (!mReport.isValid || mReport.start.invalid || mReport.end.invalid || mReport.piece == Pieces.empty) return false;
        if (!LogicData.preSelectMode && !IsLegal(mReport)) return false;

        bool isWhite = LogicData.isWhiteTurn;
        Square start = mReport.start, end = mReport.end;
        char mover = char.ToUpperInvariant(Fun.Piece(start)), taken = Fun.Piece(end);
        bool isPawn = mover == Pieces.P, isDoubleStep = isPawn && Fun.Distance(start, end, true) == 2;
        string record = mReport.isCastling ? mReport.castlingMove : mover + start.position + end.position;

        LogicData.fiftyMoveRule = isPawn || taken != Pieces.empty ? 0 : LogicData.fiftyMoveRule + 1;
        if (taken != Pieces.empty)
        {
            LogicData.cutPeacesList.Add(taken);
            record += Pieces.cutStr + char.ToUpperInvariant(taken);
        }
        if (mReport.isPromote) record += Pieces.equalStr + char.ToUpperInvariant(mReport.piece);
        LogicData.isNeedPromotePawn = mReport.isPromote;
        LogicData.needPromotePown = isPawn && !mReport.isPromote && end.row is 0 or 7;

        LogicData.didEnPassant = Fun.IsEnPassant(start, end);
        LogicData.enPassantCut = "";
        if (LogicData.didEnPassant)
        {
            var victim = Fun.EnPassantVictim(start, end);
            Fun.SetPiece(victim, Pieces.empty);
            LogicData.enPassantCut = victim.position;
            record += Pieces.cutStr + Pieces.P;
        }
        LogicData.enPassantCutForFen = isDoubleStep && (EnPassandFen(true, end) || EnPassandFen(false, end))
            ? Fun.GetSquare(end.col, (start.row + end.row) / 2).position : "-";

        LoseCastling(start);
        LoseCastling(end);
        if (mover == Pieces.K) Fun.DoCatlingAbilityFalse();

        LogicData.cutPiece = taken;
        Fun.SetPiece(end, mReport.piece);
        Fun.SetPiece(start, Pieces.empty);
        LogicData.lastMove.AddRange([start.position, end.position]);
        if (mReport.isCastling)
        {
            Fun.SetPiece(mReport.end2, Fun.Piece(mReport.start2));
            Fun.SetPiece(mReport.start2, Pieces.empty);
            LogicData.lastMove.AddRange([mReport.start2.position, mReport.end2.position]);
        }

        LogicData.moves.Add(record);
        if (!isWhite) LogicData.countTotalFenMove++;
        LogicData.isWhiteTurn = !isWhite;
        LogicData.isEnPassant = isDoubleStep ? 1 : -1;
        ExamineOpponent();
        return true;
    }

    /// <summary>Whether a pawn of the other side stands beside the end square of a double step.</summary>
    public bool EnPassandFen(bool isLeft, Square end) =>
        Fun.Piece(Fun.TargetSquare(end, isLeft ? Direction.Left : Direction.Right, 1)) == Fun.RealPieceFor(Pieces.P, !LogicData.isWhiteTurn);

    /// <summary>Puts the chosen piece in the place of the pawn that reached its last rank with the last move.</summary>
    public void PromotePownAtLastMove(char piece)
    {
        LogicData.needPromotePown = false;
        var square = LogicData.moves.Count > 0 && LogicData.moves[^1].Length >= 5 ? Fun.GetSquare(LogicData.moves[^1][3..]) : LogicData.unknownSquare;
        if (square.invalid)
        {
            LogicData.callbacks.PromotePownResult(false);
            return;
        }
        Fun.SetPiece(square, Fun.RealPieceFor(piece, !LogicData.isWhiteTurn));
        var king = ExamineKingToMove();
        LogicData.moves[^1] += Pieces.equalStr + piece + CheckMark(king);

        LogicData.callbacks.PromotePownResult(true);
        if (king.isChecked) LogicData.callbacks.KingCheckInfo(false, KingToMove, king.king.position, king.isCheckMate);
        else if (DrawChecker.Instance.IsDraw(LogicData.isWhiteTurn)) LogicData.callbacks.KingCheckInfo(true, King.NONE, " ", false);
    }

    static King KingToMove => LogicData.isWhiteTurn ? King.WHITE_KING : King.BLACK_KING;

    static bool IsLegal(MoveReport move)
    {
        // A king goes two squares only together with its rook.
        if (char.ToUpperInvariant(Fun.Piece(move.start)) == Pieces.K && Fun.Distance(move.start, move.end, true) > 1 && !move.isCastling) return false;
        return SelectPiece.Instance.GetSelectedMoveSquares(move.start).Contains(move.end);
    }

    /// <summary>Whatever leaves a corner or arrives there, the rook that castles from it has moved or is gone.</summary>
    static void LoseCastling(Square corner)
    {
        switch (corner.position)
        {
            case "a1": LogicData.whiteQueenSiteRookMove = true; break;
            case "h1": LogicData.whiteKighSiteRookMove = true; break;
            case "a8": LogicData.blackQueenSiteRookMove = true; break;
            case "h8": LogicData.blackKighSiteRookMove = true; break;
        }
    }

    static void ExamineOpponent()
    {
        LogicData.ClearCheck();
        var king = ExamineKingToMove();
        LogicData.invokeCheckMethod = king.isChecked;
        LogicData.invokeCheckMateMethod = king.isCheckMate;
        LogicData.moves[^1] += CheckMark(king);
        if (king.isChecked) LogicData.whichKingChecked = KingToMove;
        // The piece that a pawn is about to become may still give check.
        else if (!LogicData.needPromotePown) LogicData.invokeGameDraw = DrawChecker.Instance.IsDraw(LogicData.isWhiteTurn);
    }

    static KingReport ExamineKingToMove()
    {
        var king = MoveFilter.Instance.GetKingReport(LogicData.isWhiteTurn, LogicData.unknownSquare, false, true, true);
        LogicData.checkKingPosition = king.king.position;
        return king;
    }

    static string CheckMark(KingReport king) => king.isCheckMate ? Pieces.hashStr : king.isChecked ? Pieces.plusStr : Pieces.noneStr;
}

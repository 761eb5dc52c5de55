namespace Zolo.Chess;

using ChessLogicProtocol;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>Draws the board and moves what stands on it.</summary>
public sealed partial class BoardScript
{
    void StoreFrames()
    {
        FrameScript Make(int number, string art) => m_FrameHolder.Add(new FrameScript(number, art));
        Data.highlite1 = Make(-2, "mark-last");
        Data.highlite2 = Make(-1, "mark-last");
        for (int i = 0; i <= 30; i++) Data.frames.Add(Make(i, i switch { 0 => "mark-selected", 1 => "mark-check", _ => "mark-target" }));
    }

    /// <summary>Makes the 64 squares that hear taps, each by its name.</summary>
    void StoreSquares()
    {
        for (int i = 0; i < 64; i++)
        {
            int index = i;
            squares.Add(new Node(Methods.Position(index)).Sized(Data.dxy, Data.dxy).At(Methods.Centre(index))).Tapped = _ => TapSquare(index);
        }
    }

    void DrawPieces(bool drawScale)
    {
        if (drawScale) DrawScale();
        for (int index = 0; index < 64; index++)
        {
            char letter = Fun.Piece(Fun.GetSquare(Methods.Position(index)));
            if (letter != Pieces.empty) Data.pieceScripts.Add(m_PieceHolder.Add(new PieceScript(letter, index).At(Methods.Centre(index))));
        }
    }

    void DrawScale() => coordinates.Art = Pictures.Get(Data.plyer == Player.WHITE ? "chess/coords-white" : "chess/coords-black");

    void Glide(PieceScript piece, int index)
    {
        piece.index = index;
        piece.path.Add(index);
        piece.ToFront();
        piece.StopMotion();
        piece.MoveTo(Methods.Centre(index), Data.moveTime).Ease(Ease.InOutCubic);
        AudioManager.instance?.PlayAudioClip("wood-soft", 0.8f);
    }

    /// <summary>Takes a piece off the board at once; it is seen to leave as soon as the other one has nearly arrived.</summary>
    void CutIt(PieceScript? cut)
    {
        if (cut is null) return;
        cut.isActive = false;
        cut.cutIndex = ++Data.globalCutIndex;
        cut.cutMove = Data.totalMove;
        cut.Run(StoreCutPiece(cut));
    }

    IEnumerator<Wait> StoreCutPiece(PieceScript cut)
    {
        yield return Wait.Seconds(Data.cutPieceDelayTime);
        AudioManager.instance?.PlayAudioClip("wood", 0.7f);
        ArrangeTray(cut.isWhite);
    }

    /// <summary>The lower tray holds what the player at the bottom has taken.</summary>
    PieceTray CutPieceHolder(bool isWhitePiece) => isWhitePiece == (Data.plyer == Player.WHITE) ? m_CutHolderTop : m_CutHolderBottom;

    void ArrangeTray(bool isWhitePiece, float time = Data.moveTime)
    {
        CutPieceHolder(isWhitePiece).Gather(m_PieceHolder,
            [.. Data.pieceScripts.Where(piece => !piece.isActive && piece.isWhite == isWhitePiece).OrderBy(piece => piece.cutIndex)], time);
    }

    /// <summary>Leads every piece to where the rules have it after a take-back: on the board or in its tray.</summary>
    void DrawAgain()
    {
        char Letter(int index) => Fun.Piece(Fun.GetSquare(Methods.Position(index)));
        var away = Data.pieceScripts.FindAll(piece => piece.isActive ? Letter(piece.index) != piece.piece : piece.cutMove >= Data.totalMove);
        foreach (var piece in away) (piece.isActive, piece.index) = (true, -1);
        for (int index = 0; index < 64; index++)
        {
            char letter = Letter(index);
            if (letter == Pieces.empty || Methods.GetPieceScript(index, true) is not null) continue;
            // A pawn that had become another piece is a pawn again.
            var piece = away.Find(piece => piece.piece == letter) ?? away.Find(piece => piece.isWhite == char.IsUpper(letter))!;
            away.Remove(piece);
            piece.StopSteps();
            Glide(piece, index);
            piece.SetPiece(letter);
            piece.ScaleTo(1, Data.moveTime);
        }
        ArrangeTray(true);
        ArrangeTray(false);
    }

    /// <summary>The two players with their colours.</summary>
    void LayTable()
    {
        if (BoardGameHeader.Instance is not { } header) return;
        Dress(header.OpponentProfile, Data.plyer == Player.BLACK);
        Dress(header.PlayerProfile, Data.plyer == Player.WHITE);
        if (AvatarManager.Instance is { } faces) header.OpponentProfile.SetProfile(faces.GetAvatarSprite(), false);
        if (Data.IsAgainstComputer)
        {
            header.OpponentProfile.SetName("Computer");
            return;
        }
        header.PlayerProfile.SetName("Player 1");
        header.OpponentProfile.SetName("Player 2");
    }

    /// <summary>The ring round the face has the colour that the player plays.</summary>
    static BoardGameProfile Dress(BoardGameProfile badge, bool isWhite)
    {
        badge.SetIndicatorColor(isWhite ? Palette.Ivory : Palette.CardBlack, false);
        badge.IndicatorSetActive(false);
        return badge;
    }

    // ---- given

    public void ClearBoard()
    {
        m_PieceHolder.DestroyChildren();
        m_FrameHolder.DestroyChildren();
    }
}

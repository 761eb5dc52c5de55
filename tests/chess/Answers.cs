namespace Zolo.Chess.Tests;

using ChessLogicProtocol;

/// <summary>Sends commands to the rules and writes down their answers, one line each.</summary>
sealed class Answers : ICehssCallbacks
{
    readonly List<string> lines = [];

    public Answers(bool isPvsC = false, bool isPlayerWhite = true, string? fen = null)
    {
        LogicProtocol.CreateInstance(this, true, true, isPvsC, isPlayerWhite);
        Send("chess new");
        if (fen is not null) SetUp(fen);
    }

    /// <summary>The answers to the last of these commands.</summary>
    public string[] Send(params string[] commands)
    {
        foreach (string command in commands)
        {
            lines.Clear();
            LogicProtocol.Instance.Task(command);
        }
        return [.. lines];
    }

    public string[] Play(string moves) => Send([.. moves.Split(' ').Select(move => "move " + move)]);

    public string Fen => Send("chess fen")[0]["BoardFEN ".Length..];

    public string Targets(string square) => Send("select " + square)[0]["SelectedSquare ".Length..];

    /// <summary>Starts from another position than the usual one.</summary>
    static void SetUp(string fen)
    {
        string[] fields = fen.Split(' ');
        string cells = string.Concat(fields[0].Replace("/", "").Select(cell => char.IsDigit(cell) ? new string(' ', cell - '0') : cell.ToString()));
        for (int i = 0; i < 64; i++) ChessBoard.Instance.board[i / 8, i % 8] = cells[i];
        LogicData.isWhiteTurn = fields[1] == "w";
        LogicData.whiteKighSiteRookMove = !fields[2].Contains('K');
        LogicData.whiteQueenSiteRookMove = !fields[2].Contains('Q');
        LogicData.blackKighSiteRookMove = !fields[2].Contains('k');
        LogicData.blackQueenSiteRookMove = !fields[2].Contains('q');
        if (fields[3] == "-") return;
        char file = fields[3][0];
        LogicData.moves.Add(LogicData.isWhiteTurn ? $"P{file}7{file}5" : $"P{file}2{file}4");
        LogicData.isEnPassant = 1;
    }

    void Write(string name, params object?[] values) =>
        lines.Add(string.Join(' ', [name, .. values.Select(value => value is List<string> list ? $"[{string.Join(' ', list)}]" : $"{value ?? "null"}")]));

    void ICehssCallbacks.Message(int i, string s, string s1) => Write("Message", i, s, s1);
    void ICehssCallbacks.BoardInfo(bool isValid) => Write("BoardInfo", isValid);
    void ICehssCallbacks.MoveInfo(bool success, List<string> positions, bool enpassant, string enpassantSquare, bool needPromotePawn)
    {
        if (success) Write("MoveInfo", positions, enpassant, enpassantSquare, needPromotePawn);
        else Write("refused", positions);
    }
    void ICehssCallbacks.CutPiece(char piece) => Write("CutPiece", piece);
    void ICehssCallbacks.PromotePown() => Write("PromotePown");
    void ICehssCallbacks.PromotePownResult(bool success) => Write("PromotePownResult", success);
    void ICehssCallbacks.KingCheckInfo(bool isGameDraw, King whoChecked, string position, bool isCheckMate) =>
        Write("KingCheckInfo", isGameDraw, whoChecked, position, isCheckMate);
    void ICehssCallbacks.UndoRedo(bool isUndo, bool success, char resetPiece, List<string> lastMove, string pgn) =>
        Write("UndoRedo", isUndo, success, resetPiece, lastMove, pgn);
    void ICehssCallbacks.ResetBoard() => Write("ResetBoard");
    void ICehssCallbacks.SelectedSquare(List<string> list) => Write("SelectedSquare", list);
    void ICehssCallbacks.MovesHistory(List<string> list) => Write("MovesHistory", list);
    void ICehssCallbacks.WhosTurn(bool isWhiteTurn) => Write("WhosTurn", isWhiteTurn);
    void ICehssCallbacks.RandomMove(string? move) => Write("RandomMove", move);
    void ICehssCallbacks.BoardFEN(string fen) => Write("BoardFEN", fen);
}

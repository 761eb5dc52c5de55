namespace Zolo.Chess;

using ChessLogicProtocol;
using Zolo.Engine;

/// <summary>The computer's side of the game: it gets the position after each of the person's moves and answers with its own.</summary>
public sealed partial class BoardScript
{
    ConnectionToAI? ai;

    /// <summary>The next position that the rules write down is for the computer.</summary>
    bool sendFenToEngine;
    bool isAiThinking, isAiPromotePawn;
    char aiPromotePiece = ' ';
    TimedStep? handOver;

    /// <summary>Whether the answer comes from the computer of the game on the board, not from that of an earlier one.</summary>
    public bool Hears(AICallback callback) => ai?.Callback == callback && Data.isGamePlaying;

    IEnumerator<Wait> StartEngine()
    {
        yield return Wait.Seconds(0.01);
        ai = new ConnectionToAI(EngineHelper.Instance());
        isAiThinking = Data.plyer == Player.BLACK;
        Log.Info("Chess Engine Connection Info: " + ai.ConnectEngine(Data.plyer == Player.WHITE, Data.aiThinkTime, Data.elo));
    }

    /// <summary>Gives the person's move time to arrive on its square.</summary>
    void HandOverLater()
    {
        sendFenToEngine = isAiThinking = true;
        handOver = Run(AIMoveWaiting());
    }

    IEnumerator<Wait> AIMoveWaiting()
    {
        yield return Wait.Seconds(0.9);
        Command("chess fen");
    }

    void HandOver()
    {
        sendFenToEngine = isAiThinking = true;
        Command("chess fen");
    }

    void ICehssCallbacks.BoardFEN(string fen)
    {
        Log.Info("FEN Called: " + sendFenToEngine);
        if (!sendFenToEngine) return;
        sendFenToEngine = false;
        Log.Info("FEN form protocal: " + fen);
        // The same answer is a new one to a new question.
        Data.AiMoveStr = "";
        if (Data.IsAgainstComputer) ai?.SetFanBoard(fen);
    }

    public void MoveAiTarget(MoveAi moveAi)
    {
        if (Data.IsPersonsTurn) return;
        Log.Info("move Ai: " + moveAi.move);
        isAiPromotePawn = moveAi.isPromote;
        aiPromotePiece = moveAi.promotePiece;
        playermoved = false;
        Command("move " + moveAi.move);
    }

    IEnumerator<Wait> PromoteAiPawn(PieceScript script)
    {
        yield return Wait.Seconds(Data.moveTime);
        script.SetPiece(Data.plyer == Player.WHITE ? char.ToLowerInvariant(aiPromotePiece) : aiPromotePiece);
    }

    public static void BoardGameOver(GameResult result) => GameManger.Instance?.ShowGameOver(result);
}

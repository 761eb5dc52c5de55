namespace Zolo.Chess;

using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.Utility;

/// <summary>The one take-back of a game against the computer. It costs watching a film.</summary>
public sealed partial class BoardScript
{
    /// <summary>Why nothing can be taken back now.</summary>
    string? Refusal =>
        Data.totalMove <= 1 && !playermoved ? "Please make your first move for undo."
        : !Data.IsAgainstComputer || (!isAiThinking && Data.IsPersonsTurn) ? null
        : isAiThinking || Data.plyer == Player.WHITE ? "Please wait for AI move." : "Please make your first move for undo.";

    public bool CanUndo => Refusal is null;

    public void UndoLastMove()
    {
        if (Refusal is { } refusal) Say(refusal);
        else ConfirmationPanel.instance?.ShowConfirmationPanel("You can use undo only one time! Are you sure?", PayForUndo, null, "Yes", "No", "Confirm");
    }

    void PayForUndo()
    {
        if (AdManager.Instance is { } ads && ads.LoadRewardedAd()) ads.ShowRewardedAd(UndoLastMoveTask, () => Say("You need to watch the Ad completely!"));
        else Say("Check internet connection and try again.");
    }

    static void Say(string text) => ToastNotification.Instance?.Show(text, true, -1);

    /// <summary>Goes back to the position before the person's last move.</summary>
    public void UndoLastMoveTask()
    {
        Data.highlite1.Place(-1);
        Data.highlite2.Place(-1);
        Command("board single_undo");
        Data.totalMove -= 2;
        Data.selected = null;
        DrawAgain();

        GameManger.Instance!.SetCheckText("");
        Methods.ResetFrames(true);
        Log.Info("chessundo - totalMove: " + Data.totalMove);
        GameManger.Instance.ShowThinking(!Data.isWhiteTurn);
        int check = Data.checkMoves.IndexOf(Data.totalMove);
        if (check >= 0) ShowCheck("Check!", Data.checkPoints[check]);
        isUndoDone = true;
        GameManger.Instance.ShowUndo(false);
    }
}

namespace Zolo.RoyalChess;


/// <summary>The ways out of a game.</summary>
public sealed class UImanager(RoyalChessScene scene)
{
    /// <summary>Another game of the same kind.</summary>
    public void RetryCurrentGame() => scene.Restart();

    public void LoadLobbyScene() => Hub.Instance?.CloseGame();
    public void ShowSettings() => scene.ShowSettings();

    // ---- given

    /// <summary>To the question who plays, when the player agrees.</summary>
    public void BackToChessLobby() => scene.Back();
    public void LoadChessLobby() => Hub.Instance?.RestartCurrentGameLevel();
}

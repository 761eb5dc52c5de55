namespace Connect4;

/// <summary>The game's controls by name.</summary>
public sealed class C4GameManager(ConnectFourScene game)
{
    public void PvPPlay() => game.Answer(1);
    public void PvComPlay() => game.Answer(0);
    public void RedChoose() => game.Answer(0);
    public void YellowChoose() => game.Answer(1);
    public void PlayAgain() => game.Restart();
    public void SettingsRestart() => PlayAgain();
    public void Reload() => Hub.Instance?.RestartCurrentGameLevel();
    public void GoBackToMainMenu() => Hub.Instance?.CloseGame();
    public void ShowExitWindow() => game.Back();
    public void ShowSettingMenu() => game.ShowSettings();
}

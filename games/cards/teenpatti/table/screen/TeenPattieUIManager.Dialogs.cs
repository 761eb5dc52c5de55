namespace TeenPattie;

using Zolo.CardKit;
using Zolo.TeenPatti;
using ZoloKit.UI;

/// <summary>The windows that open over the table.</summary>
public sealed partial class TeenPattieUIManager
{
    public LimitsWindow InfoPanel { get; set; } = null!;
    public QuestionWindow RewardPanel { get; set; } = null!;
    public DialogWindow RulePanel { get; set; } = null!;
    public SideShowWindow SideShowPanel { get; set; } = null!;

    // ---- limits

    public void UpdateConfirmPanel() =>
        TeenPattieConfirmationPanel.instance?.Limits.Show(TeenPattieGame.BootLimit, TeenPattieGame.CHAAL_LIMIT, TeenPattieGame.POT_LIMIT);

    public void UpdateInfoPanel()
    {
        UpdateConfirmPanel();
        InfoPanel.Limits.Show(TeenPattieGame.BootLimit, TeenPattieGame.CHAAL_LIMIT, TeenPattieGame.POT_LIMIT);
    }

    public void OnClickInfoBtn() => InfoPanel.Open();

    public void OnClickOkeyBtn() => InfoPanel.Close();

    // ---- start and end

    /// <summary>Greets the player with the limits of the table; every visit starts a new one.</summary>
    public void ResumeWindow(Action<bool> action) => TeenPattieConfirmationPanel.instance!.ShowConfirmationPanel(() => action(false), "Okay", "CLASSIC");

    /// <summary>Asks before the player leaves the game.</summary>
    public void QuitGame() => ConfirmationPanel.AskToExit(() =>
    {
        TeenPattieRound.NewRoundState = false;
        Hub.Instance?.CloseGame();
    });

    public void ShowSettings()
    {
        if (SettingsPopup.Instance is not { } settings) return;
        settings.Show(SettingsGroupID.GAME_WITH_RULE);
        settings.AssignRules(RulePanel.Open);
    }

    // ---- given

    public void DisplayPanel(Action<bool> action) => TeenPattieConfirmationPanel.instance!.ShowPanel(() =>
    {
        action(false);
        FadeInBidHolder();
    }, "Okay", "CLASSIC");

    /// <summary>Asks before the player starts at a new table.</summary>
    public void ShowExitWindow() => ConfirmationPanel.AskToExit(() =>
    {
        BackButtonPressHandler.CustomAction = null;
        GoBackToMainMenu();
    });

    public void GoBackToMainMenu() => SceneLoader.instance?.ReloadCurrentGameScene();
}

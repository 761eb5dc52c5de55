namespace Zolo.CardKit;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The questions of every card game and the ways out of it: go on with the saved match, settings with or without rules, leave.</summary>
public class TableDialogs : Component
{
    /// <summary>The page of rules; without one the settings offer none.</summary>
    public RulesPanel? Rules { get; set; }

    protected virtual string ResumeQuestion => "Resume Last Game ?";
    protected virtual string ResumeHeading => "Confirm";

    /// <summary>Asks whether to go on with the saved match. Until that is answered there is nothing to play, so a closed question comes back.</summary>
    public virtual void ResumeWindow(Action<bool> answer)
    {
        bool answered = false;
        Run(AskUntilAnswered());

        IEnumerator<Wait> AskUntilAnswered()
        {
            while (!answered && ConfirmationPanel.instance is { } panel)
            {
                // The dialog gives its second answer the place of the safe one, and that keeps the match.
                panel.ShowConfirmationPanel(ResumeQuestion, () => Answer(false), () => Answer(true), "New Game", "Resume", ResumeHeading);
                yield return Wait.Until(() => answered || !panel.IsOpen);
            }
            if (!answered) Answer(true);
        }

        void Answer(bool resume)
        {
            if (answered) return;
            answered = true;
            answer(resume);
        }
    }

    public virtual void ShowExitWindow() => ConfirmationPanel.AskToExit(() =>
    {
        BackButtonPressHandler.CustomAction = null;
        GoBackToMainMenu();
    });

    public void GoBackToMainMenu() => GameManager.Instance?.CloseGame();

    public virtual void ShowSettings()
    {
        if (SettingsPopup.Instance is not { } settings) return;
        if (Rules is { } rules) settings.RulesButton.Clicked = () =>
        {
            settings.Hide();
            rules.ShowPanel();
        };
        settings.Show(Rules is null ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAME_WITH_RULE);
    }
}

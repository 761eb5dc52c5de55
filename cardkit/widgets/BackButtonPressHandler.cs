using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>
/// The back key. A press closes the topmost window, and gives a question its safe answer; when there is none, or one that
/// must be answered, it asks the question that fits the place: close the game, go back to the main lobby, or leave the program.
/// </summary>
public sealed class BackButtonPressHandler : Component
{
    /// <summary>A slot that some screens set and clear; nothing here runs it.</summary>
    public static Action? CustomAction { get => World.Own<Slot>().Action; set => World.Own<Slot>().Action = value; }

    sealed class Slot { public Action? Action; }

    protected override void Update()
    {
        if (!World.Input.WasPressed(Key.Escape)) return;
        World.Input.Use(Key.Escape);
        OnBackButtonPressed();
    }

    public void OnBackButtonPressed()
    {
        // Judged by what is open, not by a count of presses: so no press is ever lost, and none does two things.
        if (GameManager.Instance is not { m_SceneLoader.IsSwapping: false } manager) return;
        if (PanelMotion.GoBack()) return;

        var (text, yes) = manager.CurrentGame is not null ? ("Close Game ?", (Action)manager.CloseGame)
            : manager.CurrentLobby is { } lobby && lobby != manager.MainLobby ? ("Go Back", () => manager.GoToLobby(null))
            : ("Exit Game ?", World.Quit);
        ConfirmationPanel.instance?.ShowConfirmationPanel(text, yes, null, "Yes", "No", "Confirm");
    }

    public static void HideAllConfirmationPanel() => ConfirmationPanel.instance?.HideConfirmationPanel();
}

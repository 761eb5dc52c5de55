using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>
/// The keys that work everywhere. Escape closes the topmost window and gives a question its safe answer; when there is none, or
/// one that must be answered, it does what the arrow of the game does. Enter and Space press the main button of a window.
/// </summary>
public sealed class BackButtonPressHandler : Component
{
    /// <summary>A slot that some screens set and clear; nothing here runs it.</summary>
    public static Action? CustomAction { get => World.Own<Slot>().Action; set => World.Own<Slot>().Action = value; }

    sealed class Slot { public Action? Action; }

    protected override void Update()
    {
        if (World.Input.WasPressed(Key.Escape))
        {
            World.Input.Use(Key.Escape);
            OnBackButtonPressed();
        }
        if (!World.Input.WasPressed(Key.Enter) && !World.Input.WasPressed(Key.Space)) return;
        // Behind the curtain the old scene only stands there.
        if (GameManager.Instance is { m_SceneLoader.IsSwapping: true } || !PanelMotion.GoOn()) return;
        World.Input.Use(Key.Enter);
        World.Input.Use(Key.Space);
    }

    public void OnBackButtonPressed()
    {
        // Judged by what is open, not by a count of presses: so no press is ever lost, and none does two things.
        if (GameManager.Instance is not { m_SceneLoader.IsSwapping: false } manager) return;
        if (PanelMotion.GoBack()) return;
        if (manager.CurrentGame is not null && Arrow is { } arrow)
        {
            arrow.Click();
            return;
        }

        var (text, yes) = manager.CurrentGame is not null ? ("Close Game ?", (Action)manager.CloseGame)
            : manager.CurrentLobby is { } lobby && lobby != manager.MainLobby ? ("Go Back", () => manager.GoToLobby(null))
            : ("Exit Game ?", World.Quit);
        ConfirmationPanel.instance?.ShowConfirmationPanel(text, yes, null, "Yes", "No", "Confirm");
    }

    /// <summary>The topmost one that the game shows.</summary>
    RoundButton? Arrow => World.Scenes.Where(scene => scene != World.Persistent).SelectMany(static scene => scene.Root.GetAllBelow<RoundButton>())
        .LastOrDefault(static button => button is { IsBack: true, IsActive: true });

    // ---- given

    public static void HideAllConfirmationPanel() => ConfirmationPanel.instance?.HideConfirmationPanel();
}

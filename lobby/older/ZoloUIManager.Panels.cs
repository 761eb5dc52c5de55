/*
 * Moves between the games and the panel of online games by sliding and fading both at once.
 * ShowMultiplayerPanel stores HideSubPanels in GoBack, so the back button and the back key lead
 * home, and GotoMainPanel empties it again.
 */
namespace ZoloLobby;

using Zolo.Engine;

/// <summary>The games and the online games slide past each other.</summary>
public sealed partial class ZoloUIManager
{
    public void ShowMultiplayerPanel()
    {
        if (MultiplayerPanel.Active) return;
        GoBack = HideSubPanels;
        MultiplayerPanel.Active = true;
        bar.ShowMultiplayer();
        HideMainPanel();
        Slide(MultiplayerPanel, 0, MultiplayerPanelMovingDuration, stays: true);
    }

    public void HideMainPanel()
    {
        // Moves only a quarter of its width, 250 of 1000, while the other panel crosses the whole
        // width.
        if (MainPanel.Active) Slide(MainPanel, -0.25f * MainPanel.Width, MainPanelMovingDuration, stays: false);
    }

    public void HideSubPanels()
    {
        GotoMainPanel();
        if (MultiplayerPanel.Active) Slide(MultiplayerPanel, MultiplayerPanel.Width, MultiplayerPanelMovingDuration, stays: false);
    }

    public void GotoMainPanel()
    {
        // A search takes place inside the main panel, so ending it is enough and nothing slides.
        if (isInSearchMode) { ExitGameSelectionMode(false); return; }
        GoBack = null;
        MainPanel.Active = true;
        bar.ShowGames();
        Slide(MainPanel, 0, MultiplayerPanelMovingDuration, stays: true);
    }

    static void Slide(Node panel, float x, float seconds, bool stays)
    {
        // An earlier slide out must not finish now: its last step would switch off a panel that is
        // coming back.
        panel.StopMotion();
        panel.FadeTo(stays ? 1 : 0, seconds * 0.6);
        var slide = panel.MoveX(x, seconds).Ease(Ease.OutCubic);
        if (!stays) slide.Then(() => panel.Active = false);
    }
}

namespace PavrikImproved;

using FENNIK_KIT;
using Zolo.Engine;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>Begins the games of the program by itself: each is paid for, and match-making comes first.</summary>
public sealed class ShellGames : Component
{
    public required PVI_GameManager Game { get; init; }
    public required LobbyControls Lobby { get; init; }

    protected override void Start()
    {
        Lobby.OnLobbyPlayClick_proxy += MakeMatch;
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += PVI_UIManager.OnPlayAgainClick;
        if (PlayerSettings.Load<GameSaveData>(PVI_GameManager.SavingKey).IsWasInGame) Replay();
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= PVI_UIManager.OnPlayAgainClick;
    }

    /// <summary>The player has asked for another game: it is paid for at once, or the wheel helps out.</summary>
    void Replay()
    {
        PlayerSettings.Keep(PVI_GameManager.SavingKey, new GameSaveData());
        if (PVI_ChipSystem.instance!.Chips >= PVI_ChipSystem.Price)
        {
            PVI_UIManager.instance!.EnableLayer(ViewLayer.MATCHMACKING);
            MakeMatch();
            return;
        }
        ToastNotification.Instance?.Show("Not enough chips!");
        After(1, ShowSpinPanel);
    }

    void MakeMatch() => PVI_MatchMackingLobby.instance!.Init(Game.StartAgainst);

    static void ShowSpinPanel() => PVI_SpinSystem.instance!.Init(true);
}

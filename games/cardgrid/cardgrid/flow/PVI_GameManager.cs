namespace PavrikImproved;

using Zolo.Engine;
using FENNIK_KIT;
using ZoloKit.AdsSystem;
using ZoloKit.Utility;

/// <summary>What outlives a reload of the scene: whether the next start goes straight to the match-making.</summary>
public struct GameSaveData
{
    public bool IsWasInGame;
}

/// <summary>Decides how the scene begins: in the hub with the rules, by itself with a lobby of its own.</summary>
public sealed class PVI_GameManager : Component
{
    public const string SavingKey = "PavrikMatch3";

    sealed class Mode { public bool IsInHub = true; }

    /// <summary>One game among those of the hub: no lobby, no chips to be seen, no store.</summary>
    public static bool ZoloMode { get => World.Own<Mode>().IsInHub; set => World.Own<Mode>().IsInHub = value; }

    public required PVI_GameController gameController { get; init; }
    public required PVI_UIManager uIManager { get; init; }

    protected override void Start()
    {
        ProfileLoader.instance!.MakeProfiles(1);   // the plates are this game's own
        if (ZoloMode) uIManager.OpenRoulesPanel(() => StartAgainst(ProfileLoader.instance!.GetProfilePicByIndex(0), ProfileLoader.instance.GetNameByIndex(0)));
        else
        {
            uIManager.OnLobbyPlayClick_proxy += MakeMatch;
            if (PlayerSettings.Load<GameSaveData>(SavingKey).IsWasInGame) Replay();
        }
        DelayCall(static () => AdManager.Instance?.LoadAndShowBannerAd(true, Orientation.Portrait), 1);
    }

    /// <summary>The player has asked for another game: it is paid for at once, or the wheel helps out.</summary>
    void Replay()
    {
        PlayerSettings.Save(SavingKey, new GameSaveData());
        if (PVI_ChipSystem.instance!.Chips >= PVI_ChipSystem.Price)
        {
            uIManager.EnableLayer(ViewLayer.MATCHMACKING);
            MakeMatch();
            return;
        }
        ToastNotification.Instance?.Show("Not enough chips!");
        DelayCall(ShowSpinPanel, 1);
    }

    void MakeMatch() => PVI_MatchMackingLobby.instance!.Init((picture, name) => DelayCall(() => StartAgainst(picture, name), 0.2f));

    public static void ShowSpinPanel() => PVI_SpinSystem.instance!.Init(true);

    void StartAgainst(Picture? opponent, string name)
    {
        (PVI_Profile.instance!.opponentPic, PVI_Profile.instance.opponentName) = (opponent, name);
        ProxyGameStart();
    }

    public void ProxyGameStart()
    {
        PVM3Console.Out("ProxyGameStart");
        uIManager.EnableLayer(ViewLayer.GAMEPLAY);
        gameController.Init();
    }

    public void DelayCall(Action action, float duration) => After(duration, action);
}

using Zolo.Engine;
using ZoloKit.AdsSystem;

namespace PavrikImproved;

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
        if (ZoloMode) uIManager.OpenRoulesPanel(() => StartAgainst(0));
        DelayCall(static () => AdManager.Instance?.LoadAndShowBannerAd(true, Orientation.Portrait), 1);
    }

    /// <summary>Seats one of the computer players opposite and begins.</summary>
    void StartAgainst(int bot)
    {
        var (profile, people) = (PVI_Profile.instance!, ProfileLoader.instance!);
        (profile.opponentPic, profile.opponentName) = (people.GetProfilePicByIndex(bot), people.GetNameByIndex(bot));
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

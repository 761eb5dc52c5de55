namespace PavrikImproved;

using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.UI;

/// <summary>What outlives a reload of the scene: whether the next start goes straight to the match-making.</summary>
public struct GameSaveData
{
    public bool IsWasInGame;
}

/// <summary>Decides how the scene begins: in the hub with the game, the very first one with its rules; else the program round the game begins it.</summary>
public sealed class PVI_GameManager : Component, IMatchInPlay
{
    public const string SavingKey = "PavrikMatch3";

    sealed class Mode { public bool IsInHub = true; }

    /// <summary>One game among those of the hub: no lobby, no chips to be seen, no store.</summary>
    public static bool ZoloMode { get => World.Own<Mode>().IsInHub; set => World.Own<Mode>().IsInHub = value; }

    public required PVI_GameController gameController { get; init; }
    public required PVI_UIManager uIManager { get; init; }

    /// <summary>With the last card it is decided, and a prize is the player's.</summary>
    public bool IsMatchRunning => PVI_GameController.IsInGame && !gameController.m_Board.IsBoardFull();

    public string? Loss => ZoloMode ? HubQuestion.MatchLost : $"The {PVI_ChipSystem.Price} chips that this match has cost will be lost.";

    protected override void Start()
    {
        ProfileLoader.instance!.MakeProfiles(1);   // the plates are this game's own
        if (ZoloMode)
        {
            if (PVI_GameController.HasPlayed) uIManager.DelayCallAction(Begin, 0.5f);
            else uIManager.OpenRoulesPanel(Begin);
        }
        DelayCall(static () => AdManager.Instance?.LoadAndShowBannerAd(true, Orientation.Portrait), 1);
    }

    void Begin() => StartAgainst(ProfileLoader.instance!.GetProfilePicByIndex(0), ProfileLoader.instance.GetNameByIndex(0));

    public void StartAgainst(Picture? opponent, string name)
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

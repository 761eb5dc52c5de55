namespace ZoloLobby;

using System.Globalization;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloLobbyV2;

/// <summary>A game that the older lobby may show; each of its sections makes a button of its own from it.</summary>
public sealed class ButtonPrefab(Game game)
{
    public Game Game { get; } = game;
    public int m_GameID { get; } = int.TryParse(game.Id, NumberStyles.None, CultureInfo.InvariantCulture, out int id) ? id : -1;
    public string m_GameDisplayName => Game.DisplayName;

    /// <summary>Its place among the games shown, 0 for the best.</summary>
    public int ButtonRank { get; set; }

    /// <summary>Advertises another program: a tap opens <see cref="BaseURL"/>.</summary>
    public bool isCrossPromo { get; init; }
    public string BaseURL { get; init; } = "";

    /// <summary>Announced only; a tap does nothing.</summary>
    public bool m_isUpComing { get; init; }
}

/// <summary>A game on the older lobby's screen.</summary>
public sealed class ZoloLobbyButton : GameButton
{
    public ZoloLobbyButton(ButtonPrefab prefab, float width = TileWidth, float height = TileHeight) : base(width, height)
    {
        Prefab = prefab;
        SetUp();
    }

    public ButtonPrefab Prefab { get; }

    public void SetUp()
    {
        SetGame(Prefab.Game);
        Clicked = Route;
    }

    void Route()
    {
        var screen = ZoloUIManager.instance;
        if (screen is { isInEditMode: true }) return;
        if (screen is { isGameSelectionModeEnabled: true }) screen.AddGameToPlayerChoice(this);
        else if (Prefab.isCrossPromo) Browser.Open(Prefab.BaseURL);
        else if (!Prefab.m_isUpComing) OnPress();
    }

    public void OnPress() => ZoloLobbyManager.instance?.Launch(Prefab);
}

namespace ZoloLobbyV2;

using System.Numerics;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;

/// <summary>What stands in front: the games, the player's profile or the chat.</summary>
public enum LobbyState { GAME, PROFILE, CHAT }

public sealed partial class LobbyController
{
    readonly Vector2[] corners = new Vector2[4];   // each tile asks in each frame
    LobbyState lobbyState;
    IProfileMenu? m_ProfileMenuController;
    IChatRoom? m_chatManager;

    /// <summary>Raised after each button at the edge, with what stands in front now and the way back to the games.</summary>
    public Action<LobbyState, Action>? OnLobbyState { get; set; }

    /// <summary>The profile slides in beside the games, the chat lies over them. Who chats has a profile.</summary>
    void AddOnlinePages(Node games)
    {
        var services = OnlineServices.Current;
        if (services.ProfileMenu?.Invoke(games) is not { } profile) return;
        m_ProfileMenuController = profile;
        profile.OnGameOpen = OpenGame;
        profile.OnProfileToGameMenu = BackToLobby;
        profile.OnProfileLogIn = ProfileLogIn;
        m_chatManager = services.ChatRoom?.Invoke(Node);
    }

    /// <summary>The games stand in front again.</summary>
    public void BackToLobby()
    {
        m_chatManager?.Hide();
        m_ProfileMenuController?.BackToGameMenu();
        lobbyState = LobbyState.GAME;
    }

    void GotoProfile()
    {
        lobbyState = LobbyState.PROFILE;
        m_ProfileMenuController?.ProfileButtonPass();
        m_chatManager?.Hide();
    }

    /// <summary>A guest is asked to log in first; the chat then opens by itself.</summary>
    void AskForChat()
    {
        if (lobbyState == LobbyState.PROFILE) m_ProfileMenuController?.BackToGameMenu();
        lobbyState = LobbyState.CHAT;
        if (OnlineServices.Current.Profile is { IsProfileReady: true }) GotoChatMenu();
        else m_ProfileMenuController?.FbLogInButtonPass();
    }

    public void GotoChatMenu() => m_chatManager?.Show(BackToLobby);

    /// <summary>After a logout the lobby runs past once, from its end to its top.</summary>
    public void ProfileLogIn(bool isLoging)
    {
        if (isLoging)
        {
            if (lobbyState == LobbyState.CHAT) GotoChatMenu();
            return;
        }
        BackToLobby();
        scroll.Offset = scroll.Longest;
        scroll.ScrollTo(0, 1);
    }

    /// <summary>The corners of the scrolled part on the canvas: bottom left, top left, top right, bottom right.</summary>
    public Vector2[] GetScrollWorldCorners()
    {
        if (scroll is null) return corners;
        var size = scroll.Size;
        (corners[0], corners[1], corners[2], corners[3]) =
            (scroll.ToCanvas(new(0, size.Y)), scroll.ToCanvas(default), scroll.ToCanvas(new(size.X, 0)), scroll.ToCanvas(size));
        return corners;
    }

    // ---- given

    /// <summary>Moves the counts of some games on, wherever they are shown.</summary>
    public void RandomTotalGamePlayerCount()
    {
        foreach (var game in model.RandomGames(20))
        {
            long count = model.GetGamePlayerCount(game.Id);
            foreach (var section in page.Children.OfType<GameMenu>()) section.GetGameButton(game.Id)?.SetPlayerCount(count);
        }
    }

    /// <summary>The lobby keeps to the part of the window that can be seen whole.</summary>
    public void SafeAreaUpdate() => Arrange();

    public void RateUsSubmit(int starCount)
    {
        Log.Info("RateUsSubmit  " + starCount);
        SystemAnalyticsHandler.OnButtonPress(AnalyticsEventsExtras.ButtonNames.RATEUS, starCount + 1);
    }
}

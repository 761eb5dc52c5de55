namespace ZoloLobbyV2;

using System.Numerics;
using Zolo.Engine;
using ZoloKit.Analytics;

/// <summary>What stands in front: the games, the player's profile or the chat.</summary>
public enum LobbyState { GAME, PROFILE, CHAT }

public sealed partial class LobbyController
{
    readonly Vector2[] corners = new Vector2[4];   // each tile asks in each frame
    LobbyState lobbyState;

    /// <summary>Raised after each button at the edge, with what stands in front now and the way back to the games.</summary>
    public Action<LobbyState, Action>? OnLobbyState { get; set; }

    /// <summary>The games stand in front again.</summary>
    public void BackToLobby() => lobbyState = LobbyState.GAME;

    /// <summary>After a logout the lobby runs past once, from its end to its top.</summary>
    public void ProfileLogIn(bool isLoging)
    {
        if (isLoging) return;
        BackToLobby();
        scroll.Offset = scroll.Longest;
        scroll.ScrollTo(0, 1);
    }

    public void RateUsSubmit(int starCount)
    {
        Log.Info("RateUsSubmit  " + starCount);
        SystemAnalyticsHandler.OnButtonPress(AnalyticsEventsExtras.ButtonNames.RATEUS, starCount + 1);
    }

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

    /// <summary>The corners of the scrolled part on the canvas: bottom left, top left, top right, bottom right.</summary>
    public Vector2[] GetScrollWorldCorners()
    {
        if (scroll is null) return corners;
        var size = scroll.Size;
        (corners[0], corners[1], corners[2], corners[3]) = (scroll.ToCanvas(new(0, size.Y)), scroll.ToCanvas(default), scroll.ToCanvas(new(size.X, 0)), scroll.ToCanvas(size));
        return corners;
    }
}

namespace NewProfileMenu;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Puts the profile's pages beside the page that holds the lobby's games.</summary>
public static class ProfileMenu
{
    public static IProfileMenu Beside(Node games)
    {
        var pages = games.Parent!.Add(new Node("Profile pages").FillWindow());
        pages.Attach(new ProfileMenuModel(games));
        return pages.Attach(new ProfileMenuController());
    }
}

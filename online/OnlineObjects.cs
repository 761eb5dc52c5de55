namespace Zolo.Online;

using IdentityAndSocial;
using NewProfileMenu;
using WebSocketChat;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>The identity of the player. Add it last: when it starts it opens the first lobby.</summary>
public static class OnlineObjects
{
    public static void AddTo(World world, ISocialLogin? social = null, IProfileService? profiles = null, OnlineSettings? settings = null)
    {
        World.Own<OnlineSettings.Kept>().Settings = settings ?? new();
        OfferPages(social is not null && profiles is not null);
        social ??= new NoSocialLogin();
        profiles ??= new NoProfileService();
        var identity = new Node("Identity");
        var addresses = OnlineSettings.Current;
        if ((addresses.UseTestBackend ? addresses.TestBackendURL : addresses.BackendURL).Length > 0) AddBackend(world, social);
        identity.Attach(new PlayerProfile(social, profiles));
        identity.Attach(new LeaderBoardHandler());
        identity.Attach(new AuthenticationManager(social, profiles)
        {
            m_InitialLoginMenu = identity.Add(new Node("Login menu").Fill()).Attach(new InitialLoginMenu()),
            m_InitialLoginPanel = identity.Add(new Node("Login")).Attach(new LoginPanel()),
        });
        identity.Fill();
        world.Persistent.Root.Add(identity);
        world.Persistent.Root.Add(new Node("Profile toast").Fill()).Attach(new ProfileToastNotification());
    }

    /// <summary>A guest who can't log in sees no way to a profile, and none to the chat.</summary>
    static void OfferPages(bool hasProfiles)
    {
        if (!hasProfiles) return;
        OnlineServices.Current.ProfileMenu = ProfileMenu.Beside;
        if (OnlineSettings.Current.ChatURL.Length > 0) OnlineServices.Current.ChatRoom = static lobby => lobby.Add(new ChatRoom());
    }

    /// <summary>The client of the game backend with its screens, which lie under all that the hub shows.</summary>
    static void AddBackend(World world, ISocialLogin social)
    {
        var backend = new Node("Game backend").Fill();
        backend.Attach(new TrovServer.TrovServerManager(social) { m_IsTestServer = OnlineSettings.Current.UseTestBackend });
        backend.Host(new TrovServer.UI.UiManager(social.IsConfigured));
        world.Persistent.Root.Insert(0, backend);
        world.Persistent.Root.Host(new PoorConnectionMenuUI());
    }
}

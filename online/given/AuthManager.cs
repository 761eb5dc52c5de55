namespace IdentityAndSocial;

using Zolo.Engine;

public sealed class AuthEventArgs(string playfabId, string displayId, object? authenticationContext) : EventArgs
{
    public string PlayfabId { get; } = playfabId;
    public string DisplayId { get; } = displayId;
    public object? AuthenticationContext { get; } = authenticationContext;
}

/// <summary>An older door to the login, for buttons of a scene; nothing opens it now. Its panel is its first child.</summary>
public sealed class AuthManager(IProfileService profiles) : Component
{
    Node? m_AuthPanel;

    public static AuthManager? instance => World.Published<AuthManager>();

    public bool Authenticated { get; private set; }

    /// <summary>Raised without arguments when the player goes on as a guest.</summary>
    public event EventHandler<AuthEventArgs?>? OnAuthenticationComplete;

    protected override void Awake()
    {
        Publish();
        m_AuthPanel = Node.Children.FirstOrDefault();
        if (Node.Scene != World.Persistent) World.Post(Node.OutliveScene);   // not while its scene still wakes
    }

    public void ShowAuthPanel() { }

    public void HideAuthPanel()
    {
        if (m_AuthPanel is not null) m_AuthPanel.Active = false;
    }

    public void StartFbAuth() { }

    public void LoginToPlayfabUsingFacebook(string authTicket)
    {
        HideAuthPanel();
        Log.Info("Trying to log in to playfab using facebook");
    }

    public void PlayfabLoginSuccessful(ProfileLogin result) { }

    public void SetDisplayName(object? authenticationContext, string name, Action? callback) =>
        profiles.SetDisplayName(authenticationContext, name, Answer("name changed : " + name, callback));

    public void SetAvatarUrl(object? authenticationContext, string url, Action? callback) =>
        profiles.SetAvatarUrl(authenticationContext, url, Answer("Avatar URL set to ", callback));

    static Action<string?> Answer(string success, Action? callback) => error =>
    {
        if (error is not null) { PlayerProfile.LogPlayFabError(error); return; }
        Log.Info(success);
        callback?.Invoke();
    };

    public void AuthenticationComplete(string playfabId, string displayId, object? authenticationContext)
    {
        Authenticated = true;
        OnAuthenticationComplete?.Invoke(this, new(playfabId, displayId, authenticationContext));
    }

    public void ContinueAsGuest()
    {
        HideAuthPanel();
        Authenticated = false;
        OnAuthenticationComplete?.Invoke(this, null);
    }

    public void LogOut() => Authenticated = false;
    public void NetworkDisconnected() => Authenticated = false;
}

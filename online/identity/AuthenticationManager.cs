namespace IdentityAndSocial;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.Utility;

public enum AuthenticationErrorType { NONE, FB_LOGIN_FAILED, PLAYFAB_LOGIN_FAILED, GRAPH_API_ERROR, PLAYFAB_CONFIGURATION_ERROR }

public sealed class AuthenticationEventArgs : EventArgs
{
    public bool Succeeded { get; init; }
    public AuthenticationErrorType Error { get; init; }
    public string PlayfabId { get; init; } = "";
    public object? AuthenticationContext { get; init; }
    public string SessionTicket { get; init; } = "";
    public StartupData? StartupData { get; init; }
}

/// <summary>
/// Brings the player from the start of the program into the main lobby, as a guest; nobody waits for a network. Later it
/// runs the login, when the player asks for one: social network, profile service, sign-up of a new player, start-up data.
/// </summary>
public sealed class AuthenticationManager(ISocialLogin social, IProfileService profiles) : Component
{
    public const string USER_CONFIGURED_FLAG = "Configured";
    public const string PLAYER_LOGIN_CLOUD_FUNCTION_NAME = "playerLogin";
    const int longestName = 24;

    const double oneTap = 1;

    /// <summary>The login that counts. Answers to an earlier one, or to one that has ended, are not heard.</summary>
    int chain;
    double askedAt = double.NegativeInfinity;
    /// <summary>Somebody waits for the outcome on the screen.</summary>
    bool isAwaited, isAutomatic;

    public static AuthenticationManager? Instance => World.Published<AuthenticationManager>();

    /// <summary>The last to start of all that stays loaded: it opens the first lobby.</summary>
    public override int Order => 100;

    public bool HasLobbyLoaded { get; private set; }

    public InitialLoginMenu? m_InitialLoginMenu { get; init; }
    public LoginPanel? m_InitialLoginPanel { get; init; }

    /// <summary>Raised once at the end of every login, successful or not.</summary>
    public event EventHandler<AuthenticationEventArgs>? OnAuthenticationFinish;
    public Action? OnStartAuthentication { get; set; }
    public Action? OnGuestModeInitialized { get; set; }

    static LoadingScreen? Curtain => LoadingScreen.Instance;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        Curtain?.TransitIn(0, null);
        Curtain?.SetLoadingText("Loading...");
        social.Initialise(null);
        OnGuestModeRequested();
    }

    public void OnGuestModeRequested()
    {
        isAwaited = false;
        m_InitialLoginMenu?.Hide();
        GoToLobby();
    }

    /// <summary>Opens the main lobby, once in a run.</summary>
    public void GoToLobby()
    {
        if (HasLobbyLoaded) return;
        HasLobbyLoaded = true;
        m_InitialLoginMenu?.Hide();
        GameManager.Instance?.GoToLobby(null);
        Curtain?.SetLoadingText("Loading Game...");
        Curtain?.ToggleProgressBar(true);
    }

    // ---- login on request

    public void ShowLoginPanel() => m_InitialLoginPanel?.Show(OnAuthenticationRequested);

    /// <summary>Logs in. A login that runs already is given up: it may never be answered.</summary>
    public void OnAuthenticationRequested()
    {
        if (World.RealNow < askedAt + oneTap) return;
        askedAt = World.RealNow;
        m_InitialLoginMenu?.Hide();
        m_InitialLoginPanel?.Hide();
        Curtain?.SetLoadingText("Logging In...");
        isAutomatic = false;
        isAwaited = true;
        StartAuthentication();
    }

    public void StartAuthentication()
    {
        chain++;
        OnStartAuthentication?.Invoke();
        LoginToFacebook(() => LoginToPlayfab(ConfigurePlayfabProfile));
    }

    Action<T> Heard<T>(Action<T> answer)
    {
        int mine = chain;
        return result => { if (mine == chain) answer(result); };
    }

    Action<T, string?> Heard<T>(Action<T, string?> answer)
    {
        int mine = chain;
        return (result, error) => { if (mine == chain) answer(result, error); };
    }

    public void LoginToFacebook(Action onSuccess)
    {
        Preferences.Delete(PlayerProfile.LOGOUT_KEY_PRESSED);
        if (social.AccessToken is not null) { onSuccess(); return; }
        social.LogIn(["public_profile", "email"], Heard<string?>(error =>
        {
            if (error is null) { onSuccess(); return; }
            Log.Warning("FB Login Result: " + error);
            AuthenticationFinishedWithError(AuthenticationErrorType.FB_LOGIN_FAILED);
        }));
    }

    public void LoginToPlayfab(Action<ProfileLogin> onSuccess)
    {
        Curtain?.ToggleProgressBar(true);
        Curtain?.SetProgress(0.35f);
        profiles.LogIn(social.AccessToken ?? "", createAccount: true, Heard<ProfileLogin?>((login, _) =>
        {
            if (login is null) { AuthenticationFinishedWithError(AuthenticationErrorType.PLAYFAB_LOGIN_FAILED); return; }
            Curtain?.SetProgress(0.45f);
            onSuccess(login);
        }));
    }

    public void ConfigurePlayfabProfile(ProfileLogin result)
    {
        if (result.NewlyCreated) { SignUpNewPlayer(result); return; }
        profiles.GetUserData(result.AuthenticationContext, USER_CONFIGURED_FLAG, Heard<string?>((value, error) =>
        {
            if (error is not null) { AuthenticationFinishedWithError(AuthenticationErrorType.PLAYFAB_CONFIGURATION_ERROR); return; }
            Curtain?.SetProgress(0.45f);
            if (value == "true") GetPlayerStartupData(result);
            else SignUpNewPlayer(result);
        }));
    }

    public void SignUpNewPlayer(ProfileLogin result) => social.AskForPerson(Heard<SocialPerson?>((person, error) =>
    {
        if (person is null || error is not null) { AuthenticationFinishedWithError(AuthenticationErrorType.GRAPH_API_ERROR); return; }
        string name = Shorten(person.Name);
        Curtain?.SetProgress(0.5f);
        UpdateDisplayName(result.AuthenticationContext, name, () =>
        {
            Curtain?.SetProgress(0.6f);
            UpdateAvatarUrl(result.AuthenticationContext, person.PictureUrl, () =>
            {
                Curtain?.SetProgress(0.7f);
                GetPlayerStartupData(result);
            });
        });
    }));

    /// <summary>Never cuts a character in two.</summary>
    static string Shorten(string name) =>
        name.Length <= longestName ? name : name[..(char.IsHighSurrogate(name[longestName - 1]) ? longestName - 1 : longestName)];

    public void GetPlayerStartupData(ProfileLogin result) =>
        profiles.Execute(result.AuthenticationContext, PLAYER_LOGIN_CLOUD_FUNCTION_NAME, null, Heard<string?>((answer, error) =>
        {
            Curtain?.SetProgress(0.85f);
            var data = error is null && answer is not null ? ReadStartupData(answer) : null;
            if (data is null)
            {
                if (error is not null) Log.Error(error);
                AuthenticationFinishedWithError(AuthenticationErrorType.PLAYFAB_CONFIGURATION_ERROR);
                return;
            }
            Finish(new AuthenticationEventArgs
            {
                Succeeded = true,
                PlayfabId = result.PlayfabId,
                AuthenticationContext = result.AuthenticationContext,
                SessionTicket = result.SessionTicket,
                StartupData = data,
            });
        }));

    static StartupData? ReadStartupData(string answer)
    {
        try { return Json.Read<StartupData>(answer)?.Whole(); }
        catch (System.Text.Json.JsonException problem)
        {
            Log.Error("The start-up data cannot be read: " + problem.Message);
            return null;
        }
    }

    public void UpdateDisplayName(object? context, string displayName, Action onSuccess) => profiles.SetDisplayName(context, displayName, Continue(onSuccess));
    public void UpdateAvatarUrl(object? context, string avatarUrl, Action onSuccess) => profiles.SetAvatarUrl(context, avatarUrl, Continue(onSuccess));

    Action<string?> Continue(Action onSuccess) => Heard<string?>(error =>
    {
        if (error is null) onSuccess();
        else AuthenticationFinishedWithError(AuthenticationErrorType.PLAYFAB_CONFIGURATION_ERROR);
    });

    public void AuthenticationFinishedWithError(AuthenticationErrorType errorType)
    {
        Curtain?.ToggleProgressBar(false);
        Finish(new AuthenticationEventArgs { Error = errorType });
    }

    void Finish(AuthenticationEventArgs e)
    {
        bool shows = isAwaited;
        isAwaited = false;
        chain++;
        askedAt = double.NegativeInfinity;
        // The profile hears of it first, then the screen.
        OnAuthenticationFinish?.Invoke(this, e);
        if (shows) ShowOutcome(e);
    }

    void ShowOutcome(AuthenticationEventArgs e)
    {
        if (e.Succeeded)
        {
            Curtain?.SetProgress(1);
            GoToLobby();
            return;
        }
        OnGuestModeRequested();
        Curtain?.SetLoadingText("");
        string message = isAutomatic || e.Error is AuthenticationErrorType.FB_LOGIN_FAILED or AuthenticationErrorType.GRAPH_API_ERROR
            ? "Could not log in to facebook!" : "Could not log in to game server!";
        m_InitialLoginMenu?.SetErrorMessage(message);
        ToastNotification.Instance?.Show(message, true, 2);
        m_InitialLoginMenu?.AddButtonListeners(OnAuthenticationRequested, OnGuestModeRequested);
    }

    public void OnFbInitialized()
    {
        social.ActivateApp();
        isAutomatic = isAwaited = true;
        StartAuthentication();
    }

    // ---- the network

    public static bool IsNetworkAvailable => InternetChecker.InternetAvailable;

    // ---- given

    /// <summary>Logs in again by itself, unless the player signed out the last time. Nothing calls it yet.</summary>
    public void TryLoginFB()
    {
        if (Preferences.Has(PlayerProfile.LOGOUT_KEY_PRESSED)) { OnGuestModeRequested(); return; }
        if (social.IsInitialised) OnFbInitialized();
        else social.Initialise(OnFbInitialized);
        m_InitialLoginMenu?.Hide();
    }

    /// <summary>Answers on a later frame. Nothing calls it yet.</summary>
    public void CheckInternetConnection(Action<bool> callback) => World.Post(() => callback(IsNetworkAvailable));
}

namespace IdentityAndSocial;

using Zolo.Engine;

/// <summary>What the social network tells of the player who logs in.</summary>
public sealed record SocialPerson(string Id, string Name, string PictureUrl, string Email = "");

/// <summary>The social network with which players log in. It answers on the main thread, on a later frame.</summary>
public interface ISocialLogin
{
    /// <summary>Whether there is one to log in with; without it no screen offers it.</summary>
    bool IsConfigured => true;
    bool IsInitialised { get; }
    /// <summary>The access token of a login that still holds; nothing when there is none.</summary>
    string? AccessToken { get; }
    void Initialise(Action? done);
    /// <param name="gameShown">told false when a screen of the network covers the game, and true when the game is seen
    /// again; a client without such screens needs none</param>
    void Initialise(Action? done, Action<bool> gameShown) => Initialise(done);
    void ActivateApp();
    /// <summary>Answers with an error text, or with nothing when the player is logged in.</summary>
    void LogIn(IReadOnlyList<string> permissions, Action<string?> answer);
    void AskForPerson(Action<SocialPerson?, string?> answer);
    void LogOut();
}

/// <summary>What a login at the profile service gives; the context goes with every later call.</summary>
public sealed record ProfileLogin(string PlayfabId, string SessionTicket, object? AuthenticationContext, bool NewlyCreated);

/// <summary>A row of a leaderboard; positions count from 0. Names aren't unique: who it is, the id tells.</summary>
public sealed record LeaderBoardRow(int Position, string DisplayName, int StatValue, string AvatarUrl, string PlayfabId = "");

/// <summary>A question for rows of one statistic.</summary>
public sealed record LeaderBoardQuery(string StatisticName, LeaderboardType Type, string PlayfabId, int Rows);

/// <summary>The service that keeps profiles and statistics. Errors come as texts; every call answers once, on the main thread.</summary>
public interface IProfileService
{
    void LogIn(string accessToken, bool createAccount, Action<ProfileLogin?, string?> answer);
    void GetUserData(object? context, string key, Action<string?, string?> answer);
    void SetDisplayName(object? context, string name, Action<string?> answer);
    void SetAvatarUrl(object? context, string url, Action<string?> answer);
    /// <summary>Runs a function on the service and answers with its result as JSON text.</summary>
    void Execute(object? context, string function, object? parameter, Action<string?, string?> answer);
    void GetLeaderBoard(object? context, LeaderBoardQuery query, Action<LeaderBoardResult?, string?> answer);
}

/// <summary>Stands in while no social network is configured: it says so, as a failed login would.</summary>
public sealed class NoSocialLogin : ISocialLogin
{
    const string reason = "Social login is not configured.";

    public bool IsConfigured => false;
    public bool IsInitialised { get; private set; }
    public string? AccessToken => null;

    public void Initialise(Action? done) => World.Current.Post(() =>
    {
        IsInitialised = true;
        done?.Invoke();
    });

    public void ActivateApp() { }
    public void LogIn(IReadOnlyList<string> permissions, Action<string?> answer) => World.Current.Post(() => answer(reason));
    public void AskForPerson(Action<SocialPerson?, string?> answer) => World.Current.Post(() => answer(null, reason));
    public void LogOut() { }
}

public sealed class NoProfileService : IProfileService
{
    const string reason = "The profile service is not configured.";

    public void LogIn(string accessToken, bool createAccount, Action<ProfileLogin?, string?> answer) => World.Current.Post(() => answer(null, reason));
    public void GetUserData(object? context, string key, Action<string?, string?> answer) => World.Current.Post(() => answer(null, reason));
    public void SetDisplayName(object? context, string name, Action<string?> answer) => World.Current.Post(() => answer(reason));
    public void SetAvatarUrl(object? context, string url, Action<string?> answer) => World.Current.Post(() => answer(reason));
    public void Execute(object? context, string function, object? parameter, Action<string?, string?> answer) => World.Current.Post(() => answer(null, reason));
    public void GetLeaderBoard(object? context, LeaderBoardQuery query, Action<LeaderBoardResult?, string?> answer) =>
        World.Current.Post(() => answer(null, reason));
}

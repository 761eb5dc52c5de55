namespace IdentityAndSocial;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>The signed-in player: name, picture, statistics, leaderboards. Not ready while the player is a guest.</summary>
public sealed class PlayerProfile(ISocialLogin social, IProfileService profiles) : Component, IPlayerProfile
{
    public const string LOGOUT_KEY_PRESSED = "fb_logut_pressed";

    AuthenticationManager? manager;

    public static PlayerProfile? instance => World.Published<PlayerProfile>();

    public bool IsProfileReady { get; private set; }
    public string PlayfabId { get; private set; } = "";
    public object? AuthenticationContext { get; private set; }
    public string SessionTicket { get; private set; } = "";
    public string DisplayName { get; private set; } = "";
    public string ProfilePictureUrl { get; private set; } = "";
    public Picture? ProfilePicture { get; private set; }
    public string CountryCode { get; private set; } = "";
    public int Age { get; private set; }
    public SexType Sex { get; private set; }
    public List<GameConfig> GameConfigPool { get; private set; } = [];
    public List<GameStat> AllGameStats { get; private set; } = [];

    /// <summary>Raised on every change; without arguments for a failed login and for sign-out.</summary>
    public event EventHandler<PlayerProfileUpdateArgs?>? OnProfileUpdated;
    public event Action? Updated;

    /// <summary>Gets what lies at an address; called beside the game. Tests put their own here.</summary>
    public Func<string, byte[]> Fetch { get; init; } = PictureDownload.Get;

    protected override void Awake()
    {
        Publish();
        OnlineServices.Current.Profile = this;
    }

    protected override void Start()
    {
        manager = AuthenticationManager.Instance;
        if (manager is not null) manager.OnAuthenticationFinish += OnPlayerAuthenticated;
    }

    protected override void OnDestroy()
    {
        if (manager is not null) manager.OnAuthenticationFinish -= OnPlayerAuthenticated;
    }

    void Tell(PlayerProfileUpdateArgs? args)
    {
        OnProfileUpdated?.Invoke(this, args);
        Updated?.Invoke();
    }

    public void OnPlayerAuthenticated(object? sender, AuthenticationEventArgs authEventArgs)
    {
        if (!authEventArgs.Succeeded || authEventArgs.StartupData is not { } data) { Tell(null); return; }
        PlayfabId = authEventArgs.PlayfabId;
        AuthenticationContext = authEventArgs.AuthenticationContext;
        SessionTicket = authEventArgs.SessionTicket;
        DisplayName = data.DisplayName;
        AllGameStats = [.. data.GameStats];
        (ProfilePictureUrl, ProfilePicture) = (data.AvatarUrl, null);   // the last player's face is not this one's
        CountryCode = data.CountryCode;
        Age = data.Age;
        Sex = (SexType)data.Sex;
        GameConfigPool = [.. data.GamePool];
        IsProfileReady = true;
        Tell(new(PlayerProfileUpdateType.ALL));
        string url = ProfilePictureUrl;
        GetSpriteFromUrl(url, picture =>
        {
            if (!IsProfileReady || url != ProfilePictureUrl) return;   // signed out, or somebody else has logged in meanwhile
            ProfilePicture = picture;
            Tell(new(PlayerProfileUpdateType.PROFILE_PICTURE));
        });
        Log.Info("Player profile is ready");
    }

    /// <summary>
    /// Downloads a picture. When the server refuses, the address is out of date: the profile service gets the new one, and
    /// the callback hears nothing.
    /// </summary>
    public void GetSpriteFromUrl(string url, Action<Picture?> callback)
    {
        if (url.Length == 0) callback(null);   // many have none
        else Run(Steps());

        IEnumerator<Wait> Steps()
        {
            Picture? picture = null;
            Exception? problem = null;
            yield return Wait.Aside(() =>
            {
                try { picture = PictureDownload.Read(Fetch(url)); }
                catch (Exception failure) { problem = failure; }
            });
            if (problem is HttpRequestException { StatusCode: not null }) { UpdateProfilePicture(); yield break; }
            if (picture is null) Log.Error($"Error while fetching image from {url} {problem?.Message ?? "It is no picture."}");
            callback(picture);
        }
    }

    /// <summary>Records the end of a game; the callback hears whether the new statistics have arrived.</summary>
    public void UpdateGameResult(string gameId, GameResultStatus status, Action<bool>? onComplete)
    {
        if (!IsProfileReady) { Refuse("PlayerProfile is not available/ready!"); return; }
        if (!GameConfigPool.Exists(game => game.GameId == gameId)) { Refuse($"Game Id {gameId} does not exist is allowed game pool"); return; }
        string player = PlayfabId;
        profiles.Execute(AuthenticationContext, "UpdateGameResult", new { GameId = gameId, Status = status }, (answer, error) =>
        {
            if (error is not null) LogPlayFabError(error);
            if (error is not null || ReadStat(answer) is not { } stat) { onComplete?.Invoke(false); return; }
            if (!IsProfileReady || player != PlayfabId) { onComplete?.Invoke(true); return; }   // recorded, but no longer for whom we show
            int place = AllGameStats.FindIndex(old => old.GameName == stat.GameName);
            if (place >= 0) AllGameStats[place] = stat;
            else AllGameStats.Add(stat);
            onComplete?.Invoke(true);
            Tell(new(PlayerProfileUpdateType.GAME_STAT, stat.GameName));
        });

        void Refuse(string reason)
        {
            Log.Error(reason);
            onComplete?.Invoke(false);
        }
    }

    static GameStat? ReadStat(string? answer)
    {
        try { return string.IsNullOrEmpty(answer) ? null : Json.Read<GameStat>(answer); }
        catch (System.Text.Json.JsonException problem)
        {
            Log.Error("The new statistics cannot be read: " + problem.Message);
            return null;
        }
    }

    public void GetLeaderBoard(string gameId, string leaderBoardName, LeaderboardType leaderBoardType, Action<LeaderBoardResult?> onFinish)
    {
        if (!IsProfileReady)
        {
            Log.Error("PlayerProfile is not ready/available!");
            onFinish(null);
            return;
        }
        if (GameConfigPool.Find(game => game.GameId == gameId) is not { } config || !config.LeaderBoardNames.Contains(leaderBoardName))
        {
            onFinish(null);
            return;
        }
        // Friends are compared over all games that have such a board.
        string statistic = leaderBoardType == LeaderboardType.FRIEND ? leaderBoardName : $"{config.GameName}_{leaderBoardName}";
        int rows = leaderBoardType == LeaderboardType.HALL_OF_FAME ? 10 : 20;
        profiles.GetLeaderBoard(AuthenticationContext, new(statistic, leaderBoardType, PlayfabId, rows), (result, error) =>
        {
            onFinish(result);
            if (error is not null) LogPlayFabError(error);
        });
    }

    /// <summary>Gives the profile service the picture that the social network shows now.</summary>
    public void UpdateProfilePicture()
    {
        Log.Info("Updating profile picture");
        social.AskForPerson((person, error) =>
        {
            if (person is null) { Log.Error("Graph Api Error while updating profile picture\n" + error); return; }
            profiles.SetAvatarUrl(AuthenticationContext, person.PictureUrl, failure =>
            {
                if (failure is null) Log.Info("Profile Picture updated");
                else LogPlayFabError(failure);
            });
        });
    }

    public void SignOut()
    {
        Preferences.SetInt(LOGOUT_KEY_PRESSED, 1);
        social.LogOut();
        IsProfileReady = false;
        Tell(null);
    }

    public static void LogPlayFabError(string error) => Log.Error(error);
}

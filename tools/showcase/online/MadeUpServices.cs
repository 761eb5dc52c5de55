namespace Zolo.Showcase;

using IdentityAndSocial;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>
/// The social network and the profile service in one, for tests and to look at. It knows one player, who has played some
/// games, and answers on a later frame: as late, as badly or as little as it is told.
/// </summary>
public sealed class MadeUpServices : ISocialLogin, IProfileService
{
    public const string PlayerId = "P48213", PlayerName = "Riya Sen";

    static readonly (string Name, string Face)[] people =
    [
        ("Anika", "peacock"), ("Harpreet", "man-turban"), ("Zuri", "woman-curls"), ("Pim", "panda"),
        ("Kenji", "man-glasses"), (PlayerName, "fox"), ("Noor", "woman-headscarf"),
        ("Mateo", "man-moustache"), ("Olive", "owl"), ("Freja", "woman-blonde"), ("Tashi", "deer"), ("Kabir", "tiger"),
    ];

    /// <summary>The beginning of a call that is refused.</summary>
    public string Fails { get; set; } = "none";
    public double Seconds { get; set; }
    /// <summary>It hears, and never answers.</summary>
    public bool IsSilent { get; set; }
    /// <summary>What the profile says in place of the made-up one.</summary>
    public string? Startup { get; set; }
    public Func<LeaderBoardQuery, LeaderBoardResult?>? Board { get; set; }
    /// <summary>Where players' pictures lie; without one nobody has any.</summary>
    public FaceServer? Faces { get; set; }

    public bool IsInitialised => true;
    public string? AccessToken { get; private set; }

    void Answer(string call, Action<string?> answer)
    {
        if (IsSilent) return;
        string? error = call.StartsWith(Fails) ? "refused" : null;
        World.Current.Persistent.Root.After(Seconds, () => answer(error));
    }

    public void Initialise(Action? done) => done?.Invoke();
    public void ActivateApp() { }
    public void LogOut() => AccessToken = null;

    public void LogIn(IReadOnlyList<string> permissions, Action<string?> answer) => Answer("social login", error =>
    {
        AccessToken = error is null ? "token" : null;
        answer(error);
    });

    public void AskForPerson(Action<SocialPerson?, string?> answer) =>
        Answer("person", error => answer(error is null ? new("1", PlayerName, "") : null, error));
    public void LogIn(string accessToken, bool createAccount, Action<ProfileLogin?, string?> answer) =>
        Answer("login", error => answer(error is null ? new(PlayerId, "ticket", this, false) : null, error));
    public void GetUserData(object? context, string key, Action<string?, string?> answer) =>
        Answer("data", error => answer(error is null ? "true" : null, error));
    public void SetDisplayName(object? context, string name, Action<string?> answer) => Answer("name", answer);
    public void SetAvatarUrl(object? context, string url, Action<string?> answer) => Answer("avatar", answer);
    public void Execute(object? context, string function, object? parameter, Action<string?, string?> answer) =>
        Answer(function, error => answer(error is null ? Startup ?? Json.Write(Known()) : null, error));
    public void GetLeaderBoard(object? context, LeaderBoardQuery query, Action<LeaderBoardResult?, string?> answer) =>
        Answer("board", error => answer(error is null ? Board is null ? Known(query) : Board(query) : null, error));

    string Face(string name) => Faces?.Of(name) ?? "";

    LeaderBoardResult Known(LeaderBoardQuery asked) => new(
        [.. people.Take(asked.Rows)
            .Select((one, i) => new LeaderBoardRow(i, one.Name, 412 - 17 * i - i * i % 5, Face(one.Face), one.Name == PlayerName ? PlayerId : "P" + i))],
        new DateTime(2026, 12, 28, 0, 0, 0, DateTimeKind.Local));

    StartupData Known()
    {
        (string Name, int Won, int Lost, int Drawn)[] played = [("Call Break", 31, 21, 0), ("Ludo", 24, 14, 0),
            ("Chess", 9, 8, 4), ("Teen Patti", 12, 5, 0), ("Connect Four", 6, 2, 1), ("Hearts", 4, 2, 0), ("Carrom", 0, 0, 0)];
        var games = (from one in played
                     let game = GameManager.Instance!.AllGames?.FirstOrDefault(game => game.DisplayName == one.Name)
                     where game is not null
                     select (one, game)).ToArray();
        return new()
        {
            DisplayName = PlayerName, AvatarUrl = Face("fox"), CountryCode = "IN", Age = 30,
            GameStats = [.. games.Select(static pair => new GameStat { GameName = pair.game.UniqueName,
                GameId = int.Parse(pair.game.Id), WinCount = pair.one.Won, LoseCount = pair.one.Lost, DrawCount = pair.one.Drawn })],
            GamePool = [.. (GameManager.Instance!.AllGames ?? []).Select(static game => new GameConfig { GameName = game.UniqueName,
                GameId = game.Id, LeaderBoardNames = game.DisplayName == "Ludo" ? [] : ["week"] })],
        };
    }
}

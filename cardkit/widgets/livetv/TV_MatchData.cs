namespace ZOLOTV;

using System.Globalization;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.Utility;

/// <summary>
/// Takes the match that was chosen in the TV lobby to the table where it is watched. There is one at a time, and it outlives
/// the scene change.
/// </summary>
public sealed class TV_MatchData : Component
{
    readonly Node faces = new Node("Faces").Fill();

    public static TV_MatchData? instance => World.Published<TV_MatchData>();

    /// <summary>A match has been chosen.</summary>
    public bool HasLiveMatchData { get; private set; }
    public string CurrentGameName { get; private set; } = "";

    /// <summary>Makes the loading bar that lies over the table at first; it must carry a <see cref="FakeLoaderController"/>.</summary>
    public Func<TV_MatchData, Node> FakeLoader { get; init; } = static match => new LiveCurtain(match.OriginalGame, match.CurrentGameName);
    /// <summary>Makes the clear sheet that catches every tap on the table.</summary>
    public Func<Button> OverlayButton { get; init; } = static () => new Button("Watch overlay").FillWindow();

    /// <summary>The seat views of the card themselves.</summary>
    public List<AvatarUI> AllAvatars { get; private set; } = [];
    public List<List<int>> AllScoresPerGame { get; private set; } = [];
    public List<int> AllScores { get; private set; } = [];
    public List<List<int>> AllBagScoresPerGame { get; private set; } = [];
    public int minScoreLimit { get; private set; }
    public int maxScoreLimit { get; private set; }
    public int gameCount { get; private set; }
    public int ViewCount { get; set; }
    public Action? OnLoadComplete { get; set; }
    /// <summary>Seconds of the program's run at which watching began.</summary>
    public float StreamStartTime { get; set; }
    public Game? OriginalGame { get; private set; }
    public Orientation CurrentSceneOrientation { get; private set; }

    protected override void Awake()
    {
        if (!PublishOrLeave()) return;
        Node.Fill();
        Node.TakesInput = false;
        Node.Add(faces);
        Node.OutliveScene();
        Node.ToBack();   // the curtain of a scene change falls in front of the faces
    }

    public void SetData(string gameName, List<AvatarUI> allAvatars, List<List<int>> allScoresPerGame, List<int> allScores, List<List<int>> allBagScoresPerGame,
        int minScoreLimit, int maxScoreLimit, int gameCount, int viewCount, Game? game, Orientation orientation)
    {
        CurrentGameName = gameName;
        AllAvatars = [.. allAvatars];
        AllScoresPerGame = [.. allScoresPerGame];
        AllScores = [.. allScores];
        AllBagScoresPerGame = [.. allBagScoresPerGame];
        (this.minScoreLimit, this.maxScoreLimit, this.gameCount, ViewCount) = (minScoreLimit, maxScoreLimit, gameCount, viewCount);
        (OriginalGame, CurrentSceneOrientation) = (game, orientation);
        foreach (var avatar in AllAvatars) avatar.Node.MoveUnder(faces);
        HasLiveMatchData = true;
    }

    /// <summary>The card is gone: its faces wait unseen for their table.</summary>
    public void HideFaces() => faces.Active = false;

    /// <summary>Without a network there is nothing live: back to the main lobby.</summary>
    public void CheckInternet()
    {
        if (InternetChecker.InternetAvailable || GameManager.Instance is not { } manager) return;
        ToastNotification.Instance?.Show("No Internet ! To watch Live match connect to Internet.", true, 2);
        manager.GoToLobby(manager.MainLobby);
    }

    public void CalculateAndSendStreamTime(string prefix) =>
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"{prefix}Time Spent {World.RealNow - StreamStartTime:0.#}"));

    public void DestroySelf() => Node.Destroy();
}

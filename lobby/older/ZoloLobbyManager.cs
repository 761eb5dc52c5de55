namespace ZoloLobby;

using System.Globalization;
using FENNIK_KIT;
using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.GameManagementSystem;


/// <summary>The way to an account, for players who have none yet.</summary>
public sealed record LoginOffer(Func<bool> IsLoggedIn, Action ShowLoginPanel);

/// <summary>
/// The older lobby's games: their ranking, those played last and those chosen by the player, and the way into a game.
/// The screen beside it is <see cref="ZoloUIManager"/>.
/// </summary>
public sealed class ZoloLobbyManager(IRemoteSettings? remote = null) : Component
{
    public const string NewRankedGameListKey = "newrank", DataHolderKey = "dataholder";
    const int recentMost = 4, choiceCells = 3, gamesBeforeLogin = 3;

    sealed class Visits { public bool GameOpened; public int Games; }

    readonly IRemoteSettings remote = remote ?? new NoRemoteSettings();

    public static ZoloLobbyManager? instance => World.Published<ZoloLobbyManager>();

    /// <summary>A game was opened from here: the next start of the lobby is a return.</summary>
    public static bool isAnyGameSceneLoading { get => World.Own<Visits>().GameOpened; set => World.Own<Visits>().GameOpened = value; }
    public static int TotalGamesPlayedCount { get => World.Own<Visits>().Games; set => World.Own<Visits>().Games = value; }

    /// <summary>The ranking that comes with the program: its version, then the numbers of the games, best first.</summary>
    public required string RankData { get; init; }

    /// <summary>Every game that there is a button for.</summary>
    public required IReadOnlyList<ButtonPrefab> AllPrefabs { get; init; }

    /// <summary>Nothing where there is no service to log in to.</summary>
    public LoginOffer? Login { get; init; }

    public DataHolder m_DataHolder { get; private set; } = new();
    public List<int> RankList { get; private set; } = [];
    /// <summary>Of the ranking that comes with the program.</summary>
    public int RankDataVersion { get; private set; }

    /// <summary>The ranked games, best first.</summary>
    public List<ButtonPrefab> ButtonPrefabs { get; private set; } = [];
    public List<ButtonPrefab> RecentlyPlayedList { get; private set; } = [];
    public List<ButtonPrefab> PlayerChoiceList { get; private set; } = [];
    /// <summary>The main section: first what the player has not touched lately.</summary>
    public List<ButtonPrefab> HighlyRecommendedList { get; private set; } = [];
    /// <summary>The buttons of the main section.</summary>
    public List<ZoloLobbyButton> AllGameButtons { get; set; } = [];

    protected override void Awake() => Publish();

    protected override void Start()
    {
        if (PlayerSettings.HasKey(DataHolderKey)) m_DataHolder = (PlayerSettings.Load<DataHolder>(DataHolderKey) ?? new()).Whole();
        ReadRankData();
        Initialize();
        remote.Updated += OnUpdateRemoteSettings;
        if (!isAnyGameSceneLoading) return;
        isAnyGameSceneLoading = false;
        WelcomeBack();
    }

    protected override void OnDestroy() => remote.Updated -= OnUpdateRemoteSettings;

    void WelcomeBack()
    {
        if (TotalGamesPlayedCount >= gamesBeforeLogin && Login is { } login && !login.IsLoggedIn())
        {
            login.ShowLoginPanel();
            TotalGamesPlayedCount = 0;
        }
        else NewRateUs.instance?.DayCheck();
    }

    public void SaveData() => PlayerSettings.Keep(DataHolderKey, m_DataHolder);

    // ---- the ranking

    /// <summary>The program's own ranking, unless a newer one has been received before.</summary>
    public void ReadRankData()
    {
        if (Parse(RankData) is not { } own) { Log.Error("The ranking of the games cannot be read."); own = (0, []); }
        RankDataVersion = own.Version;
        if (m_DataHolder.RankDataVersion <= own.Version) Rank(own);
        else RankList = [.. m_DataHolder.UpdatedRankList];
    }

    void OnUpdateRemoteSettings() => RenewRanking(remote.Get(NewRankedGameListKey) ?? "");

    /// <summary>Takes a ranking that arrives while the program runs, if it is whole and newer.</summary>
    public void RenewRanking(string newrank)
    {
        if (newrank.Length == 0) return;
        if (Parse(newrank) is not { } news) { Log.Warning("A new ranking cannot be read and is left out."); return; }
        if (m_DataHolder.RankDataVersion >= news.Version) return;
        Rank(news);
        SaveData();
        Initialize();
    }

    void Rank((int Version, List<int> Games) ranking)
    {
        RankList = ranking.Games;
        m_DataHolder.RankDataVersion = ranking.Version;
        m_DataHolder.UpdatedRankList = [.. ranking.Games];
    }

    static (int Version, List<int> Games)? Parse(string text)
    {
        var numbers = new List<int>();
        foreach (string part in text.Split(','))
        {
            if (!int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)) return null;
            numbers.Add(number);
        }
        return (numbers[0], [.. numbers.Skip(1).Distinct()]);
    }

    // ---- the lists

    /// <summary>Orders the games, builds the three lists and has the screen show them.</summary>
    public void Initialize()
    {
        // Always from all of them: a newer ranking may bring back a game that an older one left out.
        ButtonPrefabs = [.. RankList.Select(id => AllPrefabs.FirstOrDefault(prefab => prefab.m_GameID == id)).OfType<ButtonPrefab>()];
        for (int rank = 0; rank < ButtonPrefabs.Count; rank++) ButtonPrefabs[rank].ButtonRank = rank;
        BuildRecentlyPlayed();
        BuildPlayerChoice();
        BuildHighlyRecommended();
        ZoloUIManager.instance?.GenerateUIs(RecentlyPlayedList, HighlyRecommendedList, m_DataHolder.PlayerChoiceList);
    }

    void BuildRecentlyPlayed()
    {
        var ids = m_DataHolder.RecentlyPlayedGameIDs;
        if (ids.Count > recentMost) ids.RemoveRange(0, ids.Count - recentMost);
        ids.RemoveAll(id => !int.TryParse(id, out int number) || !RankList.Contains(number));
        SaveData();
        RecentlyPlayedList = [.. ids.Select(id => GetButtonPrefabFromID(int.Parse(id))).OfType<ButtonPrefab>()];
    }

    void BuildPlayerChoice()
    {
        m_DataHolder.PlayerChoiceList.RemoveAll(static choice => choice.CellIndex is < 0 or >= choiceCells);
        SaveData();
        PlayerChoiceList = [.. m_DataHolder.PlayerChoiceList.Select(choice => GetButtonPrefabFromID(choice.GameID)).OfType<ButtonPrefab>()];
    }

    void BuildHighlyRecommended() =>
        HighlyRecommendedList = [.. ButtonPrefabs.OrderBy(prefab => RecentlyPlayedList.Contains(prefab) || PlayerChoiceList.Contains(prefab))];

    public void AddRecentlyPlayedGames(int gameID)
    {
        string id = gameID.ToString(CultureInfo.InvariantCulture);
        var ids = m_DataHolder.RecentlyPlayedGameIDs;
        if (!ids.Remove(id) && ids.Count == recentMost) ids.RemoveAt(0);
        ids.Add(id);
        SaveData();
    }

    public void AddPlayerChoice(int cellIndex, int gameID)
    {
        // A game that is not there at the moment may still hold the cell; the new one replaces it.
        m_DataHolder.PlayerChoiceList.RemoveAll(choice => choice.CellIndex == cellIndex);
        m_DataHolder.PlayerChoiceList.Add(new(cellIndex, gameID));
        BuildPlayerChoice();
        MakeCustomizedSort();
    }

    public void RemoveFromPlayerChoice(int gameID)
    {
        int at = m_DataHolder.PlayerChoiceList.FindIndex(choice => choice.GameID == gameID);
        if (at >= 0)
        {
            m_DataHolder.PlayerChoiceList.RemoveAt(at);
            BuildPlayerChoice();
        }
        MakeCustomizedSort();
    }

    /// <summary>Shows the main section by rank alone.</summary>
    public void MakeDefaultSort() => Sort(ButtonPrefabs);

    /// <summary>Shows the main section with what the player has not touched lately first.</summary>
    public void MakeCustomizedSort()
    {
        BuildHighlyRecommended();
        Sort(HighlyRecommendedList);
    }

    void Sort(List<ButtonPrefab> order)
    {
        foreach (var button in AllGameButtons.OrderBy(button => order.IndexOf(button.Prefab)).ToArray()) button.ToFront();
    }

    public ButtonPrefab? GetButtonPrefabFromID(int id) => ButtonPrefabs.Find(prefab => prefab.m_GameID == id);

    // ---- into a game

    public void Launch(ButtonPrefab prefab)
    {
        isAnyGameSceneLoading = true;
        TotalGamesPlayedCount++;
        AddRecentlyPlayedGames(prefab.m_GameID);
        AdManager.Instance?.ResetInteristitial();
        AdManager.Instance?.HideBannerAd();
        GameManager.Instance?.OpenGame(GameManager.Instance.AllGames?.FirstOrDefault(game => game.Id == prefab.Game.Id));
    }

    // ---- given

    public List<ButtonPrefab> GetButtonPrefabsList() => ButtonPrefabs;
}

namespace ZoloLobbyV2;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>What stands in the lobby's sections, and how it changes as the player uses it. Every change is saved at once.</summary>
public sealed class LobbyModel : Component
{
    const string choiceKey = "choiceMenu_", countKey = "player_count_";
    const int choiceSlots = 7, recentMost = 7;

    // Simulated figures must not change the course of a game.
    readonly Random random = new(World.Current.Seed);

    public LobbyDataHandler LobbyDataHandler { get; private set; } = null!;
    public Action? OnDataLoadDone { get; set; }
    public Lobby? ZoloTvLobby { get; init; }
    public Lobby? MultiplayerLobby { get; init; }

    LobbyData Data => LobbyDataHandler.LobbyData;

    protected override void Awake() => LobbyDataHandler = Node.Get<LobbyDataHandler>()!;

    protected override void Start() => LoadData();

    public void LoadData() => LobbyDataHandler.GetLobbyData(state =>
    {
        if (state is null) LoadAllGames();
        else LobbyDataHandler.LobbyData = LobbyDataCheck(state);
        OnDataLoadDone?.Invoke();
    });

    /// <summary>Games that are gone leave the lists, and each of the others stands there once.</summary>
    public LobbyData LobbyDataCheck(LobbyData lobbyData)
    {
        foreach (var list in (List<string>[])[lobbyData.CardGameIdList, lobbyData.BoardGameIdList, lobbyData.CasualGameIdList])
        {
            var seen = new HashSet<string>();
            list.RemoveAll(id => GetGame(id) is null || !seen.Add(id));
        }
        return lobbyData;
    }

    public void LoadAllGames() => LobbyDataHandler.AddNewGames();

    // ---- the registry

    IReadOnlyList<Game>? games;

    /// <summary>All that can be played; tables that are only watched belong to the television.</summary>
    public IReadOnlyList<Game> GetAllGameList() => games ??= [.. (GameManager.Instance?.AllGames ?? []).Where(static game => game.GameType != Game.Type.LIVE)];
    public Game? GetGame(string? gameId) => GetAllGameList().FirstOrDefault(game => game.Id == gameId);
    public List<Game?> GetGameList(IEnumerable<string?> gameIdList) => [.. gameIdList.Select(GetGame)];

    // ---- sections

    public List<Game?> GetFeaturedGameList() => GetGameList(Data.FeaturedGameIdList);
    public List<Game?> GetCategoryGames(Game.Category category) => GetGameList(LobbyDataHandler.ListOf(category) ?? []);

    public bool GetSeeAllActive(MenuType menuType) => menuType switch
    {
        MenuType.CARD_GAMES => Data.CardSeeAllActive,
        MenuType.BOARD_GAMES => Data.BoardSeeAllActive,
        MenuType.CASUAL_GAMES => Data.CasualSeeAllActive,
        _ => false,
    };

    public void SetSeeAllData(MenuType menuType, bool isActive)
    {
        switch (menuType)
        {
            case MenuType.CARD_GAMES: Data.CardSeeAllActive = isActive; break;
            case MenuType.BOARD_GAMES: Data.BoardSeeAllActive = isActive; break;
            case MenuType.CASUAL_GAMES: Data.CasualSeeAllActive = isActive; break;
        }
        LobbyDataHandler.SaveLobbydata();
    }

    /// <summary>A game that is opened goes to the end of its category, so that others come to the front.</summary>
    public void CategoryGamesUpdate(string gameId, Game.Category gameCategory)
    {
        if (LobbyDataHandler.ListOf(gameCategory) is { } list && list.Remove(gameId) && !list.Contains(gameId)) list.Add(gameId);
        LobbyDataHandler.SaveLobbydata();
    }

    // ---- recently played

    public List<Game?> GetRecentlyGameList() => GetGameList(Data.RecentlyGameIdList);

    public void AddRecentlyPlayedGame(string gameId)
    {
        var list = Data.RecentlyGameIdList;
        list.Remove(gameId);
        list.Insert(0, gameId);
        if (list.Count > recentMost) list.RemoveAt(list.Count - 1);
        LobbyDataHandler.SaveLobbydata();
    }

    // ---- the player's choice

    public List<string?> ChoiceGameIdList => Data.ChoiceGameIdList;

    /// <summary>The section has been unlocked.</summary>
    public bool IsYourChoiceMenuActive
    {
        get => Preferences.GetInt(choiceKey, 0) != 0;
        set => Preferences.SetInt(choiceKey, value ? 1 : 0);
    }

    public List<Game?> GetChoiceGameList()
    {
        // Fewer slots than the section has: what they hold moves into a full set.
        while (Data.ChoiceGameIdList.Count < choiceSlots) Data.ChoiceGameIdList.Add("");
        return GetGameList(Data.ChoiceGameIdList);
    }

    public int GetChoiceGameCount() => Data.ChoiceGameIdList.Count(static id => !string.IsNullOrEmpty(id));

    public void AddPlayerChoiceGame(string gameId, int siblingIndex)
    {
        if (siblingIndex < 0 || Data.ChoiceGameIdList.Contains(gameId)) return;
        Data.ChoiceGameIdList[siblingIndex] = gameId;
        LobbyDataHandler.SaveLobbydata();
    }

    public void RemovePlayerChoiceGame(string gameId)
    {
        int slot = Data.ChoiceGameIdList.IndexOf(gameId);
        if (slot < 0) return;
        Data.ChoiceGameIdList[slot] = null;
        LobbyDataHandler.SaveLobbydata();
    }

    // ---- search and counts

    /// <summary>Games whose name or a keyword has a word that begins so.</summary>
    public List<Game> SearchGames(string keyword)
    {
        var start = TypedName.Beginning(keyword);
        return [.. GetAllGameList().Where(game => start.IsMatch(game.DisplayName) || game.Keywords.Any(start.IsMatch))];
    }

    /// <summary>The simulated number of plays; every call moves it on a little.</summary>
    public long GetGamePlayerCount(string id)
    {
        int count = Preferences.GetInt(countKey + id, 0);
        if (count <= 0) count = random.Next(100, 10000);
        Preferences.SetInt(countKey + id, (int)Math.Min(int.MaxValue, (long)count + random.Next(10, 100)));
        return count;
    }

    /// <summary>Some different games, by chance.</summary>
    public IEnumerable<Game> RandomGames(int count)
    {
        Game[] all = [.. GetAllGameList()];
        random.Shuffle(all);
        return all.Take(count);
    }

    public static int StoredPlayerCount(string id) => Preferences.GetInt(countKey + id, 0);

    // ---- given

    public int GetRecentlyGameCount() => Data.RecentlyGameIdList.Count(static id => !string.IsNullOrEmpty(id));
}

namespace ZoloLobbyV2;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>
/// Brings together the published list of games and what the player has made of the lobby. Without an address, a network
/// or a readable list the registry itself is the list, and nobody waits.
/// </summary>
public sealed class LobbyDataHandler : Component
{
    const int mostBytes = 1 << 20;

    static readonly HttpClient client = new(Network.NewHandler(followsRedirects: true)) { MaxResponseContentBufferSize = mostBytes };
    static readonly RecordCatalog records = new RecordCatalog().Add<LobbyData>("ZoloLobbyV2.LobbyData", "ZoloKit.Runtime");

    /// <summary>How long the lobby waits for the published list.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(3);

    /// <summary>True never asks the network.</summary>
    public bool IsDefaultData { get; init; }

    /// <summary>The address of the published list; a setting of the release.</summary>
    public string m_DataUrl { get; init; } = "";

    public LobbyJsonData? m_LobbyJsonData { get; private set; }
    public LobbyData LobbyData { get; set; } = new();
    public string SessionDataLocation { get; private set; } = "";

    /// <summary>The model on the same node asks for the data when it starts.</summary>
    public override int Order => -20;

    static IReadOnlyList<Game> AllGames => GameManager.Instance?.AllGames ?? [];

    // Read at once: whoever opens a game before the list has arrived must not save an empty lobby over it.
    protected override void Awake()
    {
        SessionDataLocation = DataFolder.PathOf("lobby" + "user_data.json");
        LobbyData = LoadLobbyData() ?? LobbyData;
    }

    /// <summary>Calls back once, with the state or with nothing.</summary>
    public void GetLobbyData(Action<LobbyData?> callback) => UpdateLobbyData(ready => callback(ready ? LobbyData : null));

    public void UpdateLobbyData(Action<bool> isReadyCallback)
    {
        m_LobbyJsonData = null;
        GetLobbyJsonData(list =>
        {
            m_LobbyJsonData = list;
            if (list is null) { isReadyCallback(false); return; }
            Merge(list);
            isReadyCallback(true);
        });
    }

    public void GetLobbyJsonData(Action<LobbyJsonData?> callback)
    {
        if (IsDefaultData || m_DataUrl.Length == 0) { callback(Local()); return; }
        Run(GetRequest(m_DataUrl, body => callback(Parse(body) ?? Local())));
    }

    static LobbyJsonData Local()
    {
        Log.Info("Load Local Data");
        return GetDefaultJsonData();
    }

    static LobbyJsonData? Parse(string? body)
    {
        if (string.IsNullOrEmpty(body)) return null;
        try
        {
            var list = Json.Read<LobbyJsonData>(body);
            if (list is null) return null;
            // A key may also be there without a value.
            list.feature = [.. (list.feature ?? []).Distinct()];
            list.card ??= [];
            list.board ??= [];
            list.casual ??= [];
            Log.Info("Load Server Data");
            return list;
        }
        catch (System.Text.Json.JsonException problem)
        {
            Log.Warning("The list of games cannot be read: " + problem.Message);
            return null;
        }
    }

    public IEnumerator<Wait> GetRequest(string uri, Action<string?> callback)
    {
        string? body = null;
        yield return Wait.Aside(() =>
        {
            using var end = new CancellationTokenSource(Patience);
            try { body = client.GetStringAsync(uri, end.Token).GetAwaiter().GetResult(); }
            catch (Exception problem) when (problem is HttpRequestException or TaskCanceledException or InvalidOperationException or UriFormatException)
            {
                Log.Info("The list of games did not arrive: " + problem.Message);
            }
        });
        callback(body);
    }

    /// <summary>The list that comes with the program: every registered game in its category, the first ones of each featured.</summary>
    public static LobbyJsonData GetDefaultJsonData()
    {
        string[] Of(Game.Category category) =>
            [.. AllGames.Where(game => game.GameType == Game.Type.OFFLINE && game.GameCategory == category).Select(static game => game.Id)];
        string[][] lists = [Of(Game.Category.CARD), Of(Game.Category.BOARD), Of(Game.Category.CASUAL)];
        return new LobbyJsonData
        {
            card = lists[0], board = lists[1], casual = lists[2],
            feature = [.. Enumerable.Range(0, 2).SelectMany(place => lists.Select(list => list.ElementAtOrDefault(place))).OfType<string>().Take(5)],
        };
    }

    void Merge(LobbyJsonData list)
    {
        var (data, featured) = (LobbyData, LobbyData.FeaturedGameIdList);
        bool hasNoGames = data.CardGameIdList.Count + data.BoardGameIdList.Count + data.CasualGameIdList.Count == 0;
        if (hasNoGames || list.categoryReset) SetCategoryData(list);
        else if (featured.Count != list.feature.Length || !featured.ToHashSet().SetEquals(list.feature)) data.FeaturedGameIdList = [.. list.feature];
        AddNewGames();
    }

    /// <summary>Replaces the lists of games; what the player has played and chosen stays.</summary>
    public void SetCategoryData(LobbyJsonData lobbyJsonData)
    {
        LobbyData.CardGameIdList = [.. lobbyJsonData.card];
        LobbyData.BoardGameIdList = [.. lobbyJsonData.board];
        LobbyData.CasualGameIdList = [.. lobbyJsonData.casual];
        LobbyData.FeaturedGameIdList = [.. lobbyJsonData.feature];
    }

    /// <summary>A game that came after the state was saved joins its category.</summary>
    public void AddNewGames()
    {
        foreach (var game in AllGames)
        {
            if (game.GameType != Game.Type.OFFLINE || ListOf(game.GameCategory) is not { } list) continue;
            if (!LobbyData.CardGameIdList.Contains(game.Id) && !LobbyData.BoardGameIdList.Contains(game.Id) && !LobbyData.CasualGameIdList.Contains(game.Id))
                list.Add(game.Id);
        }
    }

    public List<string>? ListOf(Game.Category category) => category switch
    {
        Game.Category.CARD => LobbyData.CardGameIdList,
        Game.Category.BOARD => LobbyData.BoardGameIdList,
        Game.Category.CASUAL => LobbyData.CasualGameIdList,
        _ => null,
    };

    public void SaveLobbydata() => SafeFile.WriteAside(SessionDataLocation, records.Write(LobbyData));

    public LobbyData? LoadLobbyData() => SafeFile.Load(SessionDataLocation, records.Read<LobbyData>);
}

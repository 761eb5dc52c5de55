namespace ZOLOTV;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Finds, after a short search, one to five matches to watch.</summary>
public sealed class TvLobbyLoader : Component
{
    const int mostPlayers = 5;

    public IReadOnlyList<LiveMatchData> AllMatchData { get; init; } = [];
    /// <summary>Makes the card of a match.</summary>
    public Func<LiveMatchData, MatchCard> MatchInfoPrefab { get; init; } = static match => new MatchCard(match.OriginalGameAsset);
    /// <summary>The cards' parent.</summary>
    public required Node Content { get; init; }
    /// <summary>Shown until the matches are found.</summary>
    public Node? WaitTxt { get; init; }
    /// <summary>Says that there is nothing to watch.</summary>
    public Node? NoMatchTxt { get; init; }
    /// <summary>Makes what carries a chosen match to its table.</summary>
    public Func<TV_MatchData>? MatchDataHolder { get; init; } = static () => new TV_MatchData();

    protected override void Start()
    {
        double wait = 2 + 3 * World.Random.NextDouble();
        BackButtonPressHandler.CustomAction = null;
        TV_MatchData.instance?.DestroySelf();
        Run(FindMatches(wait));
    }

    IEnumerator<Wait> FindMatches(double wait)
    {
        yield return Wait.EndOfFrame;
        if (MatchDataHolder is null) Log.Error("Data Holder is null !!!!!!!!");
        else Node.Add(new Node("Chosen match")).Attach(MatchDataHolder());
        TV_MatchData.instance?.CheckInternet();
        yield return Wait.Seconds(wait);
        if (WaitTxt is null) Log.Error("WaitText is null !!!!!!!!!");
        else WaitTxt.Active = false;
        if (AllMatchData.Count > 0) ShowMatches(World.Random.Next(1, 6));
        else if (NoMatchTxt is not null) NoMatchTxt.Active = true;
    }

    void ShowMatches(int count)
    {
        if (ProfileLoader.instance is { } profiles) profiles.MakeProfiles(count * mostPlayers);
        else Log.Error("Profile loader is null !!!!!!!!!");
        for (int i = 0; i < count; i++)
        {
            var match = AllMatchData[World.Random.Next(AllMatchData.Count)];
            int players = match.GetTotalPlayersNumber(), games = match.GetRandomGameCount();
            var card = Content.Add(MatchInfoPrefab(match));
            // Each card has room for the largest table, so that nobody sits at two.
            card.Info.Init(i * mostPlayers, match.isPlayedInTeam, players, match.name, match.minScoreLimit, match.maxScoreLimit, match.scoreHasFractionalPart,
                match.minBagScoreLimit, match.maxBagScoreLimit, games, match.TVGameAsset, match.OriginalGameAsset, match.sceneOrientation);
            card.Opacity = 0;
            card.FadeTo(1, 0.25).After(0.08 * i);
        }
    }

    public void GoBack() => GameManager.Instance?.GoToLobby(null);

    protected override void OnDestroy() => TV_MatchData.instance?.HideFaces();
}

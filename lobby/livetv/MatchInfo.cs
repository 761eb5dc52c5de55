namespace ZOLOTV;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>One match of the TV lobby: who plays, how it stands, how many watch. A tap goes there.</summary>
public sealed class MatchInfo : Component
{
    /// <summary>Marks the score texts of a layout.</summary>
    public const string SCORE_TAG = "TV_Player_Score";

    int index;

    // Layouts of seats and score texts, made when they are chosen.
    public Func<Node>? TeamConfig { get; init; }
    public Func<Node>? TwoPlayerConfig { get; init; }
    public Func<Node>? ThreePlayerConfig { get; init; }
    public Func<Node>? FourPlayerConfig { get; init; }
    public Func<Node>? FivePlayerConfig { get; init; }

    public required Button MainButton { get; init; }
    public required Label Views { get; init; }
    public required Label GameName { get; init; }
    public int viewCount { get; private set; }
    /// <summary>The layout in use.</summary>
    public Node? ConfigurationObj { get; set; }

    public void Init(int index, bool isTeamPlay, int totalPlayersNum, string gameName, int minScoreLimit, int maxScoreLimit, bool hasFractionalScore,
        int minBagScore, int maxBagScore, int gameCount, Game? gameToLoad, Game? originalGame, Orientation orientation)
    {
        this.index = index;
        var layout = isTeamPlay
            ? TeamConfig
            : totalPlayersNum switch { 2 => TwoPlayerConfig, 3 => ThreePlayerConfig, 4 => FourPlayerConfig, 5 => FivePlayerConfig, _ => null };
        if (layout is not null) ConfigurationObj = Node.Add(layout());
        if (ConfigurationObj is null) { Log.Error($"There is no layout for {totalPlayersNum} players of {gameName}."); return; }
        ConfigurationObj.Active = true;
        GameName.Text = gameName;

        var avatars = ConfigurationObj.GetAllBelow<AvatarUI>().ToList();
        var texts = ConfigurationObj.GetAllBelow<Label>().Where(static text => text.Tag == SCORE_TAG).ToList();
        SeatPlayers(avatars);
        var scores = MatchScores.Draw(World.Random, isTeamPlay ? 2 : texts.Count, gameCount,
            (minScoreLimit, maxScoreLimit), hasFractionalScore ? (minBagScore, maxBagScore) : null);
        if (isTeamPlay) texts[0].Text = scores.TeamText(hasFractionalScore);
        else for (int entry = 0; entry < texts.Count; entry++) texts[entry].Text = scores.Text(entry);

        viewCount = World.Random.Next(600);
        Every(0.2, 2 + 8 * World.Random.NextDouble(), CountViewers);
        MainButton.Clicked = () =>
        {
            TV_MatchData.instance?.SetData(gameName, avatars, scores.PerGame, scores.WholeTotals,
                scores.BagsPerGame, minScoreLimit, maxScoreLimit, gameCount, viewCount, originalGame, orientation);
            MainButton.Clicked = null;   // the players have left the card
            GameManager.Instance?.OpenGame(gameToLoad);
        };
    }

    void SeatPlayers(List<AvatarUI> avatars)
    {
        if (ProfileLoader.instance is not { } profiles) return;
        for (int seat = 0; seat < avatars.Count; seat++)
        {
            if (avatars[seat].GetProfilePicImage() is { } picture) picture.Art = profiles.GetProfilePicByIndex(index + seat);
            avatars[seat].SetName(profiles.GetNameByIndex(index + seat));
        }
    }

    void CountViewers()
    {
        viewCount = Math.Max(0, viewCount);
        Views.Text = LivePlate.Text(viewCount);
        viewCount += World.Random.Next(-10, 10);
    }
}

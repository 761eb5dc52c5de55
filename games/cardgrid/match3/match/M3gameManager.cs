namespace Match3;

using Zolo.Engine;
using ZoloKit.UI;

/// <summary>Plays a game from the first wave of cells to the score card.</summary>
public sealed class M3gameManager : Component, IMatchInPlay
{
    const double warmUp = 1.5, firstTurnAfter = 2;

    M3Game? game;

    public static M3gameManager? instance => World.Published<M3gameManager>();

    /// <summary>The human, then the bot.</summary>
    public required IReadOnlyList<M3Player> players { get; init; }

    public bool IsMatchRunning => game is { HasEnoughRoom: true };

    protected override void Awake()
    {
        Publish();
        foreach (var player in players) player.Node.Active = false;
    }

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        ProfileLoader.instance!.MakeProfiles(players.Count);   // the plates are this game's own
        M3Deck.instance!.Create52Cards();
        After(warmUp, M3BootUpUtility.Boot);
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    public void StartGame()
    {
        M3Analytics.MatchStart();
        Run(Play(game = new M3Game(M3Deck.instance!.Pack)));
    }

    void InitGame(M3Game game)
    {
        M3Table.instance!.Init(game);
        var people = ProfileLoader.instance!;
        for (int seat = 0; seat < players.Count; seat++)
            players[seat].Init(game, game.Seats[seat], people.GetNameByIndex(seat), people.GetProfilePicByIndex(seat));
    }

    IEnumerator<Wait> Play(M3Game game)
    {
        InitGame(game);
        yield return Wait.Seconds(firstTurnAfter);

        // One of three numbers, two of which lead to the human.
        int current = World.Random.Next(M3Globals.MIN_PLAYER, M3Globals.MAX_PLAYER + 1) % players.Count;
        for (; game.HasEnoughRoom; current = (current + 1) % players.Count) yield return Wait.For(players[current].DoLoading());

        M3Console.Out("GAME DONE!");
        yield return Wait.Seconds(M3Globals.GAME_START_END_DELAY);
        M3Player[] ranking = [.. game.Ranking.Select(seat => players[Array.IndexOf(game.Seats, seat)])];
        M3BootUpUtility.SaveHighScore(ranking[0].Seat.Score);
        M3UIManager.instance!.ShowScoreCard(ranking);
    }
}

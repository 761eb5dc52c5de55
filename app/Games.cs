namespace Zolo.App;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZOLOTV;

/// <summary>The games of the program, in the order in which the lobby receives them. A new game needs two lines here: its number and its record.</summary>
public static class Games
{
    /// <summary>Saved files and services know a game by its number: none is ever changed or used for another game.</summary>
    enum Number
    {
        TeenPatti = 1,
        CallBreak = 2,
        CallBridge = 3,
        Spades = 4,
        Hearts = 5,
        Sevens = 6,
        TwentyNine = 7,
        TwoThreeFive = 8,
        Hazari = 9,
        NineCard = 10,
        IndianRummy = 11,
        GinRummy = 12,
        Poker = 13,
        Blackjack = 14,
        Klondike = 15,
        Spider = 16,
        CardGrid = 17,
        Match3 = 18,
        CardMemory = 19,
        Ludo = 20,
        RoroVaru = 21,
        SnakesAndLadders = 22,
        Carrom = 23,
        Chess = 24,
        RoyalChess = 25,
        SixteenBeads = 26,
        ThreeBeads = 27,
        TicTacToe = 28,
        ConnectFour = 29,
        DotsAndBoxes = 30,
        BubbleShooter = 31,
        Candy = 32,
        StealthHunter3D = 33,
        StealthHunter2D = 34,
        ParkingPuzzle = 35,
        BeadSort = 36,
        Game2048 = 37,
        PolygonMerge = 38,
        TrickPuzzles = 39,
        PullThePin = 40,
        Pillars = 41,

        // Tables that are only watched.
        LiveCallBreak = 102,
        LiveTwentyNine = 107,
    }

    static readonly Game callBreak = CallBreak.CallBreakRecord.Record(Id(Number.CallBreak));
    static readonly Game liveCallBreak = CallBreak.CallBreakRecord.Live(callBreak, Id(Number.LiveCallBreak), Composition.Television);
    static readonly Game twentyNine = TwentyNine.TwentyNineRecord.Record(Id(Number.TwentyNine));
    static readonly Game liveTwentyNine = TwentyNine.TwentyNineRecord.Live(twentyNine, Id(Number.LiveTwentyNine), Composition.Television);

    public static IReadOnlyList<Game> All { get; } =
    [
        TeenPatti.TeenPattiRecord.Record(Id(Number.TeenPatti)),
        callBreak,
        CallBridge.CallBridgeRecord.Record(Id(Number.CallBridge)),
        SpadesRecord.Record(Id(Number.Spades)),
        Hearts.HeartsRecord.Record(Id(Number.Hearts)),
        twentyNine,
        VoradAroRavi.TwoThreeFiveRecord.Record(Id(Number.TwoThreeFive)),
        SevensRecord.Record(Id(Number.Sevens)),
        Hazari.HazariRecord.Record(Id(Number.Hazari)),
        NineCardGame.NineCardRecord.Record(Id(Number.NineCard)),
        IndianRummy.IndianRummyRecord.Record(Id(Number.IndianRummy)),
        global::Rummy.GinRummyRecord.Record(Id(Number.GinRummy)),
        PokerCardGame.PokerRecord.Record(Id(Number.Poker)),
        ZOLO_BlackJack.BlackJackRecord.Record(Id(Number.Blackjack)),
        Zolo.Chess.ChessRecord.Record(Id(Number.Chess)),
        Zolo.RoyalChess.RoyalChessRecord.Record(Id(Number.RoyalChess)),
        TicTacToe.TicTacToeRecord.Record(Id(Number.TicTacToe)),
        Connect4.ConnectFourRecord.Record(Id(Number.ConnectFour)),
        BoxLine.DotsRecord.Record(Id(Number.DotsAndBoxes)),
        SixteenBeads.SixteenBeadsRecord.Record(Id(Number.SixteenBeads)),
        ThreeBeads.ThreeBeadsRecord.Record(Id(Number.ThreeBeads)),
        CARROM.CarromRecord.Record(Id(Number.Carrom)),
        Zolo.Ludo.LudoRecord.Record(Id(Number.Ludo), SceneReference.To<RoroVaru.RoroVaruScene>("rorovaru_game_scene")),
        Zolo.Snakes.SnakesRecord.Record(Id(Number.SnakesAndLadders)),
        ClassicSolitaire.KlondikeRecord.Record(Id(Number.Klondike)),
        CandyMatch.CandyRecord.Record(Id(Number.Candy)),
        Spider.SpiderRecord.Record(Id(Number.Spider)),
        PavrikImproved.CardGridRecord.Record(Id(Number.CardGrid), SceneReference.To<PavrikImproved.CardGridShellScene>("cardgrid_shell_game_scene")),
        Match3.Match3Record.Record(Id(Number.Match3)),
        Zolo.Memory.MemoryRecord.Record(Id(Number.CardMemory)),
        BeadSort.BeadSortRecord.Record(Id(Number.BeadSort)),
        DropBalls.PullPinRecord.Record(Id(Number.PullThePin)),
        VuzoVuzovo.ParkingRecord.Record(Id(Number.ParkingPuzzle)),
        Where_is_the_floor.PillarsRecord.Record(Id(Number.Pillars)),
        Hunter.StealthHunterRecord.Record(Id(Number.StealthHunter3D)),
        Two048.Tiles2048Record.Record(Id(Number.Game2048)),
        PolygonMarge.PolygonRecord.Record(Id(Number.PolygonMerge)),
        BubbleShooter.BubbleRecord.Record(Id(Number.BubbleShooter)),
        TrickyPuzzle.RiddlesRecord.Record(Id(Number.TrickPuzzles)),
        Duzuvaro2D.HunterRecord.Record(Id(Number.StealthHunter2D)),
        liveCallBreak,
        liveTwentyNine,
    ];

    /// <summary>What can be played for coins, in the order of the tiles: the same games by another door.</summary>
    public static IReadOnlyList<Game> ForCoins { get; } =
    [
        ForCoinsAs(Number.TeenPatti, 5), ForCoinsAs(Number.IndianRummy, 6, least: 3), ForCoinsAs(Number.CallBreak, 4),
        ForCoinsAs(Number.Poker, 5), ForCoinsAs(Number.Hearts, 4), ForCoinsAs(Number.Spades, 4), ForCoinsAs(Number.TwentyNine, 4),
        ForCoinsAs(Number.CallBridge, 4), ForCoinsAs(Number.Sevens, 4), ForCoinsAs(Number.TwoThreeFive, 3),
    ];

    /// <param name="least">0 for a table that is always full; else one seat fewer than <paramref name="players"/> is the most</param>
    static Game ForCoinsAs(Number number, int players, int least = 0) => All.First(game => game.Id == Id(number)) with
    {
        LoadingScene = SceneReference.To<QueltLobby.MatchmakingScene>(QueltLobby.MatchmakingScene.Path), LoadingSceneOrientation = Orientation.Any,
        AssociatedLobby = Composition.Coins, MinPlayerCount = least, MaxPlayerCount = players,
    };

    /// <summary>What the live television shows.</summary>
    public static IReadOnlyList<LiveMatchData> OnTelevision { get; } =
    [
        new()
        {
            name = callBreak.DisplayName, TVGameAsset = liveCallBreak, OriginalGameAsset = callBreak, noOfPlayers = NumberOfPlayers.FOUR,
            minScoreLimit = 1, maxScoreLimit = 4, scoreHasFractionalPart = true, minBagScoreLimit = 0, maxBagScoreLimit = 1,   // near the 13 tricks of a deal
            maxGameCount = 4,
        },
        new()
        {
            name = twentyNine.DisplayName, TVGameAsset = liveTwentyNine, OriginalGameAsset = twentyNine,
            noOfPlayers = NumberOfPlayers.FOUR, isPlayedInTeam = true,
            minScoreLimit = -5, maxScoreLimit = 5, maxGameCount = 1,   // a match ends at 6
        },
    ];

    static string Id(Number number) => ((int)number).ToString();
}

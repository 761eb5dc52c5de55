namespace Connect4;

using Zolo.Engine;
using ZoloUI;

/// <summary>Connect Four. The one to copy for a new board game.</summary>
public sealed class ConnectFourScene : BoardGameScene
{
    readonly ConnectFourBoard board = new();
    readonly Question players = Question.WhoPlays("connectfour/icon/subject"), colour = new("Choose your colour", C4Side.Red, C4Side.Yellow);

    public override IEnumerable<string> Art =>
        ["connectfour/icon/subject@460", "hub/effects/ray-wheel@1000", "connectfour/board-back@698", "connectfour/board-front@698", "connectfour/*"];

    protected override BoardTable Lay() => new("Connect Four") { Board = board };

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);
        yield return Ask(colour);

        bool computer = players.Answer == 0;
        Side[] sides = colour.Answer == 0 ? [C4Side.Red, C4Side.Yellow] : [C4Side.Yellow, C4Side.Red];
        C4Analytics.Chosen(computer, yellow: colour.Answer == 1);
        var game = new C4Game(new(World.Random.Next()))
        {
            pvcom = computer, log = Log.Info, OnGameWin = C4Analytics.OnGameWin, OnGameLost = C4Analytics.OnGameLost, OnGameDraw = C4Analytics.OnGameTie,
        };
        game.Init();
        board.Begin(game, sides);
        Seat(computer, sides);
        C4Analytics.MatchStart();

        while (!game.gameFinish)
        {
            int column = -1;
            ShowTurn(game.round);
            yield return computer && game.round == 1
                ? Wait.For(Think(1, () => column = game.GenerateComputerDecision()))
                : board.Choose(chosen => column = chosen);
            if (game.Place(column)) yield return board.Drop();   // a full column: choose again
        }
        if (game.status != C4Status.Draw) board.MarkWin(game.winning_array);
        End(game.status switch { C4Status.Won => 0, C4Status.Lost => 1, _ => -1 });
    }

    // A restart outlives the program: its record is stored.
    protected override void Keep(int[] answers)
    {
        Log.Info("PLAY AGAIN");
        C4CommandExecuter.InjectCommand(new COMMAND { isvalid = true, pvcom = answers[0] == 0, isyellow = answers[1] == 1 });
    }

    protected override int[] TakeKept() => C4CommandExecuter.IsCommandExist(out var kept) ? [kept.pvcom ? 0 : 1, kept.isyellow ? 1 : 0] : [];
}

namespace TicTacToe;

using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>A series of three rounds. The settings' restart begins a new one in this scene, so that the signs go on changing.</summary>
public sealed class TicTacToeScene : BoardGameScene
{
    static readonly Side cross = TTTGamePiece.SideOf(SYMBOLS.CROSS), circle = TTTGamePiece.SideOf(SYMBOLS.CIRCLE);

    readonly Question players = Question.WhoPlays("tictactoe/icon/subject", behind: Signs);
    readonly Node board = new("Board");
    readonly TTTBoardVisual visual = new();
    readonly TTTGameManager game = new();

    /// <summary>How the series is played; its symbol is the one that player 1 takes next.</summary>
    GameConfig config = new() { boardMode = BOARD_MODE.BOARD_3X3, player1Symble = SYMBOLS.CROSS };

    public override IEnumerable<string> Art => ["tictactoe/icon/subject@460", "hub/effects/ray-wheel@1000", "tictactoe/board@697", "tictactoe/*"];

    protected override bool RestartsInPlace => true;

    protected override BoardTable Lay()
    {
        board.Attach(new TTTSoundFx());
        board.Attach(visual);
        board.Attach(game);
        var table = new BoardTable("Tic-tac-toe") { Board = board, HasScores = true };
        board.Attach(new TTTUIManager(this, game, visual));
        return table;
    }

    protected override IEnumerator<Wait> Match()
    {
        Table.Header.Subtitle = $"{game.maxRound} Match Series";
        yield return Ask(players);
        bool computer = players.Answer == 0;
        config.gameplayMode = computer ? GAMEPLAY_MODE.PVCOM_MODE : GAMEPLAY_MODE.PVP_MODE;
        Seat(computer, cross, circle);
        game.OnChooseGamePlayMode(config.gameplayMode);
        game.OnChooseBoardMode(config.boardMode);   // starts the series
    }

    /// <summary>Player 1's symbol for the round that begins: the players exchange theirs from round to round.</summary>
    internal SYMBOLS NextSymbol()
    {
        var symbol = config.player1Symble;
        config.player1Symble = symbol == SYMBOLS.CIRCLE ? SYMBOLS.CROSS : SYMBOLS.CIRCLE;
        return symbol;
    }

    /// <summary>Keeps the series, so that the scene begins with it when it is next loaded.</summary>
    public void ReloadGame() => PreloadConfigUtility.InjectPreloadConfig(config with { isValid = true });

    protected override void Keep(int[] answers) => ReloadGame();

    protected override int[] TakeKept()
    {
        if (!PreloadConfigUtility.IsPreloadConfigExist(out var kept)) return [];
        config = kept;
        return [kept.gameplayMode == GAMEPLAY_MODE.PVP_MODE ? 1 : 0];
    }

    /// <summary>Faint signs that come and go behind the menu.</summary>
    static Node Signs()
    {
        var signs = new Node("Signs").Fill().Faded(0.1f);
        for (int i = 0; i < 5; i++)
            signs.Add(new Node("Sign")).Sized(220, 220).Attach(new BGAnim01 { sprites = [cross.Piece!, circle.Piece!], duration = 6, rotSpeed = 8 });
        return signs;
    }
}

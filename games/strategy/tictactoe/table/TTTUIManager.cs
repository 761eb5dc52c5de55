namespace TicTacToe;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;
using ZoloUI;

/// <summary>Shows a series: who is on turn, the signs and scores, the results of rounds and of the whole. It is attached to the board.</summary>
public sealed class TTTUIManager(TicTacToeScene game, TTTGameManager gameManager, TTTBoardVisual board) : Component
{
    const float resultPause = 0.8f;

    readonly Node messages = new("Messages");
    readonly Label messengerText = Texts.Big("", 60);
    readonly PushButton gamePlayUiBtnNext = PushButton.Primary("Next");
    (int row, int column)? hovered;

    BoardGameProfile Player => game.Table.Seats[0];
    BoardGameProfile Opponent => game.Table.Seats[1];
    static TTTSoundFx? Sound => TTTSoundFx.instance;

    protected override void Awake()
    {
        // The board is drawn smaller than it is: its words are not.
        Node.Add(messages).Sized(700, 700).Scaled(1 / 0.697f).At(500, 500);
        messages.Add(messengerText).At(350, 445);
        messages.Add(gamePlayUiBtnNext).Sized(280, 92).At(350, 570);
        gamePlayUiBtnNext.Clicked = () => OnClickGamePlayButtons(isNext: true);
        gamePlayUiBtnNext.Attach(new OpenWindow { Main = gamePlayUiBtnNext });   // for the keys
        HideMessage();

        TTTAnalytics.Init(gameManager);
        gameManager.OnGameStartObservers += OnGameStart;
        gameManager.OnRoundStartObservers += OnRoundStart;
        gameManager.OnTurnChangeObservers += OnChangeTurn;
        gameManager.OnGamePiecePlaceObservers += OnGamePiecePlaced;
        gameManager.OnMarkWinObserver += OnMarkWin;
        gameManager.OnRoundEndObservers += OnRoundEnd;
        board.inputManager.OnInputObservers += gameManager.OnClientMove;
        board.inputManager.OnHover += OnHover;
    }

    void OnGameStart(int rows, int columns, GAMEPLAY_MODE mode)
    {
        StopSteps();
        board.Init(rows, columns);
        messages.ToFront();
        BoardGameGameOver.Instance?.HideAllMenu();
    }

    void OnRoundStart(TTTSeries series)
    {
        game.Table.Header.Subtitle = $"Match {series.round + 1}/{series.maxRound}";
        Log.Info($"GGGGG P: {series.playerScores[0]}, O: {series.playerScores[1]}, ");
        ShowScores(series);
        HideMessage();
        board.ClearGamePieces();
        OnChangeTurn(TTTSeries.Nobody, GAMEPLAY_MODE.MOODLESS);

        var symbol = game.NextSymbol();
        gameManager.OnChoosePlayerSymble(symbol);
        ShowSymbol(Player, symbol);
        ShowSymbol(Opponent, symbol == SYMBOLS.CIRCLE ? SYMBOLS.CROSS : SYMBOLS.CIRCLE);
    }

    static void ShowSymbol(BoardGameProfile badge, SYMBOLS symbol)
    {
        badge.SetIndicator(TTTGamePiece.PictureOf(symbol));
        badge.SetIndicatorColor(TTTGamePiece.ToneOf(symbol).Main, true);
    }

    void ShowScores(TTTSeries series)
    {
        Player.SetScore($"{series.playerScores[0]}");
        Opponent.SetScore($"{series.playerScores[1]}");
    }

    void OnChangeTurn(int playerIndex, GAMEPLAY_MODE mode)
    {
        bool computer = mode == GAMEPLAY_MODE.PVCOM_MODE;
        game.Table.ShowTurn(playerIndex);
        Player.SetNote(computer && playerIndex == 0 ? "Your turn" : "");
        Opponent.SetNote("");
        Opponent.IsThinking = computer && playerIndex == 1;
    }

    void OnHover(int row, int column, bool over) => hovered = over ? (row, column) : null;

    /// <summary>The mouse may rest on a cell until the turn comes back.</summary>
    protected override void Update()
    {
        var (row, column) = hovered ?? default;
        board.ShowGhost(hovered is not null && gameManager.CanPlace(row, column) ? gameManager.SymbolOnTurn : null, row, column);
    }

    void OnGamePiecePlaced(int row, int column, SYMBOLS symbol, GAMEPLAY_MODE mode)
    {
        Sound?.InvokedPlay(Sound.PlayPieceHit, 0.1);
        Opponent.IsThinking = false;
        board.CreateNewGamePieceVisual(row, column, symbol);
    }

    void OnMarkWin((int row, int column)[] marks, int winner)
    {
        Sound?.InvokedPlay(Sound.PlayMatch, 0.1);
        Run(board.CreateWinMarkElements(marks));
    }

    void OnRoundEnd(TTTSeries series, GAMEPLAY_MODE mode)
    {
        bool computer = mode == GAMEPLAY_MODE.PVCOM_MODE;
        OnChangeTurn(TTTSeries.Nobody, mode);
        ShowScores(series);
        switch (series.winner)
        {
            case 0:
                ShowMessage(computer ? "You Win!" : "Player 1 Wins!");
                Sound?.InvokedPlay(Sound.PlayWin, 0.1);
                break;
            case 1:
                ShowMessage(computer ? "You Lose!" : "Player 2 Wins!");
                Sound?.InvokedPlay(computer ? Sound.PlayLose : Sound.PlayWin, 0.1);
                break;
            default:
                ShowMessage("Draw!");
                Sound?.InvokedPlay(Sound.PlayDraw, 0.1);
                board.ShowDraw(series.players[0].symble, series.players[1].symble);
                break;
        }
        if (series.round + 1 == series.maxRound) Run(EndSeries(series, computer));
        else
        {
            gamePlayUiBtnNext.Active = true;
            gamePlayUiBtnNext.Scale = new(0);
            gamePlayUiBtnNext.ScaleTo(1, 0.2).Ease(Ease.OutBack).After(0.5);
        }
    }

    IEnumerator<Wait> EndSeries(TTTSeries series, bool computer)
    {
        yield return Wait.Seconds(1);
        messengerText.Active = false;
        var (mine, theirs) = (series.players[0].symble, series.players[1].symble);
        int lead = series.playerScores[0].CompareTo(series.playerScores[1]);
        yield return Wait.For(board.ShowSeriesResult(lead > 0 ? [mine] : lead < 0 ? [theirs] : [SYMBOLS.CROSS, SYMBOLS.CIRCLE]));

        string text = lead == 0 ? "Series Draw!"
            : computer ? lead > 0 ? "Series Win!" : "Series Lose!"
            : $"Player {(lead > 0 ? 1 : 2)} Wins The Series!";
        yield return Wait.Seconds(resultPause);
        board.ShowLastRound();
        if (BoardGameGameOver.Instance is not { } results) yield break;
        results.IsAmongPeople = !computer;
        results.SetHeadline(text);
        if (lead > 0) results.ShowWinMenu();
        else if (lead < 0) results.ShowLoseMenu();
        else results.ShowDrawMenu();
    }

    void ShowMessage(string text)
    {
        messengerText.Text = text;
        messengerText.Active = true;
        messengerText.PopIn();
    }

    void HideMessage() => messengerText.Active = gamePlayUiBtnNext.Active = false;

    public void OnClickGamePlayButtons(bool isNext) => gameManager.OnChooseGameplayButton(isNext ? GAMEPLAY_BUTTONS.NEXT : GAMEPLAY_BUTTONS.PLAY_AGAIN);

    // ---- given

    public void OnGamePlayModeClick(bool pvp) => game.Answer(pvp ? 1 : 0);
    public void OnRestartGame() => game.Restart();
    public void ReloadGame() => game.ReloadGame();
    public void OnClickBack() => game.Back();
    public void GoToLoby() => Hub.Instance?.CloseGame();
    public void ShowSettingMenu() => game.ShowSettings();
}

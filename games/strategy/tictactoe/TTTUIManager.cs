/*
 * Connects the rules of the game with what the player sees. Awake builds the menu, the message and
 * the Next button; Start subscribes to the game manager and the board's input, then shows the menu
 * or begins a series at once. From there control runs in a circle: buttons and touches call the
 * game manager, which answers through its observers, and the handlers here update header, board
 * and sounds. currGameConfig is shared by these steps and carries the mode and the symbol for the
 * coming round. The last round ends in EndSeries, the others in the Next button.
 */
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using ZoloUI;

namespace TicTacToe;

/// <summary>The screens: the menu, the table with its players, the results of rounds and of the series, and the ways out.</summary>
public sealed class TTTUIManager(TTTGameManager gameManager, TTTBoardVisual board) : Component
{
    const float resultPause = 0.8f;

    readonly Label messengerText = Texts.Big("", 60);
    readonly PushButton gamePlayUiBtnNext = PushButton.Primary("Next");
    Node mainMenu = null!;
    /// <summary>
    /// Once a round has started, player1Symble is already the symbol for the round after it.
    /// </summary>
    GameConfig currGameConfig = new();

    /// <summary>A series has started in this scene.</summary>
    public bool gameInitialize { get; private set; }

    /// <summary>
    /// Header and sound may be absent, hence the null-conditional calls; the arguments of such a
    /// call are not evaluated either when the target is null.
    /// </summary>
    static BoardGameHeader? Header => BoardGameHeader.Instance;
    static TTTSoundFx? Sound => TTTSoundFx.instance;

    protected override void Awake()
    {
        mainMenu = Node.Add(new BoardGameMenu("hub/icons/tic-tac-toe-art",
            new("Play the computer", "robot", () => OnGamePlayModeClick(pvp: false)),
            new("Two players", "people", () => OnGamePlayModeClick(pvp: true))));
        // Index 0 puts the signs before the menu's other children, and so behind them.
        mainMenu.Insert(0, GameArts());
        Node.Add(messengerText).Anchored(0.5f, 0).At(0, 760);
        Node.Add(gamePlayUiBtnNext).Anchored(0.5f, 0).Sized(280, 92).At(0, 900);
        gamePlayUiBtnNext.Clicked = () => OnClickGamePlayButtons(isNext: true);
    }

    /// <summary>Faint signs that come and go behind the menu.</summary>
    static Node GameArts()
    {
        var arts = new Node("Game arts").Fill().Faded(0.1f);
        Picture[] signs = [TTTGamePiece.PictureOf(SYMBOLS.CROSS)!, TTTGamePiece.PictureOf(SYMBOLS.CIRCLE)!];
        for (int i = 0; i < 5; i++) arts.Add(new Node("Sign")).Sized(220, 220).Attach(new BGAnim01 { sprites = signs, duration = 6, rotSpeed = 8 });
        return arts;
    }

    protected override void Start()
    {
        // All observers must be in place before the end of this method, because StartSeries raises
        // OnGameStart before it returns.
        TTTAnalytics.Init(gameManager);
        gameManager.OnGameStartObservers += OnGameStart;
        gameManager.OnRoundStartObservers += OnRoundStart;
        gameManager.OnTurnChangeObservers += OnChangeTurn;
        gameManager.OnGamePiecePlaceObservers += OnGamePiecePlaced;
        gameManager.OnMarkWinObserver += OnMarkWin;
        gameManager.OnRoundEndObservers += OnRoundEnd;
        board.inputManager.OnInputObservers += gameManager.OnClientMove;
        board.inputManager.OnHover += OnHover;
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += OnRestartGame;
        if (Header is { } header)
        {
            header.OnBackButtonClicked = OnClickBack;
            header.OnSettingButtonClicked = ShowSettingMenu;
            header.ProfileSetActive(false);
            header.Subtitle = $"{gameManager.maxRound} Match Series.";
        }
        board.Node.Active = false;
        HideMessage();

        // A kept series goes before one-click play. The check also clears the record, so it can be
        // asked only once per loading.
        if (PreloadConfigUtility.IsPreloadConfigExist(out var config)) StartSeries(config);
        else if (SystemAnalyticsHandler.OneClickGamePlayMode) OnGamePlayModeClick(pvp: false);
    }

    protected override void OnDestroy()
    {
        // The popup is reached through a static Instance and may outlive this component, so its
        // reference to the handler is taken back.
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= OnRestartGame;
    }

    // ---- the start

    public void OnGamePlayModeClick(bool pvp) => StartSeries(new GameConfig
    {
        gameplayMode = pvp ? GAMEPLAY_MODE.PVP_MODE : GAMEPLAY_MODE.PVCOM_MODE,
        boardMode = BOARD_MODE.BOARD_3X3,
        player1Symble = SYMBOLS.CROSS,
    });

    void StartSeries(GameConfig config)
    {
        // Kept before the game manager is called, since OnRoundStart takes mode and symbol from
        // here.
        currGameConfig = config;
        mainMenu.Active = false;
        board.Node.Active = true;
        bool pvp = config.gameplayMode == GAMEPLAY_MODE.PVP_MODE;
        // Against the computer the first profile keeps the name it has.
        if (pvp) Header?.PlayerProfile.SetName("Player 1");
        Header?.OpponentProfile.SetName(pvp ? "Player 2" : "Computer");
        // The mode must be set before the board mode, which starts the series and passes the mode
        // on to the observers.
        gameManager.OnChooseGamePlayMode(config.gameplayMode);
        gameManager.OnChoosePlayerSymble(config.player1Symble);
        gameManager.OnChooseBoardMode(config.boardMode);   // starts the series
    }

    // ---- what the game tells

    void OnGameStart(int rows, int columns, GAMEPLAY_MODE mode)
    {
        // Stays true from here on: the back button then asks before leaving, and the settings show
        // another group.
        gameInitialize = true;
        // Stops an EndSeries that is still waiting, which would otherwise open the old results
        // over the new series.
        StopSteps();
        board.Init(rows, columns);
        BoardGameGameOver.Instance?.HideAllMenu();
        Header?.ProfileSetActive(true);
        Header?.OpponentProfile.SetProfile(AvatarManager.Instance?.GetAvatarSprite(), false);
    }

    void OnRoundStart(TTTSeries series)
    {
        // Rounds count from 0, so round 0 of 3 reads "Match 1/3".
        Header?.Subtitle = $"Match {series.round + 1}/{series.maxRound}";
        ShowScores(series);
        HideMessage();
        board.ClearGamePieces();
        // Clears the turn marks until the first turn is announced.
        OnChangeTurn(TTTSeries.Nobody, currGameConfig.gameplayMode);

        // The players exchange their symbols from round to round: the record holds the next one.
        var (symbol, other) = currGameConfig.player1Symble == SYMBOLS.CIRCLE ? (SYMBOLS.CIRCLE, SYMBOLS.CROSS) : (SYMBOLS.CROSS, SYMBOLS.CIRCLE);
        // Starting with CROSS, three rounds give player 1 cross, circle, cross. A restart in this
        // scene goes on with circle, as the record is not reset.
        currGameConfig.player1Symble = other;
        // Must happen within this handler: the game manager sets up the players with this symbol
        // as soon as its observers return.
        gameManager.OnChoosePlayerSymble(symbol);
        ShowSymbol(Header?.PlayerProfile, symbol);
        ShowSymbol(Header?.OpponentProfile, other);
    }

    static void ShowSymbol(BoardGameProfile? badge, SYMBOLS symbol)
    {
        badge?.SetIndicator(TTTGamePiece.PictureOf(symbol));
        badge?.SetIndicatorColor(TTTGamePiece.ToneOf(symbol).Main, true);
    }

    static void ShowScores(TTTSeries series)
    {
        Header?.PlayerProfile.SetScore($"{series.playerScores[0]}");
        Header?.OpponentProfile.SetScore($"{series.playerScores[1]}");
    }

    /// <summary>
    /// Called for each turn, and with Nobody at the start and end of a round. Player 0 is the
    /// person and player 1 the computer when there is one.
    /// </summary>
    void OnChangeTurn(int playerIndex, GAMEPLAY_MODE mode)
    {
        bool computer = mode == GAMEPLAY_MODE.PVCOM_MODE;
        Header?.ShowTurn(playerIndex);
        Header?.PlayerProfile.SetNote(computer && playerIndex == 0 ? "Your turn" : "");
        Header?.OpponentProfile.IsThinking = computer && playerIndex == 1;
    }

    /// <summary>
    /// CanPlace is false on a taken cell and while no person is to move; the null then passed means
    /// no ghost.
    /// </summary>
    void OnHover(int row, int column, bool over) =>
        board.ShowGhost(over && gameManager.CanPlace(row, column) ? gameManager.SymbolOnTurn : null, row, column);

    void OnGamePiecePlaced(int row, int column, SYMBOLS symbol, GAMEPLAY_MODE mode)
    {
        Sound?.InvokedPlay(Sound.PlayPieceHit, 0.1);
        // Cleared here because the next turn is announced only after a further pause of half a
        // second.
        Header?.OpponentProfile.IsThinking = false;
        board.CreateNewGamePieceVisual(row, column, symbol);
    }

    void OnMarkWin((int row, int column)[] marks, int winner)
    {
        Sound?.InvokedPlay(Sound.PlayMatch, 0.1);
        // Runs beside the game manager, which waits 1.5 seconds before it announces the end of the
        // round.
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
                ShowMessage(computer ? "You Win!" : "Player 1 Win!");
                Sound?.InvokedPlay(Sound.PlayWin, 0.1);
                break;
            case 1:
                ShowMessage(computer ? "You Lose ! " : "Player 2  Win!");
                // Player 2's victory is a defeat only against the computer; between two people
                // either victory sounds like a win.
                Sound?.InvokedPlay(computer ? Sound.PlayLose : Sound.PlayWin, 0.1);
                break;
            default:
                ShowMessage("Draw!");
                Sound?.InvokedPlay(Sound.PlayDraw, 0.1);
                board.ShowDraw(series.players[0].symble, series.players[1].symble);
                break;
        }
        // With maxRound 3 the rounds are 0, 1 and 2, so only 2 + 1 == 3 closes the series.
        if (series.round + 1 == series.maxRound) Run(EndSeries(series, computer));
        else
        {
            gamePlayUiBtnNext.Active = true;
            // Starts at nothing, so the button stays unseen until it grows after half a second.
            gamePlayUiBtnNext.Scale = new(0);
            gamePlayUiBtnNext.ScaleTo(1, 0.2).Ease(Ease.OutBack).After(0.5);
        }
    }

    IEnumerator<Wait> EndSeries(TTTSeries series, bool computer)
    {
        // Leaves the last round's message on view for a second before the board shows the series
        // result.
        yield return Wait.Seconds(1);
        messengerText.Active = false;
        // Players are made anew for every round, so these are the symbols of the last round.
        var (mine, theirs) = (series.players[0].symble, series.players[1].symble);
        // Positive if player 1 leads, as with 2 to 1, negative if player 2 does, and 0 for equal
        // scores, where both symbols are shown.
        int lead = series.playerScores[0].CompareTo(series.playerScores[1]);
        yield return Wait.For(board.ShowSeriesResult(lead > 0 ? [mine] : lead < 0 ? [theirs] : [SYMBOLS.CROSS, SYMBOLS.CIRCLE]));

        string text = lead == 0 ? "Series Draw!"
            : computer ? lead > 0 ? "Series Win!" : "Series Lose!"
            : $"Player{(lead > 0 ? 1 : 2)}\nWon The Series!";
        ShowMessage(text);
        yield return Wait.Seconds(resultPause);
        // Without a results menu the message on the table is the end.
        if (BoardGameGameOver.Instance is not { } results) yield break;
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

    // ---- the buttons

    public void OnClickGamePlayButtons(bool isNext) => gameManager.OnChooseGameplayButton(isNext ? GAMEPLAY_BUTTONS.NEXT : GAMEPLAY_BUTTONS.PLAY_AGAIN);

    /// <summary>The settings' restart: a new series, in this scene.</summary>
    public void OnRestartGame() => OnClickGamePlayButtons(isNext: false);

    /// <summary>Keeps the series, so that the scene begins with it when it is next loaded.</summary>
    public void ReloadGame()
    {
        // Without this mark IsPreloadConfigExist rejects the record. The symbol kept is the one
        // for the next round.
        currGameConfig.isValid = true;
        PreloadConfigUtility.InjectPreloadConfig(currGameConfig);
    }

    public void GoToLoby() => GameManager.Instance?.CloseGame();

    /// <summary>Leaves the menu for the lobby, a running series for the menu.</summary>
    public void OnClickBack()
    {
        // With one-click play a reloaded scene would begin a series instead of showing the menu,
        // so leaving goes to the lobby there.
        if (!gameInitialize) GoToLoby();
        else ConfirmationPanel.AskToExit(SystemAnalyticsHandler.OneClickGamePlayMode ? GoToLoby : () => GameManager.Instance?.RestartCurrentGameLevel());
    }

    public void ShowSettingMenu() => SettingsPopup.Instance?.Show(gameInitialize ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAMELOBBY);
}

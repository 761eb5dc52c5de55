namespace Zolo.Chess;

using ChessLogicProtocol;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.UI;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

public enum GameLevel { EASY, MEDIUM, HARD, MAX_HARD }
public enum GameResult { WHITE_WIN, DRAW, BLACK_WIN }

/// <summary>Leads through a game of chess: mode, colours and level, whose turn it is, the end, and what comes after.</summary>
public sealed class GameManger : Component
{
    /// <summary>What outlives the reload of the scene that every new game begins with.</summary>
    sealed class Carried { public bool isPvsC, changeLevelRantime; }

    static Carried Now => World.Own<Carried>();

    /// <summary>The last game was one against the computer.</summary>
    public static ref bool isPvsC => ref Now.isPvsC;
    /// <summary>The next game keeps the strength that was chosen in the level panel.</summary>
    public static ref bool changeLevelRantime => ref Now.changeLevelRantime;

    readonly PlateSign m_CheckText = new();
    readonly PushButton m_UndoBtn = PushButton.Secondary("Undo", null, "film"), m_LevelBtn = PushButton.Secondary("Level", null, "star");
    LevelPanel m_LevelPannel = null!;
    bool shownGameOver;
    GameResult gameResult;

    public Node[] Controls => [m_UndoBtn, m_LevelBtn];

    public static GameManger? Instance => World.Published<GameManger>();

    protected override void Awake()
    {
        Publish();
        foreach (var button in Controls) button.Hidden();
        m_UndoBtn.Clicked = UndoMove;
        m_LevelBtn.Clicked = () => ChangeLevelRuntime("open");
        m_LevelPannel = Node.Add(new LevelPanel(ChangeLevelRuntime));
    }

    // ---- a game

    public void StartGame(bool _isPvsC)
    {
        isPvsC = _isPvsC;
        Data.Reset();
        Data.plyer = (Player)World.Random.Next(2);
        shownGameOver = false;
        Data.mood = isPvsC ? GameMood.PLAYER_VS_COMPUTER : GameMood.PLAYER_VS_PLAYER;
        if (isPvsC && !changeLevelRantime) Data.elo = Levels.Strength(Levels.Stored);
        changeLevelRantime = false;
        m_LevelBtn.Active = isPvsC;
        // It follows the results, so it may have moved since the last game.
        m_LevelBtn.Text = Levels.Texts[Levels.Of(Data.elo)];
        BoardScript.Instance!.StartGame();
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
    }

    /// <param name="isAi">black is to move</param>
    public void ShowThinking(bool isAi)
    {
        m_UndoBtn.Enabled = BoardScript.Instance!.CanUndo;
        bool isBottom = isAi == (Data.plyer == Player.BLACK);
        string side = isAi ? "Black Turn" : "White Turn";
        if (BoardGameHeader.Instance is not { } header) return;
        header.Subtitle = !isBottom ? "Opponent Turn" : Data.totalMove < 2 ? "Your Turn: trap the king" : "Your Turn";
        header.ShowTurn(isBottom ? 0 : 1);
        header.PlayerProfile.SetNote(isBottom ? side : "");
        header.OpponentProfile.SetNote(isBottom ? "" : Data.IsAgainstComputer ? "Thinking..." : side);
    }

    /// <summary>"Check!" on the plate of the player who has to answer it; an empty text hides it.</summary>
    public void SetCheckText(string text)
    {
        if (text == "Check!" && Data.IsPersonsTurn) BoardGameHeader.Instance?.Subtitle = "Your Turn: save your king";   // no other move is legal
        m_CheckText.Show(text, Data.IsPersonsTurn ? BoardGameHeader.Instance?.PlayerProfile : BoardGameHeader.Instance?.OpponentProfile);
    }

    public void ShowUndo(bool state) => m_UndoBtn.Active = state;

    /// <summary>A game that is decided can be neither taken back nor swapped for one at another level, and nobody is to move.</summary>
    public void EndTurns()
    {
        m_UndoBtn.Active = m_LevelBtn.Active = false;
        if (BoardGameHeader.Instance is not { } header) return;
        header.Subtitle = "";
        header.ShowTurn(-1);
        foreach (var badge in new[] { header.PlayerProfile, header.OpponentProfile }) badge.SetNote("");
    }

    public void UndoMove() => BoardScript.Instance!.UndoLastMove();

    // ---- the end

    /// <summary>Only the first report of a game counts.</summary>
    public void ShowGameOver(GameResult result)
    {
        if (shownGameOver) return;
        shownGameOver = true;
        gameResult = result;
        BoardScript.Instance!.EndGame();
        Run(GameOverPopup(result));
    }

    IEnumerator<Wait> GameOverPopup(GameResult result)
    {
        yield return Wait.Seconds(0.9);
        bool won = HasWon(result);
        SystemAnalyticsHandler.OnGameComplete(won ? 1 : -1, GameModes.GMODE_1P, -1);
        if (result != GameResult.DRAW && isPvsC) Levels.UpdateGameLevelUP(won, World.Random);
        ShowResult();
    }

    static bool HasWon(GameResult result) => result == (Data.plyer == Player.WHITE ? GameResult.WHITE_WIN : GameResult.BLACK_WIN);

    void ShowResult()
    {
        if (BoardGameGameOver.Instance is not { } screen) return;
        screen.IsAmongPeople = !isPvsC;
        screen.Story = gameResult != GameResult.DRAW ? "Checkmate" : DrawChecker.Instance.IsDrawForPiece() ? "Too few pieces to win" : "Stalemate";
        if (!isPvsC && gameResult != GameResult.DRAW) screen.SetHeadline(HasWon(gameResult) ? "Player 1 Wins!" : "Player 2 Wins!");
        if (gameResult == GameResult.DRAW) screen.ShowDrawMenu();
        else if (HasWon(gameResult)) screen.ShowWinMenu();
        else screen.ShowLoseMenu();
    }

    // ---- levels, restart, exit

    /// <param name="level">"open" shows the panel, a level's name asks for a game at that level, any other word closes the panel</param>
    public void ChangeLevelRuntime(string level)
    {
        int chosen = Array.IndexOf(Levels.Names, level);
        if (level == "open") m_LevelPannel.Open(Levels.Of(Data.elo));
        else if (chosen < 0) m_LevelPannel.Close();
        else LevelChangeConfirmation(() =>
        {
            Data.elo = Levels.Strength(chosen);
            changeLevelRantime = true;
            m_LevelPannel.Close();
            RestartGame();
        });
    }

    static void LevelChangeConfirmation(Action confirmationDone)
    {
        if (ConfirmationPanel.instance is { } panel)
            panel.ShowConfirmationPanel("Are you sure you want to change the game level?\n" + HubQuestion.MatchLost,
                confirmationDone, null, "Yes", "No", "Confirm");
        else confirmationDone();
    }

    BoardGameScene Game => (BoardGameScene)Scene;

    public void RestartGame() => Game.Restart();

    // ---- given

    public void BackBtnClick() => Game.Back();
    public void SettingBtnClick() => Game.ShowSettings();

    public void ViewBoardAfterGameEnd() => BoardGameGameOver.Instance?.ViewBoard(true);
    public void GameOverDoneBtn() => BoardGameGameOver.Instance?.ViewBoard(false);
}

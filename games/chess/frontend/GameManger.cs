using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

namespace Zolo.Chess;

public enum GameLevel { EASY, MEDIUM, HARD, MAX_HARD }
public enum GameResult { WHITE_WIN, DRAW, BLACK_WIN }

/// <summary>Leads through a game of chess: mode, colours and level, whose turn it is, the end, and what comes after.</summary>
public sealed class GameManger : Component
{
    /// <summary>What outlives the reload of the scene that every new game begins with.</summary>
    sealed class Carried { public bool isPvsC, isRestartGame, changeLevelRantime; }

    static Carried Now => World.Own<Carried>();

    /// <summary>The last game was one against the computer.</summary>
    public static ref bool isPvsC => ref Now.isPvsC;
    /// <summary>The scene starts with a game of the same mode instead of the menu.</summary>
    public static ref bool isRestartGame => ref Now.isRestartGame;
    /// <summary>The next game keeps the strength that was chosen in the level panel.</summary>
    public static ref bool changeLevelRantime => ref Now.changeLevelRantime;

    readonly CheckSign m_CheckText = new();
    readonly PushButton m_UndoBtn = PushButton.Secondary("Undo", null, "undo"), m_LevelBtn = PushButton.Secondary("Level", null, "star");
    readonly PushButton m_DoneBtn = PushButton.Primary("Done", null, "check");
    readonly Row controls = new(20);
    BoardGameMenu menu = null!;
    LevelPanel m_LevelPannel = null!;
    bool shownGameOver;
    GameResult gameResult;

    public static GameManger? Instance => World.Published<GameManger>();

    protected override void Awake()
    {
        Publish();
        Node.Add(controls).Sized(0, 84).At(360, 1158);
        controls.FitsContent = true;
        foreach (var button in new[] { m_UndoBtn, m_LevelBtn, m_DoneBtn }) controls.Add(button).Hidden();
        m_UndoBtn.Clicked = UndoMove;
        m_LevelBtn.Clicked = () => ChangeLevelRuntime("open");
        m_DoneBtn.Clicked = GameOverDoneBtn;
        menu = Node.Add(new BoardGameMenu("hub/icons/chess-art",
            new("Play the computer", "robot", () => StartGame(true)),
            new("Two players", "people", () => StartGame(false))));
        m_LevelPannel = Node.Add(new LevelPanel(ChangeLevelRuntime));
    }

    protected override void Start()
    {
        if (BoardGameHeader.Instance is { } header)
        {
            header.OnBackButtonClicked = BackBtnClick;
            header.OnSettingButtonClicked = SettingBtnClick;
            header.ProfileSetActive(false);
        }
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += RestartGame;
        if (BoardGameGameOver.Instance is { } result) result.OnViewBoardClicked = ViewBoardAfterGameEnd;
        Log.Info("isRestartGame :  " + isRestartGame);
        if (isRestartGame) StartGame(isPvsC);
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= RestartGame;
    }

    // ---- a game

    public void StartGame(bool _isPvsC)
    {
        isPvsC = _isPvsC;
        isRestartGame = false;
        Data.Reset();
        Data.plyer = (Player)World.Random.Next(2);
        shownGameOver = false;
        BoardGameHeader.Instance?.PlayerProfile.ScoreSetActive(false);
        BoardGameHeader.Instance?.OpponentProfile.ScoreSetActive(false);
        Data.mood = isPvsC ? GameMood.PLAYER_VS_COMPUTER : GameMood.PLAYER_VS_PLAYER;
        if (isPvsC && !changeLevelRantime) Data.elo = Levels.Strength(Levels.Stored);
        changeLevelRantime = false;
        menu.Active = false;
        controls.Y = isPvsC ? 1158 : 1204;
        m_LevelBtn.Active = isPvsC;
        BoardScript.Instance!.StartGame();
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
    }

    /// <param name="isAi">black is to move</param>
    public void ShowThinking(bool isAi)
    {
        bool isBottom = isAi == (Data.plyer == Player.BLACK);
        string side = isAi ? "Black Turn" : "White Turn";
        if (BoardGameHeader.Instance is not { } header) return;
        header.Subtitle = isBottom ? "Your Turn" : "Opponent Turn";
        header.ShowTurn(isBottom ? 0 : 1);
        header.PlayerProfile.SetNote(isBottom ? side : "");
        header.OpponentProfile.SetNote(isBottom ? "" : Data.IsAgainstComputer ? "Thinking..." : side);
    }

    /// <summary>"Check!" in place of the note of the player who has to answer it; an empty text hides it.</summary>
    public void SetCheckText(string text)
    {
        var badge = Data.IsPersonsTurn ? BoardGameHeader.Instance?.PlayerProfile : BoardGameHeader.Instance?.OpponentProfile;
        if (text != "") badge?.SetNote(" ");
        m_CheckText.Show(text, badge, isLeft: Data.IsPersonsTurn);
    }

    public void ShowUndo(bool state) => m_UndoBtn.Active = state;

    /// <summary>A game that is decided can be neither taken back nor swapped for one at another level.</summary>
    public void HideControls() => m_UndoBtn.Active = m_LevelBtn.Active = false;

    public void UndoMove() => BoardScript.Instance!.UndoLastMove();

    // ---- the end

    /// <summary>Only the first report of a game counts.</summary>
    public void ShowGameOver(GameResult result)
    {
        if (shownGameOver) return;
        shownGameOver = true;
        gameResult = result;
        BoardScript.Instance!.EndGame();
        if (BoardGameHeader.Instance is { } header)
        {
            header.Subtitle = "";
            header.ShowTurn(-1);
        }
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
        if (!isPvsC && gameResult != GameResult.DRAW) screen.SetHeadline(HasWon(gameResult) ? "Player 1 wins!" : "Player 2 wins!");
        if (gameResult == GameResult.DRAW) screen.ShowDrawMenu();
        else if (HasWon(gameResult)) screen.ShowWinMenu();
        else screen.ShowLoseMenu();
    }

    public void ViewBoardAfterGameEnd() => m_DoneBtn.Active = true;

    public void GameOverDoneBtn()
    {
        m_DoneBtn.Active = false;
        ShowResult();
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
            RestartGame();
        });
    }

    static void LevelChangeConfirmation(Action confirmationDone)
    {
        if (ConfirmationPanel.instance is { } panel) panel.ShowConfirmationPanel("Are you sure change game level", confirmationDone, null, "Yes", "No", "Confirm");
        else confirmationDone();
    }

    public void RestartGame()
    {
        isRestartGame = true;
        Log.Info("RestartGame :  " + isRestartGame);
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    /// <summary>Back to the menu of modes.</summary>
    public void RestartScene()
    {
        isRestartGame = Data.isGamePlaying = false;
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    public void BackBtnClick()
    {
        if (!Data.isGamePlaying) GameManager.Instance?.CloseGame();
        else if (ConfirmationPanel.instance is { } panel) panel.ShowConfirmationPanel(ConfirmationPanel.DEFAULT_QUIT_MESSAGE, RestartScene, null, "Yes", "No", "Confirm");
        else RestartScene();
    }

    public void SettingBtnClick() => SettingsPopup.Instance?.Show(Data.isGamePlaying ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAMELOBBY);
}

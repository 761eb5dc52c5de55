using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using ZoloUI;

namespace Connect4;

/// <summary>Leads through the game: the menu, the match, its result, and the ways out.</summary>
public sealed class C4GameManager(ConnectFourTable table) : Component
{
    const float resultPause = 1;

    C4Menu menu = null!;

    /// <summary>Against the computer.</summary>
    public bool pvcom { get; set; }

    /// <summary>A match has started.</summary>
    public bool gameInitialize { get; private set; }

    protected override void Awake() => menu = Node.Host(new C4Menu(this));

    protected override void Start()
    {
        if (BoardGameHeader.Instance is { } header)
        {
            header.ProfileSetActive(false);
            header.OnBackButtonClicked = ShowExitWindow;
            header.OnSettingButtonClicked = ShowSettingMenu;
        }
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += SettingsRestart;
        menu.Init();
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= SettingsRestart;
    }

    // ---- what the menu offers

    public void PvPPlay() { Log.Info("PVP"); menu.PlayGame(false); }
    public void PvComPlay() { Log.Info("PVCOM"); menu.PlayGame(true); }
    public void RedChoose() { Log.Info("RED"); menu.ChooseGamePiece(false); }
    public void YellowChoose() { Log.Info("GREEN"); menu.ChooseGamePiece(true); }

    // ---- a match

    /// <param name="sides">what the person at this screen plays, and the other side</param>
    public void InitializeGame(C4Side[] sides)
    {
        gameInitialize = true;
        ShowPlayers(sides);
        table.Node.Active = true;
        Run(Match(sides));
        C4Analytics.MatchStart();
    }

    IEnumerator<Wait> Match(C4Side[] sides)
    {
        var game = new C4Game(new Random(World.Random.Next()))
        {
            pvcom = pvcom, log = Log.Info, OnGameWin = OnGameWin, OnGameLost = OnGameLost, OnGameDraw = OnGameTie,
        };
        game.Init();
        yield return Wait.For(table.Play(game, sides));
        ShowResult(game.status);
    }

    void ShowResult(C4Status status)
    {
        var (sound, screens) = (C4SoundFx.instance, BoardGameGameOver.Instance);
        if (!pvcom && status != C4Status.Draw) screens?.SetHeadline($"Player {(int)status} wins!");
        switch (status)
        {
            case C4Status.Won: sound?.PlayWin(); screens?.ShowWinMenu(resultPause); break;
            case C4Status.Lost: sound?.PlayLose(); screens?.ShowLoseMenu(resultPause); break;
            default: sound?.PlayDraw(); screens?.ShowDrawMenu(resultPause); break;
        }
    }

    // The hub hears of a result at once, the player when the last piece lies.

    void OnGameWin(int side)
    {
        Log.Info($"PLAYER: {side} WON THE GAME!");
        C4Analytics.MatchWin();
    }

    void OnGameLost(int side)
    {
        Log.Info($"PLAYER: {side} WON THE GAME!");
        C4Analytics.MatchLost();
    }

    void OnGameTie(int side) => Log.Info($"PLAYER: {side} PLAYED LAST! AND IT'S TIE!");

    void ShowPlayers(C4Side[] sides)
    {
        if (BoardGameHeader.Instance is not { } header) return;
        header.ProfileSetActive(true);
        var badges = new[] { header.PlayerProfile, header.OpponentProfile };
        for (int side = 0; side < 2; side++)
        {
            badges[side].ScoreSetActive(false);
            badges[side].SetIndicator(sides[side].Piece);
            badges[side].SetIndicatorColor(sides[side].Colour, true);
            if (!pvcom) badges[side].SetName($"PLAYER {side + 1}");
        }
        if (pvcom) header.OpponentProfile.SetName("COMPUTER");
        header.OpponentProfile.SetProfile(AvatarManager.Instance?.GetAvatarSprite(), false);
    }

    // ---- the ways out

    /// <summary>Starts the same match afresh, without the menu.</summary>
    public void PlayAgain()
    {
        Log.Info("PLAY AGAIN");
        C4CommandExecuter.InjectCommand(new COMMAND { isvalid = true, pvcom = pvcom, isyellow = menu.yellowChoosed });
        Reload();
    }

    public void SettingsRestart() => PlayAgain();
    public void Reload() => GameManager.Instance?.RestartCurrentGameLevel();
    public void GoBackToMainMenu() => GameManager.Instance?.CloseGame();

    /// <summary>Leaves the menu for the lobby, a running match for the menu.</summary>
    public void ShowExitWindow()
    {
        if (gameInitialize) ConfirmationPanel.AskToExit(Reload);
        else GoBackToMainMenu();
    }

    public void ShowSettingMenu() => SettingsPopup.Instance?.Show(gameInitialize ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAMELOBBY);
}

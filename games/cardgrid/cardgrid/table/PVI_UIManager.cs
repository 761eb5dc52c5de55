namespace PavrikImproved;

using Zolo.CardLines;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

public enum ViewLayer { LOBBY, MATCHMACKING, GAMEPLAY, ASSET_STORE }

/// <summary>One line of a move, or the total that several earn beside.</summary>
public enum NotifyType { SIMPLE, SPECIAL }

/// <summary>The screen round the board: its layers, the words of the lines, rules, exit, and the score card.</summary>
public sealed class PVI_UIManager : Component
{
    const float rise = 128;

    public static PVI_UIManager? instance => World.Published<PVI_UIManager>();

    public required Node gameLayer { get; init; }
    public Node? lobbyLayer { get; init; }
    public Node? matchmackingLayer { get; init; }
    public Node? storeLayer { get; init; }
    public required LinesRules rulesPanel { get; init; }
    public required ScoreCard m_ScoreCard { get; init; }

    /// <summary>Tells of scored lines.</summary>
    public required LineShow Lines { get; init; }

    protected override void Awake()
    {
        Publish();
        if (!PVI_GameManager.ZoloMode) EnableLayer(ViewLayer.LOBBY);
    }

    protected override void Start()
    {
        SettingsPopup.Instance?.AssignRules(() =>
        {
            rulesPanel.IsStartPage = false;
            rulesPanel.ShowPanel();
        });
        if (Hub.Instance?.CurrentGame is not null) SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_2P, -1);
    }

    /// <summary>Shows one layer and hides the others.</summary>
    public void EnableLayer(ViewLayer layerToEnable)
    {
        Node?[] layers = [lobbyLayer, matchmackingLayer, gameLayer, storeLayer];
        for (int i = 0; i < layers.Length; i++) if (layers[i] is { } layer) layer.Active = i == (int)layerToEnable;
    }

    /// <summary>Shows the rules as the page before a game. Whichever way the player leaves them, the game then begins, once.</summary>
    public void OpenRoulesPanel(Action? action)
    {
        rulesPanel.IsStartPage = true;
        rulesPanel.Closed = () =>
        {
            rulesPanel.Closed = null;
            DelayCallAction(action, 0.5f);
        };
        rulesPanel.ShowPanel();
    }

    /// <param name="cells">the line; a total stands by itself</param>
    public void NotifyMatch((MatchBonus Kind, int Total) bonus, NotifyType notifyType, IReadOnlyList<CellView> cells, Action? finishCallback = null)
    {
        bool isTotal = notifyType == NotifyType.SPECIAL;
        string text = isTotal ? "TOTAL " + bonus.Total : Enum.IsDefined(bonus.Kind) ? $"{bonus.Kind.ToString().Replace('_', ' ')} +{(int)bonus.Kind}" : "";
        double climb = isTotal ? 1.9 : 1.4;
        var words = isTotal ? Lines.Shout(text, 72, rise) : Lines.Say(text, 62, cells, rise);
        words.Opacity = 0;
        words.FadeTo(1, 0.2);
        words.MoveBy(new(0, -rise), climb).Ease(Ease.OutCubic).After(0.2);
        words.FadeTo(0, 0.4).After(0.2 + climb).Then(() =>
        {
            finishCallback?.Invoke();
            words.Destroy();
        });
    }

    /// <summary>The end of a game: who has won, everybody's rank, and the report to the hub.</summary>
    public void ShowScore(GridGame game, IReadOnlyList<PVI_Player> players)
    {
        bool isWon = game.IsWon;
        if (isWon) PVI_Analytics.MatchWin();
        else PVI_Analytics.MatchLose();
        m_ScoreCard.Show(isWon, [.. game.Ranking.Select(seat => players[Array.IndexOf(game.Seats, seat)])
            .Select(static player => new ScoreCardData(player.ProfileSprite, player.Name, player.Seat.Score, player.Seat.IsHuman))],
            prize: isWon && !PVI_GameManager.ZoloMode ? PVI_ChipSystem.Prize : 0);
        if (Hub.Instance?.CurrentGame is not null) SystemAnalyticsHandler.OnGameComplete(isWon ? 1 : 2, GameModes.GMODE_2P, -1);
    }

    // ---- buttons

    public static void ShowSettingMenu() => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_WITH_RULE);

    public static void ShowExitWindow() => ConfirmationPanel.AskToExit(() =>
    {
        PVI_GameController.IsInGame = false;
        GoToMainMenu();
    });

    public static void OnPlayAgainClick()
    {
        if (!PVI_GameManager.ZoloMode && PVI_GameController.IsInGame)
            FENNIK_KIT.PlayerSettings.Keep(PVI_GameManager.SavingKey, new GameSaveData { IsWasInGame = true });
        Hub.Instance?.RestartCurrentGameLevel();
    }

    public static void GoToMainMenu() => Hub.Instance?.CloseGame();

    public void DelayCallAction(Action? finishAction, float sec) => After(sec, () => finishAction?.Invoke());
}

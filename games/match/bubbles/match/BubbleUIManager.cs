namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Leads through a level, from its first picture to its end: each shot is decided at once and shown afterwards.</summary>
public sealed class BubbleUIManager : Component
{
    readonly LevelChoice choice;
    readonly LevelReport report;
    readonly BubbleTable table;
    readonly LevelFrame frame;
    readonly ShotShow show;

    public BubbleUIManager(BubbleMatch match, LevelChoice choice, LevelReport report, BubbleTable table, LevelFrame frame)
    {
        (Match, this.choice, this.report, this.table, this.frame) = (match, choice, report, table, frame);
        show = new(table.Field);
        (table.Touch.Teaches, table.Touch.Chosen, table.Touch.Takes) = (IsFirst, Shoot, PutNoticeAway);
        Actions = new(match, choice, report, table);
        frame.EndScreenShowingDelay = 0.3f;
        frame.Settings = ButtonPressed_MenuButton;
    }

    /// <summary>The map of all levels is shown.</summary>
    public Action OpenMap { get; set; } = static () => { };

    public BubbleMatch Match { get; }
    public LauncherActions Actions { get; }
    public bool IsOver => Match.winLoseStatus != WinLoseStatus.None;

    bool IsFirst => report.Level == 0;

    protected override void Start()
    {
        Publish();
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += RestertGame;
        report.Begin();
        Run(ShowStart());
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= RestertGame;
    }

    /// <summary>The grid comes down from above.</summary>
    IEnumerator<Wait> ShowStart()
    {
        var field = table.Field;
        float rest = field.Scroll;
        field.Scroll = rest + 760;
        ShotShow.Play("whoosh", 0.5f);
        yield return field.Tween(() => field.Scroll, scroll => field.Scroll = scroll, rest, 0.7).Ease(Ease.OutCubic);
        if (report.NewKind is { } kind)
        {
            // Play begins when it has been read, or is tapped away.
            table.Notices.ShowNewSpecialbubblePopUp(kind);
            yield return Wait.Until(() => !table.Notices.IsExplaining);
        }
        else if (IsFirst) table.Notices.Say("Match three to pop them all!", seconds: 2);
        // The first bubbles of two colours hang there.
        else if (report.Level == 1) table.Notices.Say("Two colours? Match either one", seconds: 2);
        table.Launcher.CurrentbubbleReposition(Match);
        table.Touch.readyForShoot = true;
        table.Touch.Teach(1.2);
    }

    /// <summary>Who taps the word about a new kind away has not shot yet.</summary>
    bool PutNoticeAway()
    {
        bool isExplaining = table.Notices.IsExplaining;
        table.Notices.HideNewSpecialbubblePop_Invoke();
        return isExplaining;
    }

    // ---- a shot

    void Shoot(AimPath path)
    {
        if (Match.ShootBubble(path) is not { } shot)
        {
            table.Touch.Teach();
            return;
        }
        table.Touch.readyForShoot = false;
        // A won level is kept before its last shots are seen to become points.
        var (points, stars) = (Match.ScoreManager.currentLevelScore, Match.ScoreManager.currentLevelStarCount);
        if (IsOver) report.Keep();
        Actions.ShowShotsLeft();
        table.Launcher.Fire();
        Run(ShowShot(shot, points, stars));
    }

    IEnumerator<Wait> ShowShot(ShotOutcome shot, int points, int stars)
    {
        var field = table.Field;
        yield return Wait.For(show.Show(shot));
        table.Score.Show(points, stars);
        if (shot.Score > 0) ShowGain(shot);
        float scroll = Match.Grid.HiddenRows * BubbleCell.YGap;
        var framing = scroll == field.Scroll ? null : field.Tween(() => field.Scroll, to => field.Scroll = to, scroll, 0.3).Ease(Ease.InOutSine);
        if (shot.GetsBomb) Gift("you've got a bomb!", Balls.Bomb, ShootBubbleType.BOMB);
        if (shot.GetsFire) Gift("you've got a fire bubble!", Balls.Fire, ShootBubbleType.FIRE);
        Actions.Refresh();
        if (IsOver)
        {
            yield return Wait.For(new LevelEnding(Match, report, table, frame) { Retry = RestertGame, OpenMap = OpenMap }.Show(points));
            yield break;
        }
        if (shot.OffersMore)
        {
            table.Notices.Say($"{Match.currentLevelBubbleCounter} shots left");
            ShotShow.Play("tick", 0.5f);
            table.Controls.OffersMore = true;
        }
        yield return table.Launcher.CurrentbubbleReposition(Match);
        // The grid must have come to rest, or the dots would lie.
        if (framing is { IsDone: false }) yield return framing;
        field.Scroll = scroll;
        table.Touch.readyForShoot = true;
        table.Touch.Teach();
    }

    void ShowGain(ShotOutcome shot)
    {
        table.Score.Punch();
        if (shot.Path.Cell is not { } cell) return;
        var place = Vector2.Clamp(table.Field.On(cell.Place) + new Vector2(0, BubbleField.Ceiling), new(110, 320), new(610, 900));
        frame.Effects.Rise(Texts.Big($"+{shot.Score}", shot.Score >= 500 ? 64 : 44), table.Sea.ToCanvas(place));
    }

    void Gift(string text, Picture art, ShootBubbleType booster)
    {
        table.Notices.Say(text, art);
        ShotShow.Play("trick-won", 0.8f);
        table.Controls.ButtonOf(booster).Punch(0.25f);
    }

    // ---- the ways out

    /// <summary>The settings lead to the page of help too.</summary>
    void ButtonPressed_MenuButton()
    {
        if (SettingsPopup.Instance is not { } settings) return;
        settings.AssignRules(table.Help.Open);
        settings.Show(SettingsGroupID.GAME_WITH_RULE);
    }

    /// <summary>The same level from its start.</summary>
    public void RestertGame()
    {
        choice.Asked = report.Level;
        frame.Restart();
    }
}

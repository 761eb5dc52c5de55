namespace NineCardGame;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;

/// <summary>The result of a deal: a banner over the winner and a count to the next deal, or a short word about a draw.</summary>
public sealed class NineCardScoreCardUI : Component
{
    const double m_DrawPanelAppearenceTime = 1, m_ScorePanelApprenceTime = 4;
    const float bannerScale = 0.5f;

    readonly Node m_WinGO = Banner("banner-win", "Winner"), m_DrawGO = Banner("banner-draw", "Draw");
    readonly Particles m_WinParticle = new();
    readonly Plate m_GameOverPanel = new() { Radius = 28 };
    readonly Label mGameOverText = new("", 28, 700), story = new("", 24, 700, Palette.Gold) { Fits = true };
    readonly Ticker mScoreCardTickerDelay = new(), mGameOverPanelTicker = new();
    int mTimeLeftToRestart, winner;

    public required NineCardUiManager Screen { get; init; }

    static Node Banner(string art, string text)
    {
        var banner = new Node(text).Sized(720, 200);
        banner.Add(new Image("arrange/" + art)).Sized(720, 200).At(360, 100);
        banner.Add(new Label(text, 56, 800, Palette.Ivory) { Lip = (Palette.Of(0x4A0F3E), 3) }).At(360, 116);
        return banner;
    }

    protected override void Awake()
    {
        Node.Fill();
        Node.TakesInput = false;
        Node.Add(new Node("Result")).Scaled(0.8f).At(360, 560).Wide(640, 330, scale: 1).Add(m_DrawGO).At(0, 0);
        Node.Add(m_GameOverPanel).Sized(560, 148).At(360, 640).Wide(640, 384);
        m_DrawGO.Add(new Plate { Radius = 24 }).Sized(440, 52).At(360, 234).Add(new Label("One round each: the pot stays", 26, 700, Palette.Gold)).At(220, 26);
        m_GameOverPanel.Add(story).Sized(524, 34).At(280, 34);
        m_GameOverPanel.Add(mGameOverText).At(280, 94);
        Node.Add(m_WinGO);
        Node.Add(m_WinParticle);
        HideScoreBoard();
    }

    protected override void Start()
    {
        Screen.OnWin += OnCurrentGameEnd;
        Screen.OnDraw += OnDrawGame;
        mGameOverPanelTicker.SetFrequency(1);
        Scene!.Root.Turned += PlaceBanner;
    }

    protected override void Update()
    {
        mScoreCardTickerDelay.Run(World.Delta);
        mGameOverPanelTicker.Run(World.Delta, willPersist: true);
    }

    void OnCurrentGameEnd(int winner, Action callback)
    {
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        if (Hub.Instance?.CurrentGame is not null) SystemAnalyticsHandler.OnGameComplete(winner == 0 ? 1 : -1, AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
        if (winner == 0) AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.MATCH_WIN);

        this.winner = winner;
        m_WinGO.Active = true;
        PlaceBanner();
        m_WinGO.Scale = default;
        m_WinGO.ScaleTo(bannerScale, 0.4).Ease(Ease.OutBack);
        m_WinParticle.Burst(Spray.Confetti, WinnersFace);

        string who = winner == 0 ? "You win" : ProfileLoader.instance!.GetNameByIndex(winner) + " wins";
        story.Text = $"{who} {Screen.RoundsWon[winner]} of {Screen.Values.Rounds} rounds";
        mTimeLeftToRestart = (int)m_ScorePanelApprenceTime;
        UpdateGameOverCountDown();
        m_GameOverPanel.Active = true;
        m_GameOverPanel.PopIn();
        mGameOverPanelTicker.QueAction(() =>
        {
            mTimeLeftToRestart = Math.Max(0, mTimeLeftToRestart - 1);
            UpdateGameOverCountDown();
            if (mTimeLeftToRestart > 0) mGameOverPanelTicker.Start();
        });
        mGameOverPanelTicker.Start();
        EndAfter(m_ScorePanelApprenceTime, callback);
    }

    Vector2 WinnersFace => ProfileLoader.instance!.GetProfilePicWorldPosByIndex(winner);

    /// <summary>On the side towards the middle of the table: the winner's face, name and lights stay in sight.</summary>
    void PlaceBanner()
    {
        var face = WinnersFace;
        m_WinGO.Position = winner == 0 ? new(Node.Width / 2, face.Y - 148) : new(face.X + (face.X < Node.Width / 2 ? 240 : -240), face.Y + 78);
    }

    void OnDrawGame(Action callback)
    {
        m_DrawGO.Active = true;
        m_DrawGO.PopIn();
        EndAfter(m_DrawPanelAppearenceTime, callback);
    }

    void EndAfter(double seconds, Action callback)
    {
        mScoreCardTickerDelay.SetFrequency(seconds);
        mScoreCardTickerDelay.QueAction(() => OnScoreBoardShowEnd(callback));
        mScoreCardTickerDelay.Start();
    }

    void UpdateGameOverCountDown() => mGameOverText.Text = "Starting new game in\n" + mTimeLeftToRestart;

    void OnScoreBoardShowEnd(Action callback)
    {
        HideScoreBoard();
        callback();
    }

    void HideScoreBoard()
    {
        mGameOverPanelTicker.Reset();
        m_WinGO.Active = m_DrawGO.Active = m_GameOverPanel.Active = false;
    }
}

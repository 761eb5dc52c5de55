namespace CARROM;

using System.Numerics;
using Zolo.Engine;
using ZoloUI;

/// <summary>The two seats as one sees them: scores and sliders; and the notices of the rules and the result.</summary>
public sealed class UIManager(CarromScene scene, BoardManager board) : Component
{
    public const string RED_POT_MSG = "Cover Now!", RED_POT_SUB = "Pot your own puck to cover red!";
    public const string RED_COVER_MSG = "Nice!", RED_COVER_SUB = "Red Covered Successfully!";
    public const string RED_COVER_FAIL_MSG = "Red Cover Failed!", RED_COVER_FAIL_SUB = "";
    public const string FOUL_MSG = "Foul!", FOUL_MSG_SUB = "+1";
    public const string TIME_OUT = "Time out!", TIME_OUT_SUB = "Please strike within given time!";

    const float noticeTime = 2;

    readonly StrikeMeter[] m_BarSliders = [new("Slider 1"), new("Slider 2")];
    readonly SeatPucks[] m_Pucks = [new(PawnType.WHITE), new(PawnType.BLACK)];
    readonly Notify m_NotifyPanel = new();

    IReadOnlyList<BoardGameProfile> badges => scene.Table.Seats;

    /// <summary>One for each seat, in the same place: only the seat on turn has its slider.</summary>
    public Node Meters { get; } = new MeterTray();

    public static UIManager? instance => World.Published<UIManager>();

    /// <summary>A seat's slider has moved: 0 is its left end, 1 its right one.</summary>
    public Action<float> OnSliderMove { get; set; } = board.OnSliderMove;

    protected override void Awake()
    {
        Publish();
        foreach (var slider in m_BarSliders)
        {
            Meters.Add(slider).Hidden();
            slider.Changed = share => OnSliderMove(share);
        }
        // The board is drawn smaller than it is: its words are not.
        Node.Add(new Node("Notice").Sized(600, 200)).At(500, 484).Scaled(1000 / Measures.Drawing).Attach(m_NotifyPanel);

        board.OnTurnChange += OnTurnChange;
        board.Striker.OnStrike += OnStrike;
        board.OnScoreUpdate += UpdateScore;
        board.OnGameOver += OnGameOver;
        board.OnFoul += (game, seat) =>
        {
            Log.Info($"UI Manager :  OnFoul  :  _gameType  :  {game}  _i :  {seat}");
            Notice(FOUL_MSG, board.Match.PucksBack switch { 0 => "", 1 => FOUL_MSG_SUB, var many => $"+{many}" }, game, seat);
            // "+1" alone reads like a reward.
            scene.Table.Header.Subtitle = board.Match.IsStrikerLost ? "Foul: the striker fell in" : "Foul: red before the last puck";
        };
        // "Your own puck" would send the player after the computer's red.
        board.OnRedPot += (game, seat) =>
            Notice(RED_POT_MSG, board.Match.Players[seat].IsAI ? "The computer must cover the red" : RED_POT_SUB, game, seat);
        board.OnRedCoverFailed += (game, seat) => Notice(RED_COVER_FAIL_MSG, RED_COVER_FAIL_SUB, game, seat);
        board.OnRedCoverFailedDueToTimeOut += (game, seat) => Notice(RED_COVER_FAIL_MSG, TIME_OUT_SUB, game, seat);
        board.OnTurnTimeOut += (game, seat) => Notice(TIME_OUT, TIME_OUT_SUB, game, seat);
        board.OnRedCoveredAtGameEnd += (_, seat) => m_Pucks[seat].ShowRed();
        board.OnRedCovered += (game, seat) =>
        {
            m_Pucks[seat].ShowRed();
            Notice(RED_COVER_MSG, RED_COVER_SUB, game, seat);
        };
    }

    public void Lay(CarromGameType game)
    {
        scene.Table.Header.Subtitle = "Pull back the striker and let go";
        for (int seat = 0; seat < badges.Count; seat++)
        {
            badges[seat].Find("Indicator")!.Add(m_Pucks[seat]).Fill();
            UpdateScore(seat, 0);
        }
    }

    // ---- turns

    void OnTurnChange(CarromPlayer player)
    {
        Log.Info("pIndex   pIndex  :   " + player.PlayerID);
        scene.Table.ShowTurn(player.PlayerID);
        for (int seat = 0; seat < m_BarSliders.Length; seat++)
        {
            bool isMine = seat == player.PlayerID;
            badges[seat].FadeTo(isMine ? 1 : 0.6f, 0.2);
            badges[seat].IsThinking = isMine && player.IsAI;
            badges[seat].SetNote(!isMine ? "" : board.Match.RedCoverStatus switch
            {
                RedCoverType.PENDING => RED_POT_MSG,
                RedCoverType.NOT_COVERED when player.PawnLeft == 1 => "Red first!",   // else the last one is a foul
                _ => "",
            });
            Show(m_BarSliders[seat], isMine && !player.IsAI);
        }
        SetStrikeMeter(player.PlayerID, Striker.GetPercentageByPos(board.Match.Board.StrikerPosition));
    }

    static void Show(StrikeMeter slider, bool isShown)
    {
        slider.StopMotion();
        slider.TakesInput = isShown;
        if (isShown && !slider.Active) slider.Opacity = 0;
        if (isShown) slider.Active = true;
        if (slider.Active) slider.FadeTo(isShown ? 1 : 0, 0.2).Then(() => slider.Active = isShown);
    }

    public void SetStrikeMeter(int seat, float fraction)
    {
        if (seat < m_BarSliders.Length) m_BarSliders[seat].Value = fraction;
    }

    void OnStrike()
    {
        foreach (var slider in m_BarSliders)
        {
            slider.TakesInput = false;
            slider.StopMotion();
            slider.FadeTo(0.5f, 0.2);
        }
        foreach (var badge in badges) badge.IsThinking = false;
        scene.Table.Header.Subtitle = "First to clear their colour wins";
    }

    void UpdateScore(int seat, int score) => badges[seat].SetScore($"{score}");

    // ---- notices

    void Notice(string title, string subText, CarromGameType game, int seat)
    {
        m_NotifyPanel.NotifyNow(title, subText, noticeTime);
        m_NotifyPanel.Node.Scale = GetNotifyBoxScale(game, seat) * (1000 / Measures.Drawing);
    }

    /// <summary>Turned towards the player on the far side, when there is one.</summary>
    static Vector2 GetNotifyBoxScale(CarromGameType game, int seat)
    {
        if (game == CarromGameType.VS_AI) return Vector2.One;
        var scale = seat == 1 ? -Vector2.One : Vector2.One;
        Log.Info($"new scale {scale}");
        return scale;
    }

    void OnGameOver(CarromGameType game, int winner)
    {
        foreach (var slider in m_BarSliders) Show(slider, false);
        foreach (var badge in badges) badge.SetNote("");
        scene.End(winner);
    }

    /// <summary>Room for a slider, which fits itself to the width.</summary>
    sealed class MeterTray : Node
    {
        public MeterTray() : base("Sliders") => Size = new(StrikeMeter.Track, StrikeMeter.High);

        protected override void Resized() => Fit();
        protected override void ChildrenChanged() => Fit();

        void Fit()
        {
            foreach (var slider in Children)
            {
                slider.Position = Size / 2;
                slider.Scale = new(Width / StrikeMeter.Track);
            }
        }
    }

    // ---- given

    /// <summary>The seconds for each turn. Turns have no time limit yet.</summary>
    public float mMaxTimeAllowedPerPlayer { get; private set; }

    /// <summary>Takes the time for each turn and lets go of whoever follows the sliders.</summary>
    public void InitializeWithTimeOut(float seconds) => (mMaxTimeAllowedPerPlayer, OnSliderMove) = (seconds, static _ => { });

    public void PlayAgain() => Hub.Instance?.RestartCurrentGameLevel();
    public void GotoLobby() => Hub.Instance?.CloseGame();
}

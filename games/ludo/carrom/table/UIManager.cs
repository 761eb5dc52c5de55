using System.Numerics;
using Zolo.Engine;
using ZoloUI;

namespace CARROM;

/// <summary>The two seats as one sees them: badges, scores, sliders; and the notices of the rules and the result.</summary>
public sealed class UIManager(BoardManager board) : Component
{
    public const string RED_POT_MSG = "Cover Now!", RED_POT_SUB = "Pot your own puck to cover red!";
    public const string RED_COVER_MSG = "Nice!", RED_COVER_SUB = "Red Cover Successfully!";
    public const string RED_COVER_FAIL_MSG = "Red Cover Failed!", RED_COVER_FAIL_SUB = "";
    public const string FOUL_MSG = "Foul!", FOUL_MSG_SUB = "+1";
    public const string TIME_OUT = "Time out!", TIME_OUT_SUB = "Please strike within given time!";

    const float noticeTime = 2;

    readonly StrikeMeter[] m_BarSliders = [new("Slider 1"), new("Slider 2")];
    readonly SeatPucks[] m_Pucks = [new(PawnType.WHITE), new(PawnType.BLACK)];
    readonly Notify m_NotifyPanel = new();
    BoardGameProfile[] badges = [];

    public static UIManager? instance => World.Published<UIManager>();

    protected override void Awake()
    {
        Publish();
        foreach (var slider in m_BarSliders)
        {
            Node.Add(slider).Anchored(0.5f, 0).Hidden();
            slider.Changed = board.OnSliderMove;
        }
        Node.Add(new Node("Notice").Sized(600, 200)).Anchored(0.5f, 0).Attach(m_NotifyPanel);

        board.OnTurnChange += OnTurnChange;
        board.Striker.OnStrike += OnStrike;
        board.OnScoreUpdate += UpdateScore;
        board.OnGameOver += OnGameOver;
        board.OnFoul += (game, seat) => Notice(FOUL_MSG, FOUL_MSG_SUB, game, seat);
        board.OnRedPot += (game, seat) => Notice(RED_POT_MSG, RED_POT_SUB, game, seat);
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

    /// <summary>Sets the table for a game: two people need a slider each, and sit opposite each other.</summary>
    public void Lay(CarromGameType game)
    {
        var header = BoardGameHeader.Instance!;
        bool two = game == CarromGameType.PVP;
        badges = [header.PlayerProfile, header.OpponentProfile];
        header.ProfileSetActive(true);
        header.Subtitle = "Pull back the striker and let go";
        var faces = AvatarManager.Instance;
        if (two) header.PlayerProfile.SetName("Player 1");
        header.OpponentProfile.SetName(two ? "Player 2" : "Computer");
        header.OpponentProfile.SetProfile(faces?.GetAvatarSprite(), faces is null);
        for (int seat = 0; seat < badges.Length; seat++)
        {
            badges[seat].SetIndicatorColor(seat == 0 ? new(0xF3, 0xE3, 0xC0) : new(0x4A, 0x3A, 0x52), true);
            badges[seat].Find("Indicator")!.Add(m_Pucks[seat]).Fill();
            UpdateScore(seat, 0);
        }

        // From the top: badge, slider, board, slider, badge.
        (header.OpponentProfile.Y, m_BarSliders[1].Y, float middle, m_BarSliders[0].Y, header.PlayerProfile.Y) =
            two ? (172, 276, 669, 1073, 1177) : (186, 0, 603, 1017, 1135);
        board.MiddleY = m_NotifyPanel.Node.Y = middle;
        header.OpponentProfile.Rotation = two ? 180 : 0;
        header.OpponentProfile.IsLeftSide(two);
    }

    // ---- turns

    void OnTurnChange(CarromPlayer player)
    {
        Log.Info("pIndex   pIndex  :   " + player.PlayerID);
        BoardGameHeader.Instance?.ShowTurn(player.PlayerID);
        for (int seat = 0; seat < m_BarSliders.Length; seat++)
        {
            bool isMine = seat == player.PlayerID;
            badges[seat].FadeTo(isMine ? 1 : 0.6f, 0.2);
            badges[seat].IsThinking = isMine && player.IsAI;
            badges[seat].SetNote(isMine && board.Match.RedCoverStatus == RedCoverType.PENDING ? RED_POT_MSG : "");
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
        BoardGameHeader.Instance?.Subtitle = "";
    }

    void UpdateScore(int seat, int score) => badges[seat].SetScore($"{score}");

    // ---- notices

    void Notice(string title, string subText, CarromGameType game, int seat)
    {
        m_NotifyPanel.NotifyNow(title, subText, noticeTime);
        m_NotifyPanel.Node.Scale = GetNotifyBoxScale(game, seat);
    }

    /// <summary>Turned towards the player on the far side, when there is one.</summary>
    static Vector2 GetNotifyBoxScale(CarromGameType game, int seat) => game != CarromGameType.VS_AI && seat == 1 ? -Vector2.One : Vector2.One;

    void OnGameOver(CarromGameType game, int winner)
    {
        BoardGameHeader.Instance?.ShowTurn(-1);
        foreach (var slider in m_BarSliders) Show(slider, false);
        AudioManager.instance?.PlayAudio(winner == 0 ? AudioType.WIN_SOUND : AudioType.LOSE_SOUND);
        if (BoardGameGameOver.Instance is not { } result) return;
        if (game == CarromGameType.PVP) result.SetHeadline($"Player {winner + 1} wins!");
        if (winner == 0) result.ShowWinMenu(1);
        else result.ShowLoseMenu(1);
    }
}

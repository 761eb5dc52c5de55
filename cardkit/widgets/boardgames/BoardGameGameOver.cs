namespace ZoloUI;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The end of a board game: won, lost or drawn, and the way on. Host it on the stage after everything else.</summary>
public sealed class BoardGameGameOver : Component
{
    readonly EndPanel panel = new() { StandsBeside = true, CanViewBoard = true, SettlesIn = 1 };
    TimedStep? pendingWin, pendingLose, pendingDraw;
    string? headline;

    public static BoardGameGameOver? Instance => World.Published<BoardGameGameOver>();

    /// <summary>People share this screen: whoever has won, one of them has.</summary>
    public bool IsAmongPeople { get; set; }

    /// <summary>A line under the title, such as "Checkmate".</summary>
    public string Story { get; set; } = "";

    public bool IsOpen => panel.IsOpen;

    protected override void Awake()
    {
        Publish();
        Node.Add(panel);
        (panel.Main.Clicked, panel.Other.Clicked) = (PlayAgain, GoBackMenu);
    }

    /// <summary>Words of the game's own for the next result, such as who of two people has won.</summary>
    public void SetHeadline(string text) => headline = text;

    public void ShowWinMenu() => Show(Ending.Won, 0);
    public void ShowLoseMenu() => Show(IsAmongPeople ? Ending.Won : Ending.Lost, 1);
    public void ShowDrawMenu() => Show(Ending.Drawn, -1);

    // After so many seconds; a newer call for the same menu takes the place of the older one.

    public void ShowWinMenu(float time) => ShowLater(ref pendingWin, time, ShowWinMenu);
    public void ShowLoseMenu(float time) => ShowLater(ref pendingLose, time, ShowLoseMenu);
    public void ShowDrawMenu(float time) => ShowLater(ref pendingDraw, time, ShowDrawMenu);

    void ShowLater(ref TimedStep? pending, float time, Action show)
    {
        pending?.Stop();
        pending = After(time, show);
    }

    void Show(Ending outcome, int winner)
    {
        string feeling = winner < 0 ? "thumbs-up" : outcome == Ending.Won ? "cheering" : "crying";
        panel.Paper = BoardGameHeader.Instance is { } header
            ? new FaceToFace(RankedOf(header.PlayerProfile), RankedOf(header.OpponentProfile), winner, feeling)
            : null;
        panel.Show(outcome, Story, headline);
    }

    /// <summary>The end of a match for more than two.</summary>
    /// <param name="seats">the best first</param>
    /// <param name="playing">so many, the last ones, were still playing: they have no place, but one alone is the last</param>
    /// <param name="scores">theirs, where the plates don't show them</param>
    public void ShowRanking(IReadOnlyList<BoardGameProfile> seats, int playing = 0, params IReadOnlyList<string> scores)
    {
        int placed = playing > 1 ? seats.Count - playing : seats.Count;
        var own = IsAmongPeople ? null : BoardGameHeader.Instance?.PlayerProfile;
        Ranked[] ranking = [.. seats.Select((seat, i) => RankedOf(seat) with
            { IsOwn = seat == own, Score = i < scores.Count ? scores[i] : seat.Score, HasNoPlace = i >= placed })];
        panel.Paper = new Standings(ranking);

        // Whoever has the same as the first shares the crown.
        var best = ranking.TakeWhile((seat, i) => i == 0 || (seat.Score != "" && seat.Score == ranking[0].Score)).ToArray();
        string winners = string.Join(", ", best.Select(static seat => seat.Name.Trim()));
        if (!IsAmongPeople && !best.Any(static seat => seat.IsOwn)) panel.Show(Ending.Lost, winners + (best.Length > 1 ? " win" : " wins"), headline);
        else if (best.Length > 1) panel.Show(Ending.Drawn, "", headline);
        else panel.Show(Ending.Won, "", IsAmongPeople ? winners + " Wins!" : headline);
    }

    static Ranked RankedOf(BoardGameProfile seat) => new(seat.PlayerName, seat.Score, seat.FacePicture) { Badge = seat.Badge, Colour = seat.Colour };

    public void ViewBoard(bool isViewed) => panel.ViewBoard(isViewed);

    public void HideAllMenu() => panel.Hide();

    public void PlayAgain()
    {
        HideAllMenu();
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    public void GoBackMenu()
    {
        HideAllMenu();
        GameManager.Instance?.CloseGame();
    }

    // ---- given

    public float m_scaleTime { get; init; } = 0.3f;
    public float m_fadeTime { get; init; } = 0.3f;

    /// <summary>Slots for games; the buttons do their work without them.</summary>
    public Action? OnPlayAgainClicked { get; set; }
    public Action? OnMenuClicked { get; set; }
}

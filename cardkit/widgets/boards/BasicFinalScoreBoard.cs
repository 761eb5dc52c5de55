using System.Globalization;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The end of a match: won or lost, everybody's score, play again or main menu. It also reports the result to the hub.</summary>
/// <param name="seats">how many scores there are; of four the player's comes first, then top, left, right</param>
public class BasicFinalScoreBoard(int seats = 4) : Component
{
    /// <summary>It follows the scores of the last deal: a second click on the button there presses nothing here.</summary>
    readonly EndPanel panel = new() { SettlesIn = 1 };
    readonly string[] names = [.. Enumerable.Range(0, seats).Select(seat => seats == 4 ? fourNames[seat] : "")];
    readonly Picture?[] faces = new Picture?[seats];
    float[] scores = new float[seats];

    static readonly string[] fourNames = ["You", "Top", "Left", "Right"];

    /// <summary>The crown goes to the least, not to the most.</summary>
    public bool LowestWins { get; set; }

    /// <summary>The first two seats play together, and the last two.</summary>
    public bool IsInPairs { get; init; }

    /// <summary>The colours of the pairs.</summary>
    public IReadOnlyList<Picture> Badges { get; init; } = [];

    /// <summary>Only others play here: the board says who has won, and there is nothing to press or to report.</summary>
    public bool IsWatched { get; set; }

    /// <summary>Off where the game tells the hub itself how the match ended.</summary>
    public bool ReportsResult { get; set; } = true;

    /// <summary>The result shown last: 1 won, 0 lost.</summary>
    public int status { get; private set; } = -1;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(panel);
        (panel.Main.Clicked, panel.Other.Clicked) = (LoadCurrentGameScene, LoadMainMenu);
    }

    /// <summary>Names beside the scores.</summary>
    public void SetNames(params ReadOnlySpan<string> _names)
    {
        _names[..Math.Min(seats, _names.Length)].CopyTo(names);
        Write();
    }

    /// <summary>The faces beside the names.</summary>
    public void SetFaces(params ReadOnlySpan<Picture?> pictures)
    {
        pictures[..Math.Min(seats, pictures.Length)].CopyTo(faces);
        Write();
    }

    public void SetScores(params float[] _scores)
    {
        scores = _scores;
        Write();
    }

    void Write()
    {
        if (status >= 0) panel.Paper = new Standings(Ranking());
    }

    /// <summary>Some games are lost with as many points as the best: then the player stands below them, without a crown.</summary>
    List<Ranked> Ranking()
    {
        var lines = Enumerable.Range(0, IsInPairs ? seats / 2 : seats).Select(line =>
        {
            int seat = IsInPairs ? 2 * line : line;
            bool isOwn = seat == 0 && !IsWatched;
            string score = Text(scores[seat]);
            var ranked = IsInPairs
                ? new Ranked($"{names[seat]} & {names[seat + 1]}", score) { Badge = Badges.ElementAtOrDefault(line) }
                : new Ranked(names[seat], score, faces[seat]);
            return (Score: scores[seat], Seat: ranked with { IsOwn = isOwn, IsBest = isOwn && status == 0 ? false : null });
        });
        return [.. lines.OrderBy(line => LowestWins ? line.Score : -line.Score)
            .ThenBy(static line => line.Seat.IsBest == false).Select(static line => line.Seat)];
    }

    static string Text(float score) => score.ToString("#,0.##", CultureInfo.InvariantCulture);

    /// <summary>Shows the board and reports the match: 1 for a win, 0 for a loss.</summary>
    public void SetTitle(int _status)
    {
        status = _status;
        bool won = _status != 0;
        Node.Active = true;
        panel.Main.Active = !IsWatched;
        Write();
        if (IsWatched) panel.Show(Ending.Won, title: Ranking()[0].Name + (IsInPairs ? " Win!" : " Wins!"));
        else panel.Show(won ? Ending.Won : Ending.Lost);
        if (ReportsResult && !IsWatched && GameManager.Instance?.CurrentGame is not null)
            SystemAnalyticsHandler.OnGameComplete(won ? 1 : -1, AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
    }

    public void LoadCurrentGameScene() => Continue(static () => GameManager.Instance?.RestartCurrentGameLevel());
    public void LoadMainMenu() => Continue(static () => GameManager.Instance?.CloseGame());

    void Continue(Action next)
    {
        if (status == 1 && RateUs.instance is { } rating) rating.ShowRateUSPopup(next);
        else next();
    }
}

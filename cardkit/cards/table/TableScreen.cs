namespace Zolo.CardKit;

using System.Globalization;
using FENNIK_KIT;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>What a card table shows beside its cards: the people, whose turn it is, the scores. The scene fills it.</summary>
public abstract class TableScreen : TableDialogs
{
    // ---- parts of the scene

    /// <summary>Shown while the player must play.</summary>
    public Node TurnIndicator { get; set; } = null!;
    /// <summary>The seats' faces, in seat order.</summary>
    public Node[] AvatarPos { get; set; } = [];
    /// <summary>Where the seats' emojis appear.</summary>
    public ChatVisual[] Bubbles { get; set; } = [];
    public Button? m_LeaderboardButton { get; set; }
    /// <summary>Says which deal of the match is played.</summary>
    public Label? DealText { get; set; }

    /// <summary>In a narrow column every part of that text has a line of its own.</summary>
    public bool DealInLines { get; set { field = value; ShowDeal(); } }

    string textOfDeal = "";

    void ShowDeal()
    {
        if (DealText is not null) DealText.Text = DealInLines ? textOfDeal.Replace(" · ", "\n") : textOfDeal;
    }
    /// <summary>The sheet of the deals; a game may have none, or one of its own.</summary>
    public BasicScoreBoard? ScoreBoard { get; set; }
    /// <summary>The end of the match.</summary>
    public BasicFinalScoreBoard? FinalScoreBoard { get; set; }

    public override int Order => -10;

    // ---- what games set differently

    /// <summary>The text of the line under the title; counted from 0.</summary>
    protected virtual string TextOfDeal(int deal) => $"Deal {deal + 1}";

    /// <summary>Who has the least leads the match and wears the crown.</summary>
    protected virtual bool LowestWins => false;

    /// <summary>How a score is written.</summary>
    protected virtual string Score(float score) => score.ToString("N0", CultureInfo.InvariantCulture);

    protected override void Start()
    {
        if (m_LeaderboardButton is not null) m_LeaderboardButton.Clicked = () => ServerManager.Instance?.ShowLeaderboard();
    }

    // ---- the people

    /// <summary>All seats are the computer's.</summary>
    protected bool IsWatched => Scene is CardTableScene { IsTvMatch: true };

    protected AvatarUI View(int seat) => AvatarPos[seat].GetBelow<AvatarUI>()!;
    protected AvatarLoader? Loader(int seat) => AvatarPos[seat].GetBelow<AvatarLoader>();

    public virtual void SetAvatar(int seat, Picture? picture, string name)
    {
        var view = View(seat);
        if (picture is not null) view.AvatarImage!.Art = picture;
        view.SetName(name);
    }

    /// <summary>Seats the people of a saved match again; those of a new one are taken down for its first save.</summary>
    public void SeatPeople(IGameData match)
    {
        if (ProfileLoader.instance is not { } profiles) return;
        bool isKnown = match.AllPlayerAvatarIndices.Count >= AvatarPos.Length;
        // Older files counted from 1, and the player's own face, -1 today, was 0.
        int first = match.AllPlayerAvatarIndices.GetValueOrDefault(0, -1) == 0 ? 1 : 0;
        for (int seat = 0; seat < AvatarPos.Length; seat++)
        {
            if (isKnown)
                SetAvatar(seat, profiles.GetSpriteInAllAvatarsByIndex(match.AllPlayerAvatarIndices[seat] - first),
                    match.AllPlayerAvatarNames.GetValueOrDefault(seat, ""));
            else
            {
                match.AllPlayerAvatarIndices[seat] = profiles.GetPictureIndexInAllAvatars(seat);
                match.AllPlayerAvatarNames[seat] = profiles.GetNameByIndex(seat);
            }
        }
    }

    /// <summary>Puts everybody's face and name on the boards.</summary>
    public virtual void NameBoards()
    {
        var people = Columns.Select(View).ToArray();
        string[] names = [.. people.Select(static view => view.AvatarName!.Text)];
        for (int column = 0; column < people.Length; column++)
            ScoreBoard?.SetHead(column, people[column].AvatarImage!.Art, column == 0 && !IsWatched ? "You" : names[column]);
        FinalScoreBoard?.SetNames(names);
        FinalScoreBoard?.SetFaces([.. people.Select(static view => view.AvatarImage!.Art)]);
    }

    /// <summary>The ring round the face of a seat that is thinking.</summary>
    public void ShowAvatarLoad(int seat) => Loader(seat)?.StartLoad(null);
    public void HideAvatarLoad(int seat) => Loader(seat)?.StopLoad();

    public virtual void SetTurnIndicator(bool on) => TurnIndicator.Active = on;

    // ---- scores

    public virtual void ShowDeal(int deal)
    {
        textOfDeal = TextOfDeal(deal);
        ShowDeal();
    }

    /// <summary>A finished deal: its line on the sheet, the totals, a crown for everybody who leads. All in seat order.</summary>
    public virtual void ShowScores(IReadOnlyList<float> deal, IReadOnlyList<float> totals)
    {
        SetPlayersScore(InColumns(deal));
        SetPlayersTotalScore(InColumns(totals));
    }

    /// <summary>Ends the match on the final board; the totals come in seat order.</summary>
    public virtual void ShowResult(IReadOnlyList<float> totals, bool isWon)
    {
        SetScoreInScoreBoard(InColumns(totals));
        ShowScoreBoard(isWon ? 1 : 0);
    }

    /// <summary>The seats in the order of the boards' columns: player, top, left, right; at other tables as they play.</summary>
    protected virtual IReadOnlyList<int> Columns => AvatarPos.Length == 4 ? [0, 2, 3, 1] : [.. Enumerable.Range(0, AvatarPos.Length)];

    float[] InColumns(IReadOnlyList<float> bySeat) => [.. Columns.Select(seat => bySeat[seat])];

    /// <summary>Writes the line of a deal; scores come in the order of the columns here and below.</summary>
    public virtual void SetPlayersScore(params float[] scores) => ScoreBoard?.SetScoreinUI([.. scores.Select(Score)]);

    /// <summary>Writes the totals and gives a crown to everybody who leads.</summary>
    public virtual void SetPlayersTotalScore(params float[] totals)
    {
        HideAllTopScorerIndications();
        float best = LowestWins ? totals.Min() : totals.Max();
        for (int column = 0; column < totals.Length; column++)
            if (totals[column] == best) Loader(Columns[column])?.ShowTopScorerIndication(true, 2 * Columns[column] >= totals.Length);
        ScoreBoard?.SetTotalScores([.. totals.Select(Score)]);
    }

    public void HideAllTopScorerIndications()
    {
        for (int seat = 0; seat < AvatarPos.Length; seat++) Loader(seat)?.ShowTopScorerIndication(false, false);
    }

    /// <summary>Opens the score board between two deals; closing it goes on.</summary>
    public virtual void ShowPlayersScore(Action? done)
    {
        if (ScoreBoard is null) { done?.Invoke(); return; }
        ScoreBoard.ScoreBtn.Active = !IsWatched;   // a watched match goes on by itself
        ScoreBoard.ScoreBtnCallback(() =>
        {
            HidePlayerScore(clear: false);
            done?.Invoke();
        });
    }

    /// <summary>Opens the score board to look at it during play.</summary>
    public virtual void ShowScoreOfPlayers() => ScoreBoard?.Look();

    public virtual void HidePlayerScore(bool clear)
    {
        ScoreBoard?.HidePanel();
        if (clear) ScoreBoard?.ClearScoreItems();
    }

    /// <summary>Opens the final board: 1 for a win, 0 for a loss.</summary>
    public virtual void ShowScoreBoard(int status) => FinalScoreBoard?.SetTitle(status);
    public virtual void SetScoreInScoreBoard(params float[] totals)
    {
        if (FinalScoreBoard is null) return;
        (FinalScoreBoard.LowestWins, FinalScoreBoard.IsWatched) = (LowestWins, IsWatched);
        FinalScoreBoard.SetScores(totals);
    }

    // ---- given

    public void HideSCoreBoard() { if (FinalScoreBoard is not null) FinalScoreBoard.Node.Active = false; }
    public void FadeInPanel(Node panel, float delay) => panel.Active = true;
    public void FadeOutPanel(Node panel, float delay) => panel.Active = false;

    /// <summary>The ring round a face that is thinking, with a clock of the game's own, which may call when the time is up.</summary>
    public void ShowAvatarLoad(int seat, float seconds, Action? timeUp = null) => Loader(seat)?.StartLoad(timeUp, seconds);
}

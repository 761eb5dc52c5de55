namespace Zolo.TrickGames;

using System.Globalization;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>
/// What the table shows beside the cards: bids and tricks won, whose turn it is, the bid panel, the score boards, the
/// questions. Scores come in the order of the boards: player, top, left, right.
/// </summary>
public abstract class TrickUIManager : Component
{
    // ---- given by the scene

    public BidPanel bidPanel { get; set; } = null!;
    public BasicScoreBoard ScoreBoard { get; set; } = null!;
    public BasicFinalScoreBoard FinalScoreBoard { get; set; } = null!;
    /// <summary>Shown while the player must play.</summary>
    public Node TurnIndicator { get; set; } = null!;
    /// <summary>The seats' faces, in seat order.</summary>
    public Node[] AvatarPos { get; set; } = [];
    /// <summary>Where the seats' emojis appear.</summary>
    public ChatVisual[] Bubbles { get; set; } = [];
    public Button? m_LeaderboardButton { get; set; }
    /// <summary>Says which deal of the match is played.</summary>
    public Label? DealText { get; set; }

    /// <summary>Tricks won and bid, in seat order.</summary>
    public List<Label> bidTextList => [.. AvatarPos.Select(static holder => holder.GetBelow<AvatarUI>()!.ScoreText!)];

    List<TrickPlayer> playerList = [];
    TimedStep? bidReveal;

    public override int Order => -10;

    // ---- what games set differently

    protected virtual int LowestBid => 1;
    protected virtual int HighestBid => 8;

    /// <summary>The text of the line under the title; counted from 0.</summary>
    protected virtual string TextOfDeal(int deal) => $"Deal {deal + 1}";

    protected override void Start()
    {
        bidPanel.Init(LowestBid, HighestBid);
        bidPanel.ApplyMinusBtn(() => bidPanel.ApplyBidText(Text(Math.Max(bidPanel.GetBid() - 1, LowestBid))));
        bidPanel.ApplyPlusBtn(() => bidPanel.ApplyBidText(Text(Math.Min(bidPanel.GetBid() + 1, HighestBid))));
        if (m_LeaderboardButton is not null) m_LeaderboardButton.Clicked = () => ServerManager.Instance?.ShowLeaderboard();
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- seats

    public void RegisterPlayers(List<TrickPlayer> players)
    {
        playerList = players;
        AvatarUI right = View(1), top = View(2), left = View(3);
        ScoreBoard.SetPlayerAvatars(View(0).AvatarImage, right.AvatarImage!, top.AvatarImage!, left.AvatarImage!);
        ScoreBoard.SetPlayerNames(null, right.AvatarName!, top.AvatarName!, left.AvatarName!);
        FinalScoreBoard.SetNames(View(0).AvatarName!.Text, top.AvatarName!.Text, left.AvatarName!.Text, right.AvatarName!.Text);
    }

    AvatarUI View(int seat) => AvatarPos[seat].GetBelow<AvatarUI>()!;
    AvatarLoader? Loader(int seat) => AvatarPos[seat].GetBelow<AvatarLoader>();

    public void SetAvatar(int seat, Picture? picture, string name)
    {
        var view = View(seat);
        if (picture is not null) view.AvatarImage!.Art = picture;
        view.SetName(name);
    }

    /// <summary>The ring round the face of a seat that is thinking.</summary>
    public void ShowAvatarLoad(int seat) => Loader(seat)?.StartLoad(null);
    public void HideAvatarLoad(int seat) => Loader(seat)?.StopLoad();

    public void SetTurnIndicator(bool on) => TurnIndicator.Active = on;

    // ---- bids

    /// <summary>A seat's turn to bid. The computer has decided already; it is shown after a while.</summary>
    public void ExposeBid(int seat, Action done, bool isTvMatch, bool hasWaitTime)
    {
        var player = playerList[seat];
        if (player.playerType == FENNIK_KIT.PlayerType.CLIENT)
        {
            if (!isTvMatch) ShowBidUI(player.Call, done);
            return;
        }
        bidReveal?.Stop();
        bidReveal = Run(ExposeBidOfPlayer(isTvMatch && !hasWaitTime ? 0 : World.Random.Next(3, 6), done, seat));
    }

    /// <summary>Nobody bids any more in this deal.</summary>
    public void StopBids()
    {
        bidReveal?.Stop();
        bidPanel.HidePanel();
    }

    IEnumerator<Wait> ExposeBidOfPlayer(float delay, Action done, int seat)
    {
        ShowAvatarLoad(seat);
        yield return Wait.Seconds(delay);
        HideAvatarLoad(seat);
        ShowAllBidInUI();
        done();
    }

    /// <summary>The player bids on the panel, which starts at the lowest bid.</summary>
    public void ShowBidUI(int suggestedBid, Action done)
    {
        bidPanel.ShowPanel();
        bidPanel.ApplyBidText(Text(LowestBid));
        bidPanel.ApplyHintBtn(() => bidPanel.ApplyBidText(Text(suggestedBid)));
        bidPanel.ApplyConfirmBtn(() =>
        {
            playerList[0].Call = bidPanel.GetBid();
            bidPanel.HidePanel();
            ShowAllBidInUI();
            done();
        });
    }

    /// <summary>"3 / 4" beside every seat that has bid.</summary>
    public virtual void ShowAllBidInUI()
    {
        foreach (var player in playerList)
        {
            View(player.indexInPlayerPool).ScoreText!.Text = player.Call >= 1 ? $"{player.winCount} / {player.Call}" : "--- / ---";
            AvatarPos[player.indexInPlayerPool].GetBelow<OwnSeat>()?.Marks.Show(player.winCount, player.Call);
        }
    }

    // ---- scores

    public virtual void ShowDeal(int deal)
    {
        if (DealText is not null) DealText.Text = TextOfDeal(deal);
    }

    /// <summary>Writes the line of a deal.</summary>
    public void SetPlayersScore(float client, float top, float left, float right) => ScoreBoard.SetScoreinUI(Score(client), Score(top), Score(left), Score(right));

    /// <summary>Writes the totals and gives a crown to everybody who leads.</summary>
    public void SetPlayersTotalScore(float client, float top, float left, float right)
    {
        HideAllTopScorerIndications();
        float[] totals = [client, right, top, left];   // in seat order
        for (int seat = 0; seat < totals.Length; seat++)
            if (totals[seat] == totals.Max()) Loader(seat)?.ShowTopScorerIndication(true, seat >= 2);
        ScoreBoard.SetTotalScores(Score(client), Score(top), Score(left), Score(right));
    }

    protected virtual string Score(float score) => score.ToString("N1", CultureInfo.InvariantCulture);

    public void HideAllTopScorerIndications()
    {
        for (int seat = 0; seat < AvatarPos.Length; seat++) Loader(seat)?.ShowTopScorerIndication(false, false);
    }

    /// <summary>Opens the score board between two deals; closing it goes on.</summary>
    public void ShowPlayersScore(Action? done) => ScoreBoard.ScoreBtnCallback(() =>
    {
        HidePlayerScore(clear: false);
        done?.Invoke();
    });

    /// <summary>Opens the score board to look at it during play.</summary>
    public void ShowScoreOfPlayers() => ShowPlayersScore(null);

    public void HidePlayerScore(bool clear)
    {
        ScoreBoard.HidePanel();
        if (clear) ScoreBoard.ClearScoreItems();
    }

    /// <summary>Ends the match on the final board: 1 for a win, 0 for a loss.</summary>
    public void ShowScoreBoard(int status) => FinalScoreBoard.SetTitle(status);
    public void SetScoreInScoreBoard(float client, float top, float left, float right) => FinalScoreBoard.SetScores(client, top, left, right);
    public void HideSCoreBoard() => FinalScoreBoard.Node.Active = false;

    // ---- questions and ways out

    /// <summary>Asks whether to go on with the saved match. Until that is answered there is nothing to play, so a closed question comes back.</summary>
    public void ResumeWindow(Action<bool> answer)
    {
        bool answered = false;
        Run(AskUntilAnswered());

        IEnumerator<Wait> AskUntilAnswered()
        {
            while (!answered && ConfirmationPanel.instance is { } panel)
            {
                // The dialog gives its second answer the place of the safe one, and that keeps the match.
                panel.ShowConfirmationPanel("Resume Last Game ?", () => Answer(false), () => Answer(true), "New Game", "Resume", "Confirm");
                yield return Wait.Until(() => answered || !panel.IsOpen);
                // The back key may be pressed once more, to leave.
                yield return Wait.Seconds(1);
                yield return Wait.Until(() => answered || !panel.IsOpen);
            }
            if (!answered) Answer(true);
        }

        void Answer(bool resume)
        {
            if (answered) return;
            answered = true;
            answer(resume);
        }
    }

    public void ShowExitWindow() => ConfirmationPanel.instance?.ShowConfirmationPanel(ConfirmationPanel.DEFAULT_QUIT_MESSAGE, () =>
    {
        BackButtonPressHandler.CustomAction = null;
        GoBackToMainMenu();
    }, null, "Yes", "No", "Confirm");

    public void GoBackToMainMenu() => GameManager.Instance?.CloseGame();

    public void ShowSettings() => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_NO_RULE);

    public void FadeInPanel(Node panel, float delay) => panel.Active = true;
    public void FadeOutPanel(Node panel, float delay) => panel.Active = false;
}

namespace PavrikImproved;

using Zolo.Engine;

/// <summary>Lets the seats play in turn until the board is full.</summary>
public sealed class PVI_GamePlayLoop : Component
{
    int m_CurrentPlayerIndex;

    public required PVI_Board m_Board { get; init; }
    public required IReadOnlyList<PVI_Player> m_AllPlayers { get; init; }
    public required PVI_UIManager uIManager { get; init; }
    public required Node tutTxt { get; init; }

    /// <summary>Set by the hints, which listen to this loop.</summary>
    public PVI_HintController2? m_HintController { get; set; }

    /// <summary>Told whose turn begins.</summary>
    public event Action<PVI_Player>? OnPlayCardObserver;

    public void Play(GridGame game)
    {
        // The prize is the player's at once: whoever leaves before the score card keeps it.
        game.Ended += () => { if (game.IsWon) PVI_ChipSystem.instance?.Add(PVI_ChipSystem.Prize); };
        Run(GamePlayLoop(game));
    }

    IEnumerator<Wait> GamePlayLoop(GridGame game)
    {
        while (!m_Board.IsBoardFull())
        {
            var player = m_AllPlayers[m_CurrentPlayerIndex];
            PVI_SoundUtility.PlayTurnDone();
            if (m_HintController is { IsInterludeDue: true })
            {
                ShowWhoPlays(player);
                yield return Wait.For(Interlude());
            }
            m_CurrentPlayerIndex = (m_CurrentPlayerIndex + 1) % m_AllPlayers.Count;
            var turn = Run(player.PlayCard(m_Board));
            OnPlayCardObserver?.Invoke(player);
            ShowWhoPlays(player);
            yield return turn;
        }
        foreach (var player in m_AllPlayers) player.ToggleOverlay(true);
        if (m_HintController is { } hints) hints.AIAssistTglObj.Active = false;   // there is nothing left to advise
        uIManager.ShowScore(game, m_AllPlayers);
    }

    /// <summary>The end of the lessons: what comes now, and the switch that brings the hints back.</summary>
    IEnumerator<Wait> Interlude()
    {
        var (told, shown) = (new Operation(), new Operation());
        tutTxt.Active = false;
        PVI_Msg.instance!.Show(told.Finish);
        yield return told;
        PVI_FakeAiAssistToggle.instance!.Show(shown.Finish);
        yield return shown;
    }

    void ShowWhoPlays(PVI_Player current)
    {
        foreach (var player in m_AllPlayers) player.ToggleOverlay(player != current);
    }
}

namespace Zolo.Arrange;

using FENNIK_KIT;

/// <summary>A round: every seat shows its next hand, and the best one takes the cards of all.</summary>
public abstract class ArrangeRound : Round
{
    public required ArrangeUiManager Screen { get; init; }

    public override int GetWinnerPlayerIndex() => Screen.Values.WinnerOf(currentRoundData.playedCards);

    public override void onAllHandCompleted()
    {
        int winner = currentRoundData.winnerPlayerIndex = GetWinnerPlayerIndex();
        Celebrate(winner);
        SoundWin();
        Screen.ShowWinnerOfCurrentRound(winner, ArrangeUiManager.SCOREBOARD_SHOW_DELAY, () =>
        {
            ParticleManager.Instance?.DisableRegularCardParticle();
            ParticleManager.Instance?.DisablePlayerWinParticle();
            roundCompleteCallback?.Invoke(currentRoundData);
        });
    }

    protected virtual void Celebrate(int winner) =>
        ParticleManager.Instance?.InvokeWinParticleWithPLayerAvatar(winner, true, () => ParticleManager.Instance?.RegularCardParticle(winner, null));

    public static int PointsOf(RoundData round) => ArrangeRules.GetScoreFromCardList(round.CardsInOrder);

    // ---- given

    /// <summary>The cards that a seat has played in this round.</summary>
    public List<ICard> GetCardsFromRoundData(int seat) => [.. currentRoundData.playedCards.GetValueOrDefault(seat) ?? []];
}

namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A trick: the highest trump wins, or else the highest card of the suit that was led.</summary>
public abstract class TrickRound : Round
{
    /// <summary>Who leads the first trick of a deal; by default whose turn it is to start.</summary>
    protected virtual int FirstLeader => currentPlayerIndex;

    /// <summary>The seat that is about to play.</summary>
    internal TrickPlayer Next => (TrickPlayer)players[handCount == 0 && previousRoundsData.Count == 0 ? FirstLeader : currentPlayerIndex];

    public override void OnRoundInitialized() => Log.Info("Round Initialized");

    public override void StartRound()
    {
        ParticleManager.Instance?.DisableRegularCardParticle();
        ParticleManager.Instance?.DisableTrumpCardParticle();
        currentPlayerIndex = Next.indexInPlayerPool;
        base.StartRound();
    }

    public override int GetWinnerPlayerIndex() =>
        currentRoundData.playedCards.Keys.ElementAt(TrickTableScene.GameOf(this).Rules.WinningCard([.. currentRoundData.CardsInOrder]));

    public override void onAllHandCompleted()
    {
        int winner = currentRoundData.winnerPlayerIndex = lastRoundWinnerIndex = GetWinnerPlayerIndex();
        Log.Info($"{TrickTableScene.LogNameOf(this)}_ROUND : Winner is Player {winner}");
        OnTrickWon((TrickPlayer)players[winner]);
        SaveFinishedTrick();
        ParticleManager.Instance?.InvokeWinParticle(winner, true, () => ParticleManager.Instance?.RegularCardParticle(winner, null));
        TakeAwayPlayedCards();
    }

    public override void TakeAwayPlayedCards()
    {
        ((TrickPlayer)players[currentRoundData.winnerPlayerIndex])
            .LetChooseLead([.. previousRoundsData.Append(currentRoundData).SelectMany(static trick => trick.CardsInOrder)]);
        base.TakeAwayPlayedCards();
    }

    /// <summary>Books the trick; called once, as soon as its last card lies there.</summary>
    protected virtual void OnTrickWon(TrickPlayer winner)
    {
        winner.winCount += Worth(currentRoundData);
        TrickTableScene.InterfaceOf(this)?.ShowAllBidInUI();
        var (seat, emoji) = Mood(winner.indexInPlayerPool);
        ((TrickPlayer)players[seat]).SetReaction(emoji);
    }

    /// <summary>What the trick adds to its winner's count; games that play for points count those.</summary>
    protected virtual int Worth(RoundData trick) => 1;

    /// <summary>Who may show an emoji now, and which.</summary>
    protected virtual (int Seat, string Emoji) Mood(int winner) => Moods.AfterTrick(winner, players.Count, World.Random);
}

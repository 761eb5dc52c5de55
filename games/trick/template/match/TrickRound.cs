namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A trick: the highest trump wins, or else the highest card of the suit that was led.</summary>
public abstract class TrickRound : Round
{
    /// <summary>NONE in games without a trump.</summary>
    protected virtual CardType Trump => CardType.SPADE;

    public override void OnRoundInitialized() => Log.Info("Round Initialized");

    public override void StartRound()
    {
        ParticleManager.Instance?.DisableRegularCardParticle();
        ParticleManager.Instance?.DisableTrumpCardParticle();
        base.StartRound();
    }

    public override int GetWinnerPlayerIndex() =>
        currentRoundData.playedCards.Keys.ElementAt(TrickRules.WinningCard([.. currentRoundData.CardsInOrder], Trump));

    public override void onAllHandCompleted()
    {
        int winner = currentRoundData.winnerPlayerIndex = lastRoundWinnerIndex = GetWinnerPlayerIndex();
        Log.Info($"{TrickTableScene.LogNameOf(this)}_ROUND : Winner is Player {winner}");
        OnTrickWon((TrickPlayer)players[winner]);
        ParticleManager.Instance?.InvokeWinParticle(winner, true, () => ParticleManager.Instance?.RegularCardParticle(winner, null));
        TakeAwayPlayedCards();
    }

    /// <summary>Books the trick; called once, as soon as its last card lies there.</summary>
    protected virtual void OnTrickWon(TrickPlayer winner)
    {
        winner.winCount++;
        TrickTableScene.InterfaceOf(this)?.ShowAllBidInUI();
        var (seat, emoji) = TrickRules.Mood(winner.indexInPlayerPool, World.Random);
        ((TrickPlayer)players[seat]).SetReaction(emoji);
    }
}

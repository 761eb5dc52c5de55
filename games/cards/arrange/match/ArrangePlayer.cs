namespace Zolo.Arrange;

using FENNIK_KIT;

/// <summary>A seat that plays the hands it has made, one in each round.</summary>
public abstract class ArrangePlayer : Player
{
    public required ArrangeUiManager Screen { get; init; }

    /// <summary>The slots of a hand that has been played stay empty, also when the deal goes on another day.</summary>
    public override void OnCardsSet()
    {
        int played = Screen.Values.HandSize - distributedCards.Count;
        for (int i = 0; i < distributedCards.Count; i++) ((NineCardGame.NineCard)distributedCards[i]).IndexPerHand = played + i;
    }

    public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed)
    {
        var hand = distributedCards.GetRange(0, Screen.Values.SizeOf(previousRoundsData.Count));
        if (playerType == PlayerType.AI)
        {
            cardsPlayed(hand);
            return;
        }
        if (!Screen.IsAutoDealOn)
        {
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
            AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CLIENT_TURN);
        }
        Screen.AskNextSet(() => cardsPlayed(hand), TimeToPlay);
    }

    /// <summary>How long the player's hand waits when it is played without being asked for.</summary>
    protected abstract double TimeToPlay { get; }

    /// <summary>The seat holds the cards until they have been played: a match that is left meanwhile has them still.</summary>
    public override void OnCardsPlayed(List<ICard> playedCards, Action finishCallback) => Screen.PlayCards(indexInPlayerPool, playedCards, () =>
    {
        distributedCards.RemoveRange(0, playedCards.Count);
        finishCallback();
    });
}

/// <summary>The seats of a table, the player first.</summary>
public abstract class ArrangePlayerPool : PlayerPool
{
    public required ArrangeUiManager Screen { get; init; }

    protected abstract ArrangePlayer MakePlayer();

    public override void InitAllPlayers()
    {
        for (int seat = 0; seat < Screen.Hands.Length; seat++) AddPlayer(MakePlayer(), seat == 0 ? PlayerType.CLIENT : PlayerType.AI, Screen.Hands[seat]);
    }
}

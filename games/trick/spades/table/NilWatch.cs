using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>Marks the card of a seat that bid nil while it holds the trick: the partner should cover it, the others should leave it there.</summary>
public sealed class NilWatch : Component
{
    CardVisual? marked;
    Image? sign;

    protected override void Update()
    {
        var endangered = FindEndangered();
        if (endangered == marked) return;
        if (marked is { } before) before.Glow = null;
        sign?.Destroy();
        sign = null;
        marked = endangered;
        if (endangered is null) return;
        endangered.Glow = "wrong";
        sign = endangered.Add(new Image("spades/nil")).Sized(66, 66).At(endangered.Width - 6, 10);
        sign.PopIn();
    }

    CardVisual? FindEndangered()
    {
        var deal = TrickTableScene.GameOf(this);
        var trick = deal.m_Round.currentRoundData;
        if (trick.playedCards.Count == 0) return null;
        int winner = SpadesRules.Tricks.WinningCard([.. trick.CardsInOrder]), seat = trick.playedCards.Keys.ElementAt(winner);
        if (deal.players[seat] is not SpadesPlayer { Call: 0, winCount: 0 } player) return null;
        return player.cardPool.InstantiatedCards.GetValueOrDefault(trick.playedCards[seat][0]);
    }
}

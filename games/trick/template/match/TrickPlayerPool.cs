namespace Zolo.TrickGames;

using FENNIK_KIT;

/// <summary>The seats: the player in front, then to the right and round the table.</summary>
public abstract class TrickPlayerPool<TPlayer> : PlayerPool where TPlayer : TrickPlayer, new()
{
    /// <summary>The hands on the table, in seat order.</summary>
    public required CardPool[] cardPools { get; init; }

    /// <summary>At a table that is only watched the computer plays the first seat too.</summary>
    public bool isTvMatch { get; init; }

    public override void InitAllPlayers()
    {
        for (int seat = 0; seat < cardPools.Length; seat++)
            AddPlayer(new TPlayer(), seat == 0 && !isTvMatch ? PlayerType.CLIENT : PlayerType.AI, cardPools[seat]);
    }
}

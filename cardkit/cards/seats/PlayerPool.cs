namespace FENNIK_KIT;

using Zolo.Engine;

/// <summary>The seats of a table. A game derives it and calls <see cref="AddPlayer"/> once for each, seat 0 first.</summary>
public abstract class PlayerPool : Component
{
    public List<Player> players = [];

    /// <summary>Called once, before the match begins.</summary>
    public abstract void InitAllPlayers();

    public void AddPlayer(Type playerClassType, PlayerType playerType, CardPool cardPool) =>
        AddPlayer((Player)Activator.CreateInstance(playerClassType)!, playerType, cardPool);

    public T AddPlayer<T>(T player, PlayerType playerType, CardPool cardPool) where T : Player
    {
        player.indexInPlayerPool = players.Count;
        player.playerType = playerType;
        player.cardPool = cardPool;
        players.Add(player);
        Node.Add(new Node("Player " + player.indexInPlayerPool)).Attach(player);
        return player;
    }

    public List<Player> GetPlayers() => players;
}

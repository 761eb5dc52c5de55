namespace BoxLine;

/// <summary>Whose turn it is, and what everybody has.</summary>
public sealed class BLPlayerManager
{
    public BLPlayerType CurrentTurn { get; private set; }

    /// <summary>Who drew the last line; nobody before the first.</summary>
    public BLPlayerType LastTurn { get; private set; } = BLPlayerType.None;

    public int PlayerScore { get; private set; }
    public int EnemyScore { get; private set; }

    public bool isPlayerTurn => CurrentTurn == BLPlayerType.Player;
    public bool isEnemyTurn => CurrentTurn == BLPlayerType.Enemy;

    public BLPlayerType Leader => PlayerScore > EnemyScore ? BLPlayerType.Player : EnemyScore > PlayerScore ? BLPlayerType.Enemy : BLPlayerType.None;

    public void RandomizePlayerTurn(Random random) => CurrentTurn = random.Next(6) > 2 ? BLPlayerType.Enemy : BLPlayerType.Player;

    /// <summary>Who closes a box draws again.</summary>
    public void ChangeTurn(bool isAllBooked)
    {
        LastTurn = CurrentTurn;
        if (!isAllBooked) CurrentTurn = isPlayerTurn ? BLPlayerType.Enemy : BLPlayerType.Player;
    }

    public void UpdateScore()
    {
        if (isPlayerTurn) PlayerScore++;
        else EnemyScore++;
    }
}

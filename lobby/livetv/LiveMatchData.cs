namespace ZOLOTV;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public enum NumberOfPlayers { TWO = 2, THREE = 3, FOUR = 4, FIVE = 5, RANDOM_BETWEEN_TWO_INT = 6 }

/// <summary>A game that can be watched, and between which limits its matches are made up.</summary>
public sealed class LiveMatchData
{
    public string name { get; init; } = "";
    /// <summary>The table that is watched.</summary>
    public Game? TVGameAsset { get; init; }
    /// <summary>The game itself, for those who would rather play.</summary>
    public Game? OriginalGameAsset { get; init; }
    public NumberOfPlayers noOfPlayers { get; init; } = NumberOfPlayers.FOUR;
    public int minNumOfPlayers { get; init; } = 2;
    public int maxNumOfPlayers { get; init; } = 5;
    /// <summary>Two teams with a score each.</summary>
    public bool isPlayedInTeam { get; init; }
    public int minScoreLimit { get; init; }
    public int maxScoreLimit { get; init; }
    /// <summary>Scores have a second part after the point: the bags.</summary>
    public bool scoreHasFractionalPart { get; init; }
    public int minBagScoreLimit { get; init; }
    public int maxBagScoreLimit { get; init; }
    public int maxGameCount { get; init; } = 1;
    public Orientation sceneOrientation { get; init; }

    public int GetTotalPlayersNumber() =>
        noOfPlayers == NumberOfPlayers.RANDOM_BETWEEN_TWO_INT ? World.Current.Random.Next(minNumOfPlayers, maxNumOfPlayers + 1) : (int)noOfPlayers;
    public int GetRandomGameCount() => World.Current.Random.Next(1, maxGameCount + 1);
}

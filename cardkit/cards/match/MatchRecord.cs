namespace FENNIK_KIT;

/// <summary>The record that most games derive theirs from: everything a match needs is there, and empty.</summary>
public abstract class MatchRecord : IGameData
{
    public Dictionary<int, List<ICard>> NonPlayedCards { get; set; } = [];
    public List<RoundData> PreviousRoundData { get; set; } = [];
    public RoundData CurrentRoundData { get; set; } = new();
    public List<GameData> AllGameData { get; set; } = [];
    public Dictionary<int, int> AllPlayerCallsInLastGame { get; set; } = [];
    public Dictionary<int, int> AllPlayerAvatarIndices { get; set; } = [];
    public Dictionary<int, string> AllPlayerAvatarNames { get; set; } = [];
}

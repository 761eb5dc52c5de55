namespace CARROM;

using Zolo.Engine;

/// <summary>The ways into a game and out of it, by name.</summary>
public sealed class FrontUIManager(CarromScene game) : Component
{
    public static FrontUIManager? instance => World.Published<FrontUIManager>();

    protected override void Awake() => Publish();

    public void StartGame(CarromGameType carromGameType) => game.Answer(carromGameType == CarromGameType.VS_AI ? 0 : 1);

    /// <summary>Plays the same way again.</summary>
    public void OnRestartGame() => game.Restart();
}

namespace Zolo.CardKit.Tests;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>The saved match and the hub: leaving keeps it, restarting throws it away.</summary>
public sealed class RestartTests : IDisposable
{
    readonly ZoloKit.GameManagementSystem.Game game = new() { Id = "1", GameScenes = [new SceneReference("highcard_game_scene", () => new HighCardScene(1))] };
    readonly GameTable table;
    readonly World world;

    public RestartTests()
    {
        table = new GameTable(game);
        world = table.World;
        world.Play(58);
    }

    public void Dispose() => table.Dispose();

    static ZoloKit.GameManagementSystem.GameManager Hub => ZoloKit.GameManagementSystem.GameManager.Instance!;
    HighCardScene Table => (HighCardScene)world.Scenes.Single(scene => scene is HighCardScene);

    [Fact]
    public void A_restarted_match_is_fresh_at_whatever_moment_it_is_asked_for()
    {
        for (int moment = 0; moment < 12; moment++)
        {
            world.Play(moment * 0.9);
            Hub.RestartCurrentGameLevel();
            world.Play(1.5);   // the old seats may have been about to play
            Assert.Empty(Table.Match.mGameData.PreviousRoundData);
            Assert.Empty(Table.Match.mGameData.CurrentRoundData.playedCards);
            Assert.All(Table.Seats.players, player => Assert.Equal(5, player.distributedCards.Count));
            world.Play(30);
        }
    }

    [Fact]
    public void A_match_that_was_left_goes_on()
    {
        int tricks = Table.Deal.previousRoundData.Count;
        Assert.InRange(tricks, 1, 5);
        Hub.CloseGame();
        world.Play(2);
        Hub.OpenGame(game);
        world.Play(1);
        Assert.Equal(tricks, Table.Deal.previousRoundData.Count);
        Assert.NotNull(FENNIK_KIT.GameManager.instance);
    }
}

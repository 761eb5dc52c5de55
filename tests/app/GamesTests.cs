namespace Zolo.Tests;

using Zolo.App;
using Zolo.Engine;

public class GamesTests
{
    /// <summary>A copied game that keeps a name of its model would open the other's saved match, or lose it.</summary>
    [Fact]
    public void No_two_games_share_a_name_a_scene_or_a_saved_match()
    {
        using var folder = new TestFolder();
        Composition.Compose(new World(), opensLobby: false);
        var scenes = Games.All.SelectMany(static game => game.GameScenes).ToList();
        Assert.Empty(Twice(Games.All.Select(static game => "number " + game.Id)));
        Assert.Empty(Twice(Games.All.Select(static game => "unique name " + game.UniqueName)));
        Assert.Empty(Twice(Games.All.Select(static game => "file of " + game.SaveFileName)));
        Assert.Empty(Twice(scenes.Select(static scene => scene.ScenePath)));
        Assert.Empty(Twice(scenes.Select(static scene => MatchOf(scene.Make())).OfType<string>()));
    }

    static IEnumerable<string> Twice(IEnumerable<string> names) =>
        names.GroupBy(static name => name).Where(static same => same.Count() > 1).Select(static same => same.Key);

    /// <summary>Where a game of cards saves its match; null for one that keeps none.</summary>
    static string? MatchOf(Scene scene)
    {
        var world = new World();
        world.Open(scene);
        world.Step(World.FrameTime);
        return world.FindOne<FENNIK_KIT.GameController>() is { shouldSaveGameData: true } match ? Path.GetFileName(match.SessionDataLocation) : null;
    }
}

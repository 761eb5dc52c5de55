namespace Zolo.Tests;

using SkiaSharp;
using Zolo.App;
using Zolo.Engine;
using Zolo.StageTool;
using ZoloKit.GameManagementSystem;

/// <summary>Whatever else its own tests say: each scene of the program opens, draws itself and plays without an error.</summary>
public sealed class EverySceneTests
{
    public static TheoryData<string> All => [.. Scenes.Names];

    [Theory, MemberData(nameof(All))]
    public void Opens_and_plays(string name)
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("zolo-scenes-").FullName;
        var errors = new List<string>();
        void Hear(LogLevel level, string text) { if (level == LogLevel.Error) errors.Add(text); }
        Log.Written += Hear;
        try
        {
            var world = new World(seed: 5);
            Composition.Compose(world, opensLobby: false);
            var scene = Scenes.Find(name)();
            GameManager.Instance!.Adopt(scene);   // its game counts as open
            world.Open(scene);
            using var surface = SKSurface.Create(new SKImageInfo(360, 640));
            world.Screen.Resize(360, 640);
            world.Play(10);
            new Painter().Draw(world, surface.Canvas);
        }
        finally
        {
            SafeFile.Finish();   // a save still under way would miss its folder
            Log.Written -= Hear;
            Directory.Delete(DataFolder.Path, recursive: true);
        }
        Assert.True(errors.Count == 0, string.Join("\n", errors.Take(3)));
    }
}

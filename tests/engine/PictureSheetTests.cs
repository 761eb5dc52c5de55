namespace Zolo.Tests;

using SkiaSharp;
using Zolo.Engine;

public sealed class PictureSheetTests : IDisposable
{
    readonly string art = Path.Combine(AppContext.BaseDirectory, "art", "sheet"), files = Directory.CreateTempSubdirectory("zolo-").FullName;
    readonly Picture picture = Pictures.Get("sheet/dot");

    public PictureSheetTests()
    {
        DataFolder.Path = files;
        Directory.CreateDirectory(art);
        File.WriteAllText(Path.Combine(art, "dot.svg"),
            """<svg xmlns="http://www.w3.org/2000/svg" width="20" height="10"><rect width="20" height="10" fill="#f00"/></svg>""");
        Pictures.Aside = true;
    }

    public void Dispose()
    {
        Pictures.Aside = false;
        Directory.Delete(files, recursive: true);
        Directory.Delete(art, recursive: true);
    }

    /// <summary>Whether the picture is there again after it was let go and another scene has read the file.</summary>
    bool ComesBack(string scene, Action<byte[]>? damage = null)
    {
        byte[] content = File.ReadAllBytes(Path.Combine(files, "pictures", "first.sheet"));
        damage?.Invoke(content);
        File.WriteAllBytes(Path.Combine(files, "pictures", scene + ".sheet"), content);
        picture.Forget(since: long.MaxValue, opened: long.MaxValue);
        PictureSheet.Read(scene);
        return picture.Find(40, 20) is not null;
    }

    [Fact]
    public async Task Pictures_come_back_from_the_disk_unless_it_lies()
    {
        using var drawn = picture.Render(40, 20);
        await PictureSheet.Write("first", sinceFrame: -1);

        Assert.True(ComesBack("same"));
        using (var pixels = picture.Find(40, 20)!.PeekPixels()) Assert.Equal(SkiaSharp.SKColors.Red, pixels.GetPixelColor(39, 19));
        Assert.False(ComesBack("damaged", static content => content[^3] ^= 1));
        Assert.False(ComesBack("cut short", static content => Array.Clear(content, 0, 8)));
        File.AppendAllText(Path.Combine(art, "dot.svg"), " ");
        Assert.False(ComesBack("newer art"));
    }

    sealed class Dot : Node
    {
        protected override void Draw(Painter painter) => painter.Picture(Pictures.Get("sheet/dot"), new SKRect(0, 0, 40, 20));
    }

    sealed class NextScene : Scene
    {
        protected override void Build(Stage stage) { }
    }

    /// <summary>Between two scenes the curtain stands still, and nothing is drawn.</summary>
    [Fact]
    public void A_scene_does_not_keep_what_the_one_before_it_has_shown()
    {
        var world = new World(inline: false);
        world.Screen.Resize(720, 1280);
        using var drawn = picture.Render(40, 20);
        var first = world.Open(new TestScene(static stage => stage.Add(new Dot())));
        using var canvas = new SKNoDrawCanvas(720, 1280);
        world.Step(0.1, () => new Painter().Draw(world, canvas));
        world.Close(first);

        var opening = world.OpenAsync(static () => new NextScene());
        while (!opening.IsDone) world.Step(0.1);
        Assert.Empty(picture.ShownSince(opening.Scene!.OpenedAt!.Value));
    }
}

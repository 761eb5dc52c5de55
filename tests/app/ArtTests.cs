namespace Zolo.Tests;

using Zolo.App;
using Zolo.Engine;

public sealed class ArtTests
{
    /// <summary>A name that fits nothing draws nothing ahead: its pictures would appear one after another.</summary>
    [Fact]
    public void Whatever_a_scene_wants_ready_is_there()
    {
        using var folder = new TestFolder();
        Composition.Compose(new World(), opensLobby: false);
        var missing = from reference in Composition.Scenes
                      let scene = reference.Make()
                      from text in scene.Art
                      where !Pictures.Named(text).Any() || Pictures.Named(text).Any(static picture => !Pictures.Exists(picture.Name))
                      select $"{scene.Name}: {text}";
        Assert.Empty(missing);
    }
}

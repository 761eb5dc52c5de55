using Zolo.App;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.UI;

namespace Zolo.Tests;

public sealed class ReleaseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zolo-app-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("""{"Template":"ZOLO_LITE","AboutURL":"https://about"}""", true, true)]
    [InlineData("""{"Template":"ZOLO_OLD"}""", false, false)]
    [InlineData("""{"Template":"ZOLO_OTHER"}""", false, false)]
    [InlineData("""{"HouseBanners":"perhaps"}""", false, false)]
    [InlineData("{", false, false)]
    [InlineData(null, false, false)]
    public void One_file_decides_and_a_broken_one_never_stops_the_start(string? content, bool skipsMenus, bool hasAbout)
    {
        DataFolder.Path = folder;
        string file = Path.Combine(folder, "release.json");
        if (content is not null) File.WriteAllText(file, content);
        var world = new World();
        Composition.Compose(world, release: Release.Read(file));
        world.Play(3);
        Assert.True(Composition.IsInLobby());
        Assert.Equal(skipsMenus, SystemAnalyticsHandler.OneClickGamePlayMode);
        SettingsPopup.Instance!.Show(SettingsGroupID.MAINLOBBY);
        Assert.Equal(hasAbout, SettingsPopup.Instance.AboutButton.Active);
    }
}

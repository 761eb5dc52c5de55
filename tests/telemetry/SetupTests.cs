namespace Zolo.Telemetry.Tests;

using System.Globalization;
using ZQ;
using Zolo.Engine;

public sealed class SetupTests : IDisposable
{
    readonly TestFolder folder = new();

    public void Dispose()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        ConfigFile.instance = null;
        DiskCacheHandler.instance = null;
        Device.Location = new Place { isEnabledByUser = false };
        folder.Dispose();
    }

    static string Problem(Action act) => Assert.ThrowsAny<Exception>(act).Message;

    [Fact]
    public void The_configuration_says_what_it_lacks()
    {
        var shipped = ConfigFile.Resource;
        ConfigFile.instance = null;
        ZQLogger.Init(ZQLogger.Level.Fatal);
        ConfigFile.Resource = static () => null;
        Assert.Equal("At ConfigFile Unable to locate config file as test asset", Problem(() => ConfigFile.getInstance()));
        ConfigFile.Resource = static () => "[1]";
        Assert.Equal("Unable to configure ZQSDK. Error while reading config file.", Problem(() => ConfigFile.getInstance()));
        ConfigFile.Resource = static () => """{"VEVEV":{},"ZQ_Stats":{}}""";
        var config = ConfigFile.getInstance();
        Assert.Equal("KeyA not found", Problem(() => config.Value("A", "b")));
        Assert.Equal("Key b not found", Problem(() => config.Value("VEVEV", "b")));
        Assert.Equal("Key A is not found", Problem(() => config.Value("A", "b", "")));
        Assert.Equal("", config.Value("ZQ_Stats", "place", ""));
        Assert.Equal("", config.Value("ZQ_Stats", "place"));
        Assert.Equal("Exception at VEVEVDelegate Init", Problem(() => VEVEV.Init()));
        ConfigFile.Resource = shipped;
        ConfigFile.instance = null;
        VEVEV.Init();
        VEVEV.Init();
        Assert.Equal("1.0.0", VEVEV.GetAppVersion());
        Assert.NotNull(VEVEV.Instance);
    }

    [Fact]
    public void The_cache_lasts_to_the_next_run()
    {
        var cache = DiskCacheHandler.getInstance();
        Assert.Equal("Key:a not found", Problem(() => cache.Value("a", "b")));
        Assert.Equal("Key:a is not found", Problem(() => cache.Value("a", "b", "")));
        cache.UpdateData("a", "b", "c");
        cache.UpdateData("a", "d", "e");
        cache.deleteSectionEntry("a", "d");
        DiskCacheHandler.instance = null;
        Assert.Equal("c", DiskCacheHandler.getInstance().Value("a", "b"));
        Assert.Equal("Key:d not found", Problem(() => DiskCacheHandler.getInstance().Value("a", "d")));
        File.WriteAllText(folder.Path + "/VEVEVCache.txt", "{");
        DiskCacheHandler.instance = null;
        Assert.Equal("Unable to configure ZQSDK. Error while reading cache file.", Problem(() => DiskCacheHandler.getInstance()));
    }

    sealed class Place : ILocationService
    {
        public bool isEnabledByUser { get; init; } = true;
        public LocationServiceStatus status { get; set; } = LocationServiceStatus.Initializing;
        public (float Latitude, float Longitude) lastData => (18.5204303f, -0.25f);
        public void Start() { }
        public void Stop() => status = LocationServiceStatus.Stopped;
    }

    [Fact]
    public void The_place_is_read_once_it_is_known()
    {
        // A host program may run in German, where a comma stands before the decimals.
        CultureInfo.CurrentCulture = new("") { NumberFormat = { NumberDecimalSeparator = "," } };
        var world = new World();
        var place = new Place();
        Device.Location = place;
        VEVEV.Init();
        world.Step(5);
        Assert.Null(LocationFinder.getLatitude());
        place.status = LocationServiceStatus.Running;
        world.Step(1);
        Assert.Equal(("18.52043", "-0.25", LocationServiceStatus.Stopped), (LocationFinder.getLatitude(), LocationFinder.getLongitude(), place.status));
        Device.Location = new Place();
        world.Persistent.Root.Run(LocationFinder.Start());
        world.Step(21);
        Assert.Equal("", LocationFinder.getLatitude());
    }

    sealed class Started : ILaunchLink
    {
        public LaunchLink? Data { get; set; }
        public void Clear() => Data = null;
    }

    [Fact]
    public void The_starting_link_is_handled_once()
    {
        var link = new Started { Data = new("/gift", "a=1&b=2&c&a=3=4") };
        Device.Link = link;
        List<string> heard = [];
        URIHandler.getInstance()
            .registerPathPrefixAndCallback("/gift", parameters => heard.AddRange(parameters.Select(static one => $"{one.Key}:{one.Value}")));
        URIHandler.getInstance().checkAndParseURI();
        URIHandler.getInstance().checkAndParseURI();
        Assert.Equal(["a:3=4", "b:2"], heard);
        link.Data = new("/gifts", "a=1");
        URIHandler.getInstance().checkAndParseURI();
        Assert.Equal(2, heard.Count);
    }
}

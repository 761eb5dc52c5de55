namespace Zolo.Tests;

using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

public class AdvertisementTests
{
    /// <summary>A service whose answers the test gives.</summary>
    sealed class FakeService : IAdService
    {
        public sealed class Ad(string kind) : IBannerView
        {
            public Action<AdNotice, AdDetails>? Noticed { get; set; }
            public bool IsLoaded { get; set; }
            public int Loads, Shows;
            public bool? OnTop;
            public bool Gone;
            public string Kind => kind;
            public void Load() => Loads++;
            public void Show() { Shows++; if (kind != "banner") IsLoaded = false; }
            public void Destroy() => Gone = true;
            public void SetPosition(bool onTop) => OnTop = onTop;
            public void Tell(AdNotice notice)
            {
                if (notice == AdNotice.Loaded) IsLoaded = true;
                Noticed?.Invoke(notice, new AdDetails());
            }
        }

        public readonly List<Ad> All = [];
        public Ad Last(string kind) => All.Last(ad => ad.Kind == kind);
        public int Count(string kind) => All.Count(ad => ad.Kind == kind);
        Ad Make(string kind) { All.Add(new Ad(kind)); return All[^1]; }

        public void Initialise(Action done) => done();
        public IBannerView CreateBanner(string unitId, bool onTop, bool wide) => Make("banner");
        public IAd CreateInterstitial(string unitId) => Make("interstitial");
        public IAd CreateRewarded(string unitId) => Make("rewarded");
    }

    readonly FakeService service = new();
    readonly DummyHub hub;
    readonly AdManager ads;
    readonly List<string> heard = [];

    public AdvertisementTests()
    {
        hub = new DummyHub(new HubSettings { ZoloOld = null!, Advertising = service });
        hub.Settle();
        ads = AdManager.Instance!;
    }

    void Frame() => hub.World.Step(0.02);

    void Film(params AdNotice[] notices)
    {
        if (!ads.LoadRewardedAd()) service.Last("rewarded").Tell(AdNotice.Loaded);
        heard.Clear();
        ads.ShowRewardedAd(() => heard.Add("reward"), () => heard.Add("cancel"));
        foreach (var notice in notices) service.Last("rewarded").Tell(notice);
        Assert.Empty(heard);   // not on the service's thread
        Frame();
    }

    [Fact]
    public void A_film_runs_exactly_one_of_its_actions_and_the_next_one_loads()
    {
        ads.ShowRewardedAd(() => heard.Add("reward"), () => heard.Add("cancel"));   // none is ready
        Frame();
        Assert.Empty(heard);

        foreach (var (notices, outcome) in new (AdNotice[], string)[]
        {
            ([AdNotice.Opening, AdNotice.EarnedReward, AdNotice.Closed], "reward"),
            ([AdNotice.Opening, AdNotice.Closed], "cancel"),
            ([AdNotice.FailedToShow], "cancel"),
            ([AdNotice.Closed, AdNotice.Closed], "cancel"),
        })
        {
            int films = service.Count("rewarded");
            Film(notices);
            Assert.Equal([outcome], heard);
            Assert.True(service.Count("rewarded") > films && service.Last("rewarded").Loads == 1);
        }
    }

    [Fact]
    public void One_request_is_tried_four_times_before_it_is_given_up()
    {
        int failures = 0;
        ads.OnInterstitialAdFailedToLoad += (_, _) => failures++;
        ads.LoadInterstitialAd();
        int before = service.Count("interstitial");
        for (int i = 0; i < 6; i++)
        {
            var ad = service.Last("interstitial");
            if (ad.Loads > 0) ad.Tell(AdNotice.FailedToLoad);
            ad.Loads = 0;
            Frame();
        }
        Assert.Equal((3, 1), (service.Count("interstitial") - before, failures));
    }

    [Fact]
    public void Polite_interstitials_keep_their_distance()
    {
        ads.ResetInteristitial();
        service.Last("interstitial").Tell(AdNotice.Loaded);
        hub.World.Play(119);
        ads.ShowInterstitialAdIfAllowed();
        Assert.Equal(0, service.Last("interstitial").Shows);
        hub.World.Play(2);
        ads.ShowInterstitialAdIfAllowed();
        var shown = service.Last("interstitial");
        Assert.Equal(1, shown.Shows);
        shown.Tell(AdNotice.Closed);
        Frame();
        service.Last("interstitial").Tell(AdNotice.Loaded);
        hub.World.Play(60);
        ads.ShowInterstitialAdIfAllowed();
        Assert.Equal(0, service.Last("interstitial").Shows);
        ads.ShowInterstitialAdForced();
        Assert.Equal(1, service.Last("interstitial").Shows);
    }

    [Fact]
    public void A_banner_that_is_shown_keeps_its_place_until_it_is_hidden()
    {
        ads.LoadAndShowBannerAd(false, Orientation.Portrait);
        var bottom = service.Last("banner");
        bottom.Tell(AdNotice.Loaded);
        Frame();
        Assert.Equal((1, true), (bottom.Shows, ads.IsBannerLoaded));
        ads.LoadAndShowBannerAd(true, Orientation.Portrait);
        Assert.False(bottom.OnTop);
        ads.HideBannerAd();
        Assert.True(bottom.Gone);
        ads.LoadAndShowBannerAd(true, Orientation.Portrait);
        Assert.True(service.Last("banner").OnTop);
    }

    [Fact]
    public void A_game_gets_an_interstitial_at_every_so_many_ends_once_one_is_ready()
    {
        var game = new Game { DisplayName = "Often", InteristitialState = Game.InteristitialFireState.GAME_END,
            InteristitialCounter = 3, GameScenes = hub.Plain.GameScenes };
        hub.Manager.CurrentGame = game;
        SystemAnalyticsHandler.OnLeadComplete();
        SystemAnalyticsHandler.OnLeadComplete();
        SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, -1);   // due, but none is ready
        Assert.Equal(3, SystemAnalyticsHandler.InteristitialAdCounter);
        var ad = service.Last("interstitial");
        ad.Tell(AdNotice.Loaded);
        SystemAnalyticsHandler.OnLeadComplete();
        Assert.Equal((1, 0), (ad.Shows, SystemAnalyticsHandler.InteristitialAdCounter));

        hub.Manager.CurrentGame = hub.Plain;   // wants none
        for (int i = 0; i < 9; i++) SystemAnalyticsHandler.OnLeadComplete();
        Assert.Equal(0, SystemAnalyticsHandler.InteristitialAdCounter);
    }
}

public class HouseAdvertiserTests
{
    readonly DummyHub hub = new();
    string heard = "";

    void Show()
    {
        hub.Settle();
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        Assert.True(AdManager.Instance!.LoadRewardedAd());
        AdManager.Instance.ShowRewardedAd(() => heard += "reward", () => heard += "cancel");
        Assert.True(hub.World.Scenes.Single(scene => scene.Name == "plain_game_scene").Suspended);
    }

    [Fact]
    public void Its_film_earns_the_reward_after_five_seconds()
    {
        Show();
        hub.World.Play(4.5);
        Assert.Equal("", heard);
        hub.World.Play(1);
        Assert.Equal("reward", heard);
        Assert.DoesNotContain(hub.World.Scenes, scene => scene.Suspended);
        Assert.True(AdManager.Instance!.LoadRewardedAd());   // the next one is ready
    }

    [Fact]
    public void The_back_key_closes_the_film_and_asks_nothing()
    {
        Show();
        hub.World.Play(1);
        hub.World.Input.Press(Key.Escape);
        hub.World.Play(1);
        Assert.Equal("cancel", heard);
        Assert.False(ConfirmationPanel.instance!.IsOpen);
        Assert.DoesNotContain(hub.World.Scenes, scene => scene.Suspended);
    }

    [Fact]
    public void Its_banner_stands_only_where_games_leave_room()
    {
        var house = new DummyHub(new HubSettings { ZoloOld = null!, Advertising = new HouseAdvertiser { ShowsBanners = true } });
        house.Settle();
        house.World.Screen.Orientation = Orientation.Any;
        SystemAnalyticsHandler.JustifyBannerAd(new Game { BannerAdPos = Game.BannerAdPosition.BOTTOM, GameSceneOrientation = Orientation.Any });
        foreach (var (width, height, shown) in new[] { (720, 1280, 1f), (1280, 720, 0f), (720, 1280, 1f) })
        {
            house.World.Screen.Resize(width, height);
            house.World.Play(0.1);
            Assert.Equal(shown, house.World.Persistent.Root.GetAllBelow<Label>()
                .Single(static label => label.Text.StartsWith("Have you tried")).Parent!.Opacity);
        }
    }
}

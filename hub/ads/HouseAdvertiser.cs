namespace ZoloKit.AdsSystem;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>
/// Advertises the hub's own games, so that rewards can be earned where there is no advertising service. Its film is a
/// card that stays for five seconds; closing it earlier earns nothing. Banner and interstitial are off unless switched on.
/// </summary>
public sealed class HouseAdvertiser : IAdService
{
    public const double FilmSeconds = 5;

    public bool ShowsBanners { get; init; }
    public bool ShowsInterstitials { get; init; }

    public void Initialise(Action done) => World.Current.Post(done);
    public IBannerView CreateBanner(string unitId, bool onTop, bool wide) => new HouseBanner(ShowsBanners, onTop, wide);
    public IAd CreateInterstitial(string unitId) => new HouseFilm(ShowsInterstitials, rewards: false);
    public IAd CreateRewarded(string unitId) => new HouseFilm(loads: true, rewards: true);

    /// <summary>A game to speak of: any but the one that is open.</summary>
    internal static Game? Pick()
    {
        var manager = GameManager.Instance;
        var others = manager?.AllGames?.Where(game => game != manager.CurrentGame && game.GameType != Game.Type.LIVE).ToArray() ?? [];
        return others.Length == 0 ? null : others[World.Own<Chance>().Random.Next(others.Length)];
    }

    /// <summary>Advertisements must not change the course of a game, so they have chance of their own.</summary>
    sealed class Chance
    {
        public readonly Random Random = new(World.Current.Seed);
    }

    abstract class HouseAd(bool loads) : IAd
    {
        public Action<AdNotice, AdDetails>? Noticed { get; set; }
        public bool IsLoaded { get; protected set; }

        /// <summary>Answers on a later frame, as a real service does.</summary>
        public void Load() => World.Current.Post(() =>
        {
            IsLoaded = loads;
            Tell(loads ? AdNotice.Loaded : AdNotice.FailedToLoad);
        });

        protected void Tell(AdNotice notice) => Noticed?.Invoke(notice, new AdDetails());
        public abstract void Show();
        public abstract void Destroy();
    }

    sealed class HouseFilm(bool loads, bool rewards) : HouseAd(loads)
    {
        public override void Show()
        {
            IsLoaded = false;
            Tell(AdNotice.Opening);
            World.Current.Persistent.Root.Add(new AdCard(Pick(), rewards, earned =>
            {
                if (earned && rewards) Tell(AdNotice.EarnedReward);
                Tell(AdNotice.Closed);
            }));
        }

        public override void Destroy() { }
    }

    sealed class HouseBanner(bool loads, bool onTop, bool wide) : HouseAd(loads), IBannerView
    {
        Node? banner;
        bool onTop = onTop;

        public override void Show()
        {
            banner?.Destroy();
            banner = World.Current.Persistent.Root.Add(new Plate()).Sized(wide ? 664 : 400, wide ? 64 : 40);
            banner.Add(new Label($"Have you tried {Pick()?.DisplayName ?? "Zolo"}?", 20, 700)).At(banner.Size / 2);
            banner.ToBack();   // under every dialog
            banner.Attach(new Upright());
            SetPosition(onTop);
        }

        public void SetPosition(bool onTop)
        {
            this.onTop = onTop;
            if (banner is null) return;
            banner.Anchor = new(0.5f, onTop ? 0 : 1);
            banner.Position = new(0, onTop ? banner.Height / 2 + 4 : -banner.Height / 2 - 4);
        }

        public override void Destroy()
        {
            banner?.Destroy();
            banner = null;
        }
    }

    /// <summary>Games have room for a banner on an upright screen; on a wide one their tables reach from edge to edge.</summary>
    sealed class Upright : Component
    {
        protected override void LateUpdate() => Node.Opacity = World.Persistent.Root.Width < World.Persistent.Root.Height ? 1 : 0;
    }
}

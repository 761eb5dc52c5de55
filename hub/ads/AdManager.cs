namespace ZoloKit.AdsSystem;

using System.Collections.Concurrent;
using Zolo.Engine;

/// <summary>
/// Loads and shows advertisements. For a reward: <c>if (ads.LoadRewardedAd()) ads.ShowRewardedAd(grant, cancelled);</c>
/// else tell the player that there is none. The service answers on its own threads; what follows runs on the main one.
/// </summary>
public sealed class AdManager(IAdService service) : Component
{
    const int triesMax = 3;

    readonly ConcurrentQueue<Action> allEventActions = new();
    IBannerView? bannerAd;
    IAd? interstitialAd, rewardedAd;
    int bannerTries, interstitialTries, rewardedTries;
    TimedStep? delayedShow;
    double timer;
    bool safeToShowInterstitialAd;

    public static AdManager? Instance => World.Published<AdManager>();

    /// <summary>Seconds between two interstitials that ask politely.</summary>
    public int m_MinimumTimeBetweenIAds { get; init; } = 120;

    /// <summary>Marks a build that shows test advertisements; hidden at the start.</summary>
    public Node? m_TestAD { get; init; }

    public bool LastBannerAdPosOnTop { get; private set; }
    public Orientation LastSceneOrientation { get; private set; }
    public bool IsBannerLoaded { get; private set; }
    /// <summary>The reward of the current film has been earned.</summary>
    public bool UserGetsReward { get; private set; }
    public Action? OnRewardAdComplete { get; private set; }
    public Action? OnRewardAdCanceled { get; private set; }

    // The service's notices, raised on the thread on which they come.
    public event EventHandler<AdDetails>? OnBannerAdLoaded, OnBannerAdFailedToLoad, OnBannerAdOpening, OnBannerAdClosed, OnBannerAdLeavingApplication;
    public event EventHandler<AdDetails>? OnInterstitialAdLoaded, OnInterstitialAdFailedToLoad,
        OnInterstitialAdOpening, OnInterstitialAdClosed, OnInterstitialAdLeavingApplication;
    public event EventHandler<AdDetails>? OnRewardedAdLoaded, OnRewardedAdFailedToLoad,
        OnRewardedAdFailedToShow, OnRewardedAdOpening, OnRewardedAdClosed, OnRewardedAdUserEarnedReward;

    static string Unit(string debug, string release) => Build.IsDevelopment ? debug : release;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        service.Initialise(static () => Log.Info("The advertising service is ready."));
        ReCreateBannerAdView(onTop: false, Orientation.Portrait);
        LoadInterstitialAd();
        LoadRewardedAd();
        if (m_TestAD is not null) m_TestAD.Active = false;
    }

    protected override void Update()
    {
        if (!safeToShowInterstitialAd && (timer += World.Delta) >= m_MinimumTimeBetweenIAds)
        {
            safeToShowInterstitialAd = true;
            timer = 0;
        }
        while (allEventActions.TryDequeue(out var action)) action();
    }

    protected override void OnDestroy()
    {
        HideBannerAd();
        if (interstitialAd is not null) interstitialAd.Noticed = null;
        if (rewardedAd is not null) rewardedAd.Noticed = null;
    }

    // ---- banner

    public void LoadAndShowBannerAd(bool isOnTop, Orientation orientation)
    {
        if (IsBannerLoaded) return;   // one that is shown keeps its place
        LastBannerAdPosOnTop = isOnTop;
        LastSceneOrientation = orientation;
        if (bannerAd is null) ReCreateBannerAdView(isOnTop, orientation);
        bannerAd!.Load();
        bannerAd.SetPosition(isOnTop);
    }

    public void HideBannerAd()
    {
        DestroyBanner();
        IsBannerLoaded = false;
    }

    void DestroyBanner()
    {
        if (bannerAd is null) return;
        bannerAd.Noticed = null;
        bannerAd.Destroy();
        bannerAd = null;
    }

    public void ReCreateBannerAdView(bool onTop, Orientation orientation)
    {
        DestroyBanner();
        bannerAd = service.CreateBanner(Unit(Constants.DEBUG_BANNER_AD_ID, Constants.BANNER_AD_ID), onTop, wide: orientation == Orientation.Portrait);
        bannerAd.Noticed = OnBannerNotice;
    }

    void RequestBannerAgain() => LoadAndShowBannerAd(LastBannerAdPosOnTop, LastSceneOrientation);

    void OnBannerNotice(AdNotice notice, AdDetails details)
    {
        if (notice != AdNotice.Loaded) Log.Info($"BannerAd{notice} event received");
        switch (notice)
        {
            case AdNotice.Loaded:
                allEventActions.Enqueue(() =>
                {
                    Log.Info("BannerAdLoaded event received");
                    if (bannerAd is null) return;
                    IsBannerLoaded = true;
                    bannerTries = 0;
                    bannerAd.Show();
                });
                OnBannerAdLoaded?.Invoke(this, details);
                break;
            case AdNotice.FailedToLoad:
                IsBannerLoaded = false;
                if (GivesUp(ref bannerTries, "banner", RequestBannerAgain)) OnBannerAdFailedToLoad?.Invoke(this, details);
                break;
            case AdNotice.Opening: OnBannerAdOpening?.Invoke(this, details); break;
            case AdNotice.LeavingApplication: OnBannerAdLeavingApplication?.Invoke(this, details); break;
            case AdNotice.Closed:
                IsBannerLoaded = false;
                allEventActions.Enqueue(RequestBannerAgain);
                OnBannerAdClosed?.Invoke(this, details);
                break;
        }
    }

    /// <summary>One request is tried four times in all.</summary>
    bool GivesUp(ref int tries, string kind, Action retry)
    {
        if (tries < triesMax)
        {
            tries++;
            allEventActions.Enqueue(retry);
            return false;
        }
        Log.Info($"Failed to load {kind} ad after {triesMax} trials");
        tries = 0;
        return true;
    }

    // ---- interstitial

    /// <summary>True when one is ready; otherwise a new load starts.</summary>
    public bool LoadInterstitialAd()
    {
        if (interstitialAd is { IsLoaded: true }) return true;
        if (interstitialAd is not null) interstitialAd.Noticed = null;
        interstitialAd = service.CreateInterstitial(Unit(Constants.DEBUG_INTERSTITIAL_AD_ID, Constants.INTERSTITIAL_AD_ID));
        interstitialAd.Noticed = OnInterstitialNotice;
        interstitialAd.Load();
        return false;
    }

    public void ShowInterstitialAdIfAllowed()
    {
        if (safeToShowInterstitialAd && interstitialAd is { IsLoaded: true }) interstitialAd.Show();
    }

    public void ShowInterstitialAdForced()
    {
        if (interstitialAd is not { IsLoaded: true }) return;
        interstitialAd.Show();
        timer = 0;
    }

    public void ShowShowInterstitialAdDelay(float delayTime)
    {
        delayedShow?.Stop();
        delayedShow = After(delayTime, ShowInterstitialAdForced);
    }

    /// <summary>Starts the time between two interstitials afresh.</summary>
    public void ResetInteristitial()
    {
        safeToShowInterstitialAd = false;
        timer = 0;
    }

    void OnInterstitialNotice(AdNotice notice, AdDetails details)
    {
        switch (notice)
        {
            case AdNotice.Loaded:
                allEventActions.Enqueue(static () => Log.Info("InterstitialAdLoaded event received"));
                OnInterstitialAdLoaded?.Invoke(this, details);
                break;
            case AdNotice.FailedToLoad:
                Log.Info("InterstitialAdFailedToLoad event received");
                if (GivesUp(ref interstitialTries, "interstitial", () => LoadInterstitialAd())) OnInterstitialAdFailedToLoad?.Invoke(this, details);
                break;
            case AdNotice.Opening:
                Log.Info("InterstitialAdOpening event received");
                OnInterstitialAdOpening?.Invoke(this, details);
                break;
            case AdNotice.LeavingApplication:
                Log.Info("InterstitialAdLeavingApplication event received");
                OnInterstitialAdLeavingApplication?.Invoke(this, details);
                break;
            case AdNotice.Closed:
                allEventActions.Enqueue(() =>
                {
                    Log.Info("InterstitialAdClosed event received");
                    ResetInteristitial();
                    LoadInterstitialAd();
                });
                OnInterstitialAdClosed?.Invoke(this, details);
                break;
        }
    }

    // ---- rewarded

    /// <summary>True when a film is ready; otherwise a new load starts.</summary>
    public bool LoadRewardedAd()
    {
        if (rewardedAd is { IsLoaded: true }) return true;
        if (rewardedAd is not null) rewardedAd.Noticed = null;
        rewardedAd = service.CreateRewarded(Unit(Constants.DEBUG_REWARD_AD_ID, Constants.REWARD_AD_ID));
        rewardedAd.Noticed = OnRewardedNotice;
        UserGetsReward = false;
        rewardedAd.Load();
        return false;
    }

    /// <summary>Shows the film that is ready. Exactly one of the two actions runs; none when no film was ready.</summary>
    public void ShowRewardedAd(Action? onRewardAdShown, Action? onRewardAdCanceled)
    {
        if (rewardedAd is not { IsLoaded: true }) return;
        OnRewardAdComplete = onRewardAdShown;
        OnRewardAdCanceled = onRewardAdCanceled;
        rewardedAd.Show();
    }

    void OnRewardedNotice(AdNotice notice, AdDetails details)
    {
        switch (notice)
        {
            case AdNotice.Loaded:
                allEventActions.Enqueue(static () => Log.Info("RewardedAdLoaded event received"));
                OnRewardedAdLoaded?.Invoke(this, details);
                break;
            case AdNotice.FailedToLoad:
                Log.Info("RewardedAdFailedToLoad event received");
                if (GivesUp(ref rewardedTries, "rewarded", () => LoadRewardedAd())) OnRewardedAdFailedToLoad?.Invoke(this, details);
                break;
            case AdNotice.Opening:
                Log.Info("RewardedAdOpening event received");
                OnRewardedAdOpening?.Invoke(this, details);
                break;
            case AdNotice.FailedToShow:
                // Whoever waits for the reward must hear that none will come.
                Log.Info("RewardedAdFailedToShow event received");
                allEventActions.Enqueue(() =>
                {
                    // The service may go on calling it loaded.
                    if (rewardedAd is not null) rewardedAd.Noticed = null;
                    rewardedAd = null;
                    EndWithoutReward();
                });
                OnRewardedAdFailedToShow?.Invoke(this, details);
                break;
            case AdNotice.EarnedReward:
                Log.Info("Watched Rewarded AD >>>>>>>>>>>");
                allEventActions.Enqueue(() =>
                {
                    Log.Info("RewardedAdUserEarnedReward event received");
                    UserGetsReward = true;
                    var grant = OnRewardAdComplete;
                    OnRewardAdComplete = OnRewardAdCanceled = null;
                    grant?.Invoke();
                    ResetInteristitial();
                });
                OnRewardedAdUserEarnedReward?.Invoke(this, details);
                break;
            case AdNotice.Closed:
                allEventActions.Enqueue(() =>
                {
                    Log.Info("RewardedAdClosed event received");
                    EndWithoutReward();
                });
                OnRewardedAdClosed?.Invoke(this, details);
                break;
        }
    }

    void EndWithoutReward()
    {
        var cancel = UserGetsReward ? null : OnRewardAdCanceled;
        OnRewardAdComplete = OnRewardAdCanceled = null;
        cancel?.Invoke();
        LoadRewardedAd();
    }

    // ---- given

    public void RepositionBannerAd(bool onTop) => bannerAd?.SetPosition(onTop);

    /// <summary>The play scene that is loaded, or nothing.</summary>
    public string GetCurrentGameSceneName() => World.Scenes.FirstOrDefault(scene => scene.Name.Contains("game_scene"))?.Name ?? "";
}

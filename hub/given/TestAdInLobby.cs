namespace ZoloKit.AdsSystem;

using Zolo.Engine;

/// <summary>Put into a lobby it tries the advertisements out: a banner at the bottom, and an interstitial after five seconds.</summary>
public sealed class TestAdInLobby : Component
{
    AdManager? ads;

    protected override void Start()
    {
        ads = AdManager.Instance;
        ads?.LoadAndShowBannerAd(false, Orientation.Portrait);
        After(5, ShowInterstitial);
    }

    void ShowInterstitial()
    {
        if (ads is null) return;
        if (ads.LoadInterstitialAd()) ads.ShowInterstitialAdForced();
        else ads.OnInterstitialAdLoaded += OnLoaded;
    }

    // The service tells it on a thread of its own.
    void OnLoaded(object? sender, AdDetails e)
    {
        StopListening();
        World.Post(() => ads?.ShowInterstitialAdForced());
    }

    void StopListening()
    {
        if (ads is not null) ads.OnInterstitialAdLoaded -= OnLoaded;
    }

    protected override void OnDestroy() => StopListening();
}

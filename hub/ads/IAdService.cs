namespace ZoloKit.AdsSystem;

public enum AdNotice { Loaded, FailedToLoad, Opening, Closed, LeavingApplication, EarnedReward, FailedToShow }

/// <summary>What an advertising service tells with a notice.</summary>
public sealed class AdDetails(string message = "") : EventArgs
{
    public string Message { get; } = message;
}

/// <summary>One advertisement or banner of a service. Notices may come on any thread.</summary>
public interface IAd
{
    Action<AdNotice, AdDetails>? Noticed { get; set; }
    bool IsLoaded { get; }
    void Load();
    void Show();
    void Destroy();
}

public interface IBannerView : IAd
{
    void SetPosition(bool onTop);
}

/// <summary>An advertising service.</summary>
public interface IAdService
{
    void Initialise(Action done);
    /// <param name="wide">as wide as the screen; otherwise 400 x 40</param>
    IBannerView CreateBanner(string unitId, bool onTop, bool wide);
    IAd CreateInterstitial(string unitId);
    IAd CreateRewarded(string unitId);
}

/// <summary>The service's names for our places; settings of the release, empty by default.</summary>
public static class Constants
{
    public static string DEBUG_BANNER_AD_ID { get; set; } = "";
    public static string DEBUG_INTERSTITIAL_AD_ID { get; set; } = "";
    public static string DEBUG_REWARD_AD_ID { get; set; } = "";
    public static string BANNER_AD_ID { get; set; } = "";
    public static string INTERSTITIAL_AD_ID { get; set; } = "";
    public static string REWARD_AD_ID { get; set; } = "";
}

namespace PavrikImproved;

using ZoloKit.Utility;

/// <summary>How an advertisement for a reward ended.</summary>
public enum RewardAdStatus { FORCE_CLOSED, FULLY_WATCHED, NOT_AVAILABLE }

static class RewardAd
{
    /// <summary>The reward is given; there is no film behind it yet.</summary>
    public static void ShowRewardAd(Action<RewardAdStatus> ondone) => ondone(RewardAdStatus.FULLY_WATCHED);

    /// <summary>Says what became of it.</summary>
    /// <param name="thanks">after a whole film</param>
    public static void Tell(RewardAdStatus status, string thanks) => ToastNotification.Instance?.Show(status switch
    {
        RewardAdStatus.FULLY_WATCHED => thanks,
        RewardAdStatus.NOT_AVAILABLE => "Ad Not Available!",
        _ => "Please Try Again!",
    });
}

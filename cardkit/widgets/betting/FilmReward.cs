namespace Zolo.CardKit;

using ZoloKit.AdsSystem;
using ZoloKit.Utility;

/// <summary>Fresh chips for watching a film.</summary>
/// <param name="Missing">said when no film is ready</param>
/// <param name="IsGenerous">then the player is paid all the same</param>
public sealed record FilmReward(string Missing, bool IsGenerous)
{
    /// <summary>Said when the film was closed too early; the offer stands.</summary>
    public string? Broken { get; init; }

    /// <summary>Seconds that these words stay.</summary>
    public float Stay { get; init; } = 1.5f;

    /// <summary>Shows the film and pays once.</summary>
    public void Earn(Action pay)
    {
        bool isPaid = false;
        if (AdManager.Instance is { } films && films.LoadRewardedAd())
        {
            films.ShowRewardedAd(Pay, () => Say(Broken));
            return;
        }
        Say(Missing);
        if (IsGenerous) Pay();

        void Pay()
        {
            if (isPaid) return;
            isPaid = true;
            pay();
        }
    }

    void Say(string? words)
    {
        if (words is not null) ToastNotification.Instance?.Show(words, true, Stay);
    }
}

namespace PavrikImproved;

using Zolo.Engine;

/// <summary>Hears the lobby's buttons beside those who answer them.</summary>
public sealed class PVI_LobyManager : Component
{
    public void OnPlayButtonClick() { }
    public void OnRateUsButtonClick() { }
    public void OnSettingsButtonClick() { }
}

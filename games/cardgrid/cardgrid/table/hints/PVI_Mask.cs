/*
 * Passes requests to dim or clear the table on to m_Image, with a fixed depth and fade time.
 */
namespace PavrikImproved;

using Zolo.CardLines;
using Zolo.Engine;

/// <summary>Dims the table while lines are told.</summary>
public sealed class PVI_Mask : Component
{
    const float depth = 0.8f;
    const double seconds = 0.5;

    public static PVI_Mask? instance => World.Published<PVI_Mask>();

    public required Darkness m_Image { get; init; }

    protected override void Awake() => Publish();

    /// <summary>
    /// With noAnimation the time is 0 instead of half a second.
    /// </summary>
    public void Show(bool noAnimation = false) => m_Image.Show(depth, noAnimation ? 0 : seconds);
    public void Hide(bool noAnimation = false) => m_Image.Hide(noAnimation ? 0 : seconds);
}

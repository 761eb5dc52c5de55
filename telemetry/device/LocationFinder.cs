/*
 * Runs once as a coroutine that VEVEV.Init starts, and leaves two texts that AuditInfo copies into
 * requests. An AuditInfo made while the search still runs gets null.
 */
namespace ZQ;

using System.Globalization;
using Zolo.Engine;

/// <summary>Reads the device's place once and keeps it as text.</summary>
public static class LocationFinder
{
    const int mostWaits = 20;

    static string? currentLat, currentLong;

    /// <summary>Null before the first attempt, empty after one that failed.</summary>
    public static string? getLatitude() => currentLat;
    public static string? getLongitude() => currentLong;

    internal static IEnumerator<Wait> Start()
    {
        var location = Device.Location;
        currentLat = currentLong = "";
        if (!location.isEnabledByUser) yield break;
        (currentLat, currentLong) = (null, null);
        location.Start();
        // Looks once a second for at most 20 seconds; a service still initializing then counts as
        // failed.
        for (int waits = mostWaits; location.status == LocationServiceStatus.Initializing && waits > 0; waits--) yield return Wait.Seconds(1);
        if (location.status != LocationServiceStatus.Running)
        {
            currentLat = currentLong = "";
            yield break;
        }
        // Seven significant digits and a point in every culture: 23.810331 becomes "23.81033".
        var (latitude, longitude) = location.lastData;
        (currentLat, currentLong) = (latitude.ToString("G7", CultureInfo.InvariantCulture), longitude.ToString("G7", CultureInfo.InvariantCulture));
        location.Stop();
    }
}

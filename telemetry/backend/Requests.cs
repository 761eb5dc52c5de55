namespace ZQ;

// The members' names and order are the server's.

public sealed class VaskUserLoadOrCreateRequest
{
    public string? duid, snid, fbData;
    public AuditInfo? auditInfo;
    public string? fbAuthData;
}

public sealed class VaskUserLogin
{
    public string? pid, accessToken, fbAccessToken, snid, duid;
    public AuditInfo? auditInfo;
}

public sealed class VaskUserCallMethod
{
    public string? pid, accessToken, fbAccessToken, duid, snid, method;
    public object? payload;
    public AuditInfo? auditInfo;
}

/// <summary>Where and on what the player was last seen.</summary>
public sealed class AuditInfo
{
    public string? lastUpdated, lastLoadTime, loadLoadCountry, lastLoadLat, lastLoadLong, lastLoadDevice, lastLoadOS, lastLoadAppVersion;

    /// <param name="data">a line with the system's name and version, then three about the device</param>
    public AuditInfo(string data)
    {
        if (data.Split('\n') is not [var system, var maker, var model, var build, ..]) throw new ArgumentException("The device is described in four lines.");
        lastLoadOS = system.Split(' ')[0];
        lastLoadAppVersion = VEVEV.GetAppVersion();
        lastLoadDevice = $"{maker} {model} {build}";
        (lastLoadLat, lastLoadLong) = (LocationFinder.getLatitude(), LocationFinder.getLongitude());
    }
}

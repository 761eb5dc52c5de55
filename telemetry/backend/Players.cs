/*
 * Holds plain data in public fields, which the JSON options read and write because they include
 * fields. SharedTypes registers these classes by full name, such as "ZQ.VaskAudit", so renaming
 * one breaks the texts that name it.
 */
namespace ZQ;

// Records for the host's own use with the player's data.

public sealed class VEVEVPlayer
{
    public string? pid, snid, duid, accessToken, expiryTime, username;
    public FBUserData? fbData;
    public VaskAudit? audit;
}

public sealed class VaskAudit
{
    public bool isRooted;
    public long lastLoadTime;
    public string? lastLoadAppVersion, lastLoadDevice;
    public long lastLoadLat, lastLoadLong;
    public string? lastLoadOS, loadLoadCountry;
    public long lastUpdated;
}

public sealed class FBUserData
{
    public string? first_name, last_name, email;
    public FBUserPicDict? picture;
    public string? id;

    public static FBUserData? CreateFromJSON(string jsonString)
    {
        // Uses the engine's reader, not the telemetry's options, and turns any exception into
        // null, so callers must check for it.
        try { return Zolo.Engine.Json.Read<FBUserData>(jsonString); }
        catch (Exception) { return null; }
    }
}

public sealed class FBUserPicDict { public FBUserPicData? data; }

public sealed class FBUserPicData
{
    public int height;
    public bool is_silhouette;
    public string? url;
    public int width;
}

public sealed class CohortsData;
public sealed class ExpVariantData;

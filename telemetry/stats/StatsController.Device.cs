namespace ZQ;

using Zolo.Engine;

/// <summary>What is known of player and device. Whoever uploads in the background hears of each change.</summary>
public sealed partial class StatsController
{
    string? pid;
    string duid, os = "", sessionId = "", clientVersion = "", osVersion = "", model = "",
        language = "", locale = "", networkState = "", carrirer = "", country = "", city = "", isp = "";

    public string GetClientVersion() => clientVersion;
    public string GetOs() => os;
    public string GetSessoinId() => sessionId;
    public string GetNetworkState() => networkState;
    public string GetDuid() => duid;
    public string GetCarrier() => carrirer;
    public string GetLocale() => locale;
    public string GetLanguage() => language;
    public string GetModel() => model;
    public string GetOsVersion() => osVersion;
    public string GetCountry() => country;
    public string GetCity() => city;
    public string GetIsp() => isp;

    public void SetClientVersion(string value) => Tell("UpdateClientVersion", clientVersion = value);
    public void SetOs(string value) => Tell("UpdateOs", os = value);
    public void SetSessoinId(string value) => Tell("UpdateSessionId", sessionId = value);
    public void SetNetworkState(string value) => Tell("UpdateNetworkState", networkState = value);
    public void setDuid(string value) => Tell("UpdateDuid", duid = value);
    public void SetCarrier(string value) => Tell("UpdateCarrier", carrirer = value);
    public void SetLocale(string value) => Tell("UpdateLocale", locale = value);
    public void SetLanguage(string value) => Tell("UpdateLanguage", language = value);
    public void SetModel(string value) => Tell("UpdateModel", model = value);
    public void SetOsVersion(string value) => Tell("UpdateOsVersion", osVersion = value);
    public void SetCountry(string value) => Tell("UpdateCountry", country = value);
    public void SetCity(string value) => Tell("UpdateCity", city = value);
    public void SetIsp(string value) => Tell("UpdateIsp", isp = value);
    public void SetServerUrl(string value) => Tell("UpdateServerUrl", GlobalVariables.STATS_SERVER_URL = value);

    static void Tell(string operation, string value)
    {
        try { Device.Uploader.Update(operation, value); }
        catch (Exception problem) { Log.Error($"Unable to update stats {operation}: {problem.Message}"); }
    }

    /// <summary>What was counted before stays the earlier player's, whenever it is sent.</summary>
    public void setPid(string? pid)
    {
        string? earlier = this.pid;
        DispatchStatsAsync(true, earlier);
        if (!string.IsNullOrEmpty(earlier)) foreach (var row in m_stats_counter_queue) row.Owner ??= earlier;
        this.pid = pid;
    }
}

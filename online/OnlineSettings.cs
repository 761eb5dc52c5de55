namespace Zolo.Online;

using System.Net;
using Zolo.Engine;

/// <summary>The addresses of the online services. An empty one means that the program does without that service.</summary>
public sealed record OnlineSettings
{
    /// <summary>What this run was started with.</summary>
    public static OnlineSettings Current => World.Own<Kept>().Settings;

    internal sealed class Kept { public OnlineSettings Settings = new(); }

    readonly string backend = "", testBackend = "", chat = "", probe = "", community = "";

    /// <summary>Sign-in, players, leaderboards and coin matches: scheme and host.</summary>
    public string BackendURL { get => backend; init => backend = Safe(value).TrimEnd('/'); }
    /// <summary>A backend to try things on, in use instead of the other when <see cref="UseTestBackend"/> says so.</summary>
    public string TestBackendURL { get => testBackend; init => testBackend = Safe(value).TrimEnd('/'); }
    public bool UseTestBackend { get; init; }
    public string ChatURL { get => chat; init => chat = Safe(value); }
    /// <summary>Asked now and then whether the network answers.</summary>
    public string ProbeURL { get => probe; init => probe = Safe(value); }
    /// <summary>The page of the players' community.</summary>
    public string CommunityURL { get => community; init => community = Safe(value); }

    /// <summary>How long the program waits for an answer, and for a picture.</summary>
    public double RequestSeconds { get; set; } = 5;
    public double PictureSeconds { get; init; } = 10;

    /// <summary>Secrets travel to these addresses: only encrypted ones count, and those of this machine.</summary>
    static string Safe(string address)
    {
        if (address.Length == 0) return "";
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme is "https" or "wss" || uri.Scheme is "http" or "ws" && IsHere(uri)))
            return address;
        Log.Error("An online service's address is neither encrypted nor of this machine; the service is left out.");
        return "";
    }

    static bool IsHere(Uri uri) => uri.Host == "localhost" || IPAddress.TryParse(uri.Host.Trim('[', ']'), out var host) && IPAddress.IsLoopback(host);
}

namespace Zolo.Engine;

using System.Diagnostics;

/// <summary>Opens web addresses in the player's browser: http and https only, and never through a shell.</summary>
public static class Browser
{
    /// <summary>False when the address is none that may be opened.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning("Not a web address: " + address);
            return false;
        }
        try
        {
            Opener?.Invoke(uri);
            return true;
        }
        catch (Exception problem)
        {
            Log.Error("The browser did not open: " + problem.Message);
            return false;
        }
    }

    /// <summary>The way of this system; tests put their own here.</summary>
    public static Action<Uri>? Opener { get; set; } = static uri =>
    {
        // On Windows only the system's own handler of web addresses knows the browser; the address has been checked.
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { uri.AbsoluteUri } };
        using var process = Process.Start(start);
    };
}

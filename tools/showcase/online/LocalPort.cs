namespace Zolo.Showcase;

using System.Net;
using System.Net.Sockets;

/// <summary>A free port of this machine, for a server that stands in for one elsewhere.</summary>
static class LocalPort
{
    public static int Free()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }
}

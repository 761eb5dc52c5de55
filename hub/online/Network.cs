namespace ZoloKit.GameManagementSystem;

using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

/// <summary>
/// The way to a server. Some networks announce an IPv6 that leads nowhere: whoever waits for one address after the other has lost
/// all patience before the good one. So after a moment all are tried, or the next as soon as one has failed, and the first to answer counts.
/// </summary>
public static class Network
{
    static readonly TimeSpan headStart = TimeSpan.FromMilliseconds(250), good = TimeSpan.FromMinutes(1);

    /// <summary>What names were found to mean, and when. Some name servers take as long as the patience for a whole question, every time.</summary>
    static readonly ConcurrentDictionary<string, (IPAddress[] Addresses, DateTime At)> names = new();

    public static HttpMessageHandler NewHandler(bool followsRedirects) => new Discreet(new SocketsHttpHandler
    {
        ConnectCallback = Connect,
        AllowAutoRedirect = followsRedirects,
        UseCookies = false,
        AutomaticDecompression = DecompressionMethods.All,   // some servers pack what nobody has asked them to
        // After a sleep, or in another network, an old line is dead without a word, and would take the next question along.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(3),
        ConnectTimeout = TimeSpan.FromSeconds(5),   // whoever waits longer for an answer needn't do so for a server out of reach
    });

    /// <summary>What goes wrong is logged, and the address of a proxy may hold its password.</summary>
    sealed class Discreet(HttpMessageHandler inner) : DelegatingHandler(inner)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            try { return await base.SendAsync(request, end); }
            catch (HttpRequestException problem) when (problem.HttpRequestError == HttpRequestError.ProxyTunnelError)
            {
                throw new HttpRequestException("The proxy lets nobody through.");
            }
        }
    }

    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext asked, CancellationToken end)
    {
        using var decided = CancellationTokenSource.CreateLinkedTokenSource(end);
        Socket? first = null;
        var tries = new List<Task>();
        string host = asked.DnsEndPoint.Host;
        foreach (var address in await Find(host).WaitAsync(end)) tries.Add(Try(address, tries.LastOrDefault()));
        await Task.WhenAll(tries).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (first is null)
        {
            names.TryRemove(host, out _);   // in another network it may mean something else
            await tries[0];   // throws what was wrong
        }
        return new NetworkStream(first!, ownsSocket: true);

        async Task Try(IPAddress address, Task? before)
        {
            if (before is not null) await Task.WhenAny(before, Task.Delay(headStart, decided.Token));
            var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            try
            {
                await socket.ConnectAsync(address, asked.DnsEndPoint.Port, decided.Token);
                if (Interlocked.CompareExchange(ref first, socket, null) is null) decided.Cancel();
            }
            finally { if (first != socket) socket.Dispose(); }
        }
    }

    /// <summary>An answer is kept also when nobody waits for it any more: the next question has it.</summary>
    static async Task<IPAddress[]> Find(string host)
    {
        if (names.TryGetValue(host, out var known) && (DateTime.UtcNow - known.At).Duration() < good) return known.Addresses;
        var found = await Dns.GetHostAddressesAsync(host);
        names[host] = (found, DateTime.UtcNow);
        return found;
    }
}

namespace Zolo.Showcase;

using System.Net;
using System.Net.WebSockets;
using System.Text;

/// <summary>
/// A chat server on this machine. It greets with its history and sends to everybody what anybody says. Tests let it
/// close, break off, and send what no honest server would.
/// </summary>
public sealed class ChatServer : IDisposable
{
    readonly int port = LocalPort.Free();
    readonly List<WebSocket> guests = [];
    readonly List<string> heard = [];
    HttpListener listener = null!;

    public ChatServer() => Open();

    public string Address => $"ws://127.0.0.1:{port}";
    /// <summary>What a guest is sent first; nothing when empty.</summary>
    public string History { get; set; } = "";
    /// <summary>It hears, and tells nobody.</summary>
    public bool IsMute { get; set; }

    public string[] Heard { get { lock (heard) return [.. heard]; } }
    public WebSocket[] Guests { get { lock (guests) return [.. guests.Where(static guest => guest.State == WebSocketState.Open)]; } }

    public void Open()
    {
        listener = new HttpListener();
        listener.Prefixes.Add($"http://127.0.0.1:{port}/");
        listener.Start();
        _ = Listen(listener);
    }

    /// <summary>Nobody answers any more, and all lines are cut.</summary>
    public void BreakOff()
    {
        lock (guests)
        {
            foreach (var guest in guests) guest.Abort();
            guests.Clear();
        }
        listener.Abort();
    }

    async Task Listen(HttpListener listener)
    {
        while (listener.IsListening)
        {
            try { _ = Serve((await (await listener.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket); }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException or WebSocketException or InvalidOperationException) { }
        }
    }

    async Task Serve(WebSocket guest)
    {
        lock (guests) guests.Add(guest);
        try
        {
            if (History.Length > 0) await Say(guest, History);
            byte[] buffer = new byte[64 << 10];
            while (guest.State == WebSocketState.Open)
            {
                var part = await guest.ReceiveAsync(buffer, CancellationToken.None);
                if (part.MessageType == WebSocketMessageType.Close)
                {
                    await guest.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", CancellationToken.None);
                    break;
                }
                string words = Encoding.UTF8.GetString(buffer, 0, part.Count);
                lock (heard) heard.Add(words);
                foreach (var other in IsMute ? [] : Guests) await Say(other, $"[{words}]");
            }
        }
        catch (Exception end) when (end is WebSocketException or HttpListenerException or ObjectDisposedException
            or IOException or InvalidOperationException or OperationCanceledException) { }
    }

    /// <summary>Sends a text, cut into so many frames.</summary>
    public static async Task Say(WebSocket guest, string text, int frames = 1)
    {
        byte[] all = Encoding.UTF8.GetBytes(text);
        for (int i = 0; i < frames; i++)
        {
            int from = all.Length * i / frames, to = all.Length * (i + 1) / frames;
            await guest.SendAsync(all.AsMemory(from, to - from), WebSocketMessageType.Text, endOfMessage: i == frames - 1, CancellationToken.None);
        }
    }

    public void Dispose() => BreakOff();
}

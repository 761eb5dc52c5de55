namespace Zolo.Telemetry.Tests;

using System.Net;
using System.Net.Sockets;
using System.Text;

/// <summary>A small server of this machine. It keeps what it was sent and answers as the test says.</summary>
sealed class LoopbackServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly List<string> bodies = [];

    public string Url { get; }

    /// <summary>Writes the reply to a body; a thrown error breaks the connection off.</summary>
    public Action<string, HttpListenerResponse> Answer { get; set; } = (_, reply) => Say(reply, """{"success":true}""");

    public LoopbackServer()
    {
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Url = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        }
        listener.Prefixes.Add(Url);
        listener.Start();
        new Thread(Listen) { IsBackground = true }.Start();
    }

    public string[] Bodies { get { lock (bodies) return [.. bodies]; } }

    /// <summary>The values of a form's field, in the order of their arrival.</summary>
    public string[] Forms(string field) =>
        [.. Bodies.Where(body => body.StartsWith(field + "=")).Select(body => WebUtility.UrlDecode(body[(field.Length + 1)..]))];

    public static void Say(HttpListenerResponse reply, string text, int status = 200)
    {
        reply.StatusCode = status;
        reply.OutputStream.Write(Encoding.UTF8.GetBytes(text));
        reply.Close();
    }

    void Listen()
    {
        while (Next() is { } context)
        {
            string body = new StreamReader(context.Request.InputStream).ReadToEnd();
            lock (bodies) bodies.Add(body);
            Task.Run(() =>
            {
                try { Answer(body, context.Response); }
                catch (Exception) { context.Response.Abort(); }
            });
        }
    }

    /// <summary>Null when the server has been closed.</summary>
    HttpListenerContext? Next()
    {
        try { return listener.GetContext(); }
        catch (Exception problem) when (problem is HttpListenerException or ObjectDisposedException or InvalidOperationException) { return null; }
    }

    public void Dispose() => listener.Close();
}

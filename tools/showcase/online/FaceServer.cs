namespace Zolo.Showcase;

using System.Collections.Concurrent;
using System.Net;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Serves the faces of the house as players' pictures, each as late as its address says: /fox?200 takes 200 ms.</summary>
public sealed class FaceServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly string address = $"http://127.0.0.1:{LocalPort.Free()}/";

    /// <summary>Drawn on the game's own thread, when they are asked for: from any other, a picture can be freed under one's hands.</summary>
    readonly ConcurrentDictionary<string, byte[]?> faces = new();

    public FaceServer()
    {
        listener.Prefixes.Add(address);
        listener.Start();
        _ = Listen();
    }

    public string Of(string face, int milliseconds = 0)
    {
        faces.GetOrAdd("/" + face, static path => Pictures.Get("hub/faces" + path).At(128, 128)?.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        return $"{address}{face}?{milliseconds}";
    }

    async Task Listen()
    {
        while (listener.IsListening)
        {
            try { _ = Serve(await listener.GetContextAsync()); }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException) { }
        }
    }

    async Task Serve(HttpListenerContext asked)
    {
        var url = asked.Request.Url!;
        await Task.Delay(int.Parse(url.Query[1..]));
        try
        {
            if (faces.GetValueOrDefault(url.AbsolutePath) is not { } face) asked.Response.StatusCode = 404;
            else asked.Response.OutputStream.Write(face);
            asked.Response.Close();
        }
        catch (Exception gone) when (gone is HttpListenerException or IOException or ObjectDisposedException) { }
    }

    public void Dispose() => listener.Abort();
}

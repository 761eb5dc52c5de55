namespace Zolo.Showcase;

using System.Net;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Serves the faces of the house as players' pictures, each as late as its address says: /fox?200 takes 200 ms.</summary>
public sealed class FaceServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly string address = $"http://127.0.0.1:{LocalPort.Free()}/";

    public FaceServer()
    {
        listener.Prefixes.Add(address);
        listener.Start();
        _ = Listen();
    }

    public string Of(string face, int milliseconds = 0) => $"{address}{face}?{milliseconds}";

    async Task Listen()
    {
        while (listener.IsListening)
        {
            try { _ = Serve(await listener.GetContextAsync()); }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException) { }
        }
    }

    static async Task Serve(HttpListenerContext asked)
    {
        var url = asked.Request.Url!;
        await Task.Delay(int.Parse(url.Query[1..]));
        using var face = Pictures.Get("hub/faces" + url.AbsolutePath).At(128, 128)?.Encode(SKEncodedImageFormat.Png, 100);
        try
        {
            if (face is null) asked.Response.StatusCode = 404;
            else asked.Response.OutputStream.Write(face.Span);
            asked.Response.Close();
        }
        catch (Exception gone) when (gone is HttpListenerException or IOException or ObjectDisposedException) { }
    }

    public void Dispose() => listener.Abort();
}

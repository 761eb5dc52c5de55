using System.Net.Http.Headers;
using System.Text;
using IdentityAndSocial;
using Zolo.Engine;
using Zolo.Online;

namespace TrovServer;

/// <summary>
/// The backend client's one way to the network. Each request answers once, on the main thread, and never throws: what has
/// failed answers with nothing.
/// </summary>
public static class WebRequest
{
    const int mostBytes = 1 << 20;

    // A redirect would carry the token to an address that nobody has chosen.
    static readonly Lazy<HttpClient> client = new(static () => new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,   // each request has its own
        MaxResponseContentBufferSize = mostBytes,
    });

    public static void Post(string url, string data, Action<string?>? callback, string token) => Send(HttpMethod.Post, url, data, callback, token);

    public static void Get(string url, Action<string?>? callback, string token) => Send(HttpMethod.Get, url, "", callback, token);

    static void Send(HttpMethod method, string url, string data, Action<string?>? callback, string token)
    {
        var world = World.Current;
        var patience = TimeSpan.FromSeconds(OnlineSettings.Current.RequestSeconds);
        Task.Run(async () =>
        {
            string? answer = null, error = null;
            try { answer = await Ask(method, url, data, token, patience); }
            catch (OperationCanceledException) { error = "Request timeout"; }
            catch (Exception problem) when (problem is HttpRequestException or IOException or FormatException or InvalidOperationException or NotSupportedException) { error = problem.Message; }
            world.Post(() =>
            {
                if (error is not null) Log.Error("Error: " + error);
                callback?.Invoke(answer);
            });
        });
    }

    static async Task<string> Ask(HttpMethod method, string url, string data, string token, TimeSpan patience)
    {
        using var limit = new CancellationTokenSource(patience);
        using var request = new HttpRequestMessage(method, url) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(data)) };
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        request.Headers.Accept.Add(new MediaTypeWithQualityHeaderValue("application/json"));
        if (token.Length > 0) request.Headers.TryAddWithoutValidation("Authorization", token);
        using var response = await client.Value.SendAsync(request, limit.Token);
        if (!response.IsSuccessStatusCode) throw new HttpRequestException($"HTTP {(int)response.StatusCode}");
        return Encoding.UTF8.GetString(await response.Content.ReadAsByteArrayAsync(limit.Token)).TrimStart('\uFEFF');
    }

    /// <summary>Fetches a picture; an empty address has none, and nobody is asked.</summary>
    public static void GetSprite(string url, Action<Picture?> spriteCallBack)
    {
        if (url.Length == 0)
        {
            spriteCallBack(null);
            return;
        }
        var world = World.Current;
        var patience = TimeSpan.FromSeconds(OnlineSettings.Current.PictureSeconds);
        Task.Run(async () =>
        {
            byte[]? content = null;
            string? error = null;
            try { content = await Task.Run(() => PictureDownload.Get(url)).WaitAsync(patience); }
            catch (HttpRequestException problem) when (problem.StatusCode is not null) { }   // no such picture
            catch (Exception problem) when (problem is HttpRequestException or IOException or TimeoutException or OperationCanceledException) { error = problem.Message; }
            world.Post(() =>
            {
                if (error is not null)
                {
                    Log.Error("Error while fetching image from " + url);
                    Log.Error(error);
                }
                spriteCallBack(content is null ? null : PictureDownload.Read(content));
            });
        });
    }
}

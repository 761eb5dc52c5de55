namespace TrovServer;

using HttpStatusCode = System.Net.HttpStatusCode;
using System.Net.Http.Headers;
using System.Text;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>
/// The backend client's one way to the network. Each request answers once, on the main thread, and never throws: what has
/// failed answers with nothing.
/// </summary>
public static partial class WebRequest
{
    const int mostBytes = 1 << 20;

    // A redirect would carry the token to an address that nobody has chosen.
    static readonly Lazy<HttpClient> client = new(static () => new(Network.NewHandler(followsRedirects: false))
    {
        Timeout = Timeout.InfiniteTimeSpan,   // each request has its own
        MaxResponseContentBufferSize = mostBytes,
    });

    public static void Post(string url, string data, Action<string?>? callback, string token) =>
        Post(url, data, (answer, _) => callback?.Invoke(answer), token);

    /// <param name="callback">is also told with which status the server has refused; without one there was no answer</param>
    internal static void Post(string url, string data, Action<string?, HttpStatusCode?> callback, string token) =>
        Send(HttpMethod.Post, url, data, callback, token);

    public static void Get(string url, Action<string?>? callback, string token) => Get(url, (answer, _) => callback?.Invoke(answer), token);

    internal static void Get(string url, Action<string?, HttpStatusCode?> callback, string token) => Send(HttpMethod.Get, url, "", callback, token);

    static void Send(HttpMethod method, string url, string data, Action<string?, HttpStatusCode?> callback, string token)
    {
        var world = World.Current;
        var patience = TimeSpan.FromSeconds(OnlineSettings.Current.RequestSeconds);
        // The backend has taken the stake, or given the coins for a film, before it answers.
        bool isFilm = url == WebRequestData.GetUrl(RequestType.REWARD);
        if (isFilm || url == WebRequestData.GetUrl(RequestType.GAME_START)) patience *= 4;
        Task.Run(async () =>
        {
            string? answer = null, error = null;
            HttpStatusCode? refusal = null;
            try { answer = await Ask(method, url, data, token, patience, insists: isFilm); }
            catch (OperationCanceledException) { error = "Request timeout"; }
            catch (Exception problem)
                when (problem is HttpRequestException or IOException or FormatException or InvalidOperationException or NotSupportedException)
            {
                (error, refusal) = (problem.Message, (problem as HttpRequestException)?.StatusCode);
            }
            world.Post(() =>
            {
                if (error is not null) Log.Error("Error: " + error);
                callback(answer, refusal);
            });
        });
    }

    /// <param name="insists">asks again as long as nobody could be reached; so nothing is done twice</param>
    static async Task<string> Ask(HttpMethod method, string url, string data, string token, TimeSpan patience, bool insists)
    {
        using var limit = new CancellationTokenSource(patience);
        while (true)
        {
            try { return await Ask(method, url, data, token, limit.Token); }
            catch (Exception problem) when (insists && IsUnsent(problem)) { await Task.Delay(1000, limit.Token); }
        }
    }

    static bool IsUnsent(Exception problem) =>
        problem is HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError or HttpRequestError.NameResolutionError }
            or OperationCanceledException { InnerException: TimeoutException };

    static async Task<string> Ask(HttpMethod method, string url, string data, string token, CancellationToken end)
    {
        using var request = new HttpRequestMessage(method, url) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(data)) };
        request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        request.Headers.Accept.Add(new MediaTypeWithQualityHeaderValue("application/json"));
        if (token.Length > 0) request.Headers.TryAddWithoutValidation("Authorization", token);
        using var response = await client.Value.SendAsync(request, end);
        if (!response.IsSuccessStatusCode) throw new HttpRequestException($"HTTP {(int)response.StatusCode}", null, response.StatusCode);
        return Encoding.UTF8.GetString(await response.Content.ReadAsByteArrayAsync(end)).TrimStart('\uFEFF');
    }
}

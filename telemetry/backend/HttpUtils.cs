/*
 * Sends the user backend's requests and gives back its parsed answers. Each of the three calls
 * fills a request record and hands it with its endpoint to VaskApiCalls, which comes back to
 * sendPostRequest for the transport and then reads the reply. A failed post ends as a ZQException,
 * while a reply that can't be read raises the exceptions of VaskApiCalls and the JSON reader.
 */
namespace ZQ;

using System.Text;
using System.Text.Json;
using Zolo.Engine;

/// <summary>The three calls of the user backend. Each waits for its answer, so none belongs on the thread that draws.</summary>
public static class HttpUtils
{
    /// <summary>
    /// 16 MB. A longer reply makes the client throw an HttpRequestException, which is then handled
    /// like any failure of the transport.
    /// </summary>
    const int longestReply = 16 << 20;

    /// <summary>
    /// One client serves all calls. The limit sits on it, so a replacement has to bring its own.
    /// </summary>
    internal static HttpClient Client { get; set; } = new() { MaxResponseContentBufferSize = longestReply };

    static string getVaskServerDetails() => ConfigFile.getInstance().Value("ZQ_Vask", "ServerDetails");
    static string getVaskUserCreateOrLoadEndpoint() => getVaskServerDetails() + "/userLoadOrCreate";
    static string getVaskLoginEndpoint() => getVaskServerDetails() + "/login";
    static string getVaskMethodCallEndpoint() => getVaskServerDetails() + "/methodCall";

    public static PlayerLoadResponse userLoadOrCreate(string? duid, string? snid, string? fb_data, string? fb_auth_data, AuditInfo? auditInfo) =>
        VaskApiCalls.vaskPostUserLoadOrCreateRequest(new VaskUserLoadOrCreateRequest { duid = duid, snid = snid,
            fbData = fb_data, fbAuthData = fb_auth_data, auditInfo = auditInfo }, getVaskUserCreateOrLoadEndpoint());

    public static PlayerLoadResponse userLogin(string? pid, string? duid, string? snid, string? accessToken, string? fbAccessToken, AuditInfo? auditInfo) =>
        VaskApiCalls.vaskPostUserLoadOrCreateRequest(new VaskUserLogin { pid = pid, duid = duid, snid = snid,
            accessToken = accessToken, fbAccessToken = fbAccessToken, auditInfo = auditInfo }, getVaskLoginEndpoint());

    /// <summary>
    /// The payload is declared as object, so the serializer writes it by its runtime type.
    /// </summary>
    public static PlayerLoadResponse userCallMethods(string? method, object? JsonObj, string? pid,
        string? accessToken, string? fbAccessToken, string? duid, string? snid, AuditInfo? auditInfo) =>
        VaskApiCalls.vaskPostUserLoadOrCreateRequest(new VaskUserCallMethod { method = method, payload = JsonObj, pid = pid,
            accessToken = accessToken, fbAccessToken = fbAccessToken, duid = duid, snid = snid, auditInfo = auditInfo }, getVaskMethodCallEndpoint());

    /// <summary>Gives the reply, or throws a <see cref="ZQException"/> with what the server had to say.</summary>
    public static string sendPostRequest(string url, string data)
    {
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new StringContent(data,
                Encoding.ASCII, new System.Net.Http.Headers.MediaTypeHeaderValue("application/json")) };
            using var reply = Client.Send(request);
            // Read before the status is looked at, because a refusal's body holds the server's
            // explanation.
            string text = Encoding.UTF8.GetString(reply.Content.ReadAsByteArrayAsync().GetAwaiter().GetResult());
            // The exception thrown here passes both catches below: it is no transport error, and
            // the second filter leaves out ZQException, so it isn't wrapped twice.
            return reply.IsSuccessStatusCode
                ? text
                : throw Failed(url, text, new HttpRequestException($"The server answers {(int)reply.StatusCode}.", null, reply.StatusCode));
        }
        catch (Exception transport) when (transport is HttpRequestException or OperationCanceledException or IOException) { throw Failed(url, "", transport); }
        catch (Exception problem) when (problem is not ZQException)
        {
            throw new ZQException($"At HttpUtils : Post request to url {url} Failed Unknown Excpetion :", problem);
        }
    }

    static ZQException Failed(string url, string body, Exception transport)
    {
        string message = body == "" ? transport.Message : body;
        // Stays null without a body, and also when the body is no JSON, such as an HTML page. That
        // parse error is only logged, so the caller still learns of the failed post.
        ApiError? error = null;
        if (body != "")
            try { error = JsonSerializer.Deserialize<ApiError>(body, VaskSerializationUtil.Options); }
            catch (JsonException problem) { Log.Error(problem.Message); }
        Log.Error("Error occured, data  " + VaskApiCalls.Masked(message));
        return new ZQException($"At HttpUtils : Post request to url {url} Failed WebException :{message}", transport, error);
    }
}

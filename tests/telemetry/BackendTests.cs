namespace Zolo.Telemetry.Tests;

using ZQ;
using Zolo.Engine;

public sealed class BackendTests : IDisposable
{
    readonly LoopbackServer server = new();
    readonly List<string> log = [];

    public BackendTests()
    {
        Log.Written += Hear;
        ConfigFile.instance = null;
        ConfigFile.getInstance().UpdateData("ZQ_Vask", "ServerDetails", server.Url.TrimEnd('/'));
    }

    void Hear(LogLevel level, string text) => log.Add(text);

    public void Dispose()
    {
        Log.Written -= Hear;
        ConfigFile.instance = null;
        server.Dispose();
    }

    PlayerLoadResponse Call(string answer, int status = 200)
    {
        server.Answer = (_, reply) => LoopbackServer.Say(reply, answer, status);
        return HttpUtils.userCallMethods("buy", new { what = "hat" }, "anna", "secret", null, "device", null, null);
    }

    [Fact]
    public void An_answer_brings_the_player_and_his_own_token()
    {
        var answer =
            Call("""{"pid":"anna","accessToken":"outer","accessTokenExpiryTimeEpoc":5,"cohortsData":{"a":"b"},"data":{"coins":3},"playerData":{"accessToken":"inner","username":"Anna"}}""");
        Assert.Equal("""{"pid":"anna","accessToken":"secret","fbAccessToken":null,"duid":"device","snid":null,"method":"buy","payload":{"what":"hat"},"auditInfo":null}""", server.Bodies[0]);
        Assert.Equal(("anna", "inner", 5L, "b"), (answer.pid, answer.accessToken, answer.accessTokenExpiryTimeEpoc, answer.cohortsData!["a"]));
        Assert.Equal("Anna", answer.getPlayer<VEVEVPlayer>()!.username);
        Assert.Same(answer.getPlayer<VEVEVPlayer>(), answer.getPlayer<VEVEVPlayer>());
        Assert.Throws<InvalidCastException>(() => answer.getPlayer<FBUserData>());
        Assert.DoesNotContain(log, static line => line.Contains("inner") || line.Contains("outer"));

        Assert.Equal(3, (int)Call("""{"data":{},"playerData":{}}""")._data!["coins"]!);
        Assert.NotNull(HttpUtils.userLoadOrCreate("é", null, null, null, new AuditInfo("Linux 6\nA\nB\nC")));
        Assert.Contains("\"duid\":\"\\u00E9\"", server.Bodies[^1]);
        Assert.Contains("""
            "lastLoadDevice":"A B C","lastLoadOS":"Linux","lastLoadAppVersion":"1.0.0"
            """, server.Bodies[^1]);
        Assert.ThrowsAny<Exception>(() => new AuditInfo("Linux\nA\nB"));
    }

    [Fact]
    public void A_bad_answer_ends_in_an_error_that_says_so()
    {
        var refused = Assert.Throws<ZQException>(() => Call("""{"errorCode":1,"errorMessage":"no","httpCode":400}""", 400));
        Assert.Equal(ApiErrorCode.Bad_Params, refused.apiError!.errorCode);
        Assert.StartsWith($"At HttpUtils : Post request to url {server.Url}methodCall Failed WebException :{{", refused.Message);
        Assert.Null(Assert.Throws<ZQException>(() => Call("no JSON", 500)).apiError);
        foreach (string wrong in new[] { "", "[]", "null", "{}", """{"data":{}}""", """{"data":{},"playerData":7}""" })
            Assert.ThrowsAny<Exception>(() => Call(wrong));

        var client = HttpUtils.Client;
        HttpUtils.Client = new HttpClient { MaxResponseContentBufferSize = 1000 };
        server.Answer = static (_, reply) => { while (true) reply.OutputStream.Write(new byte[500]); };
        Assert.Contains("Failed WebException", Assert.Throws<ZQException>(() => HttpUtils.sendPostRequest(server.Url, "{}")).Message);
        HttpUtils.Client = client;
    }

    [Fact]
    public void A_text_makes_only_the_types_that_are_meant_for_it()
    {
        var reader = new JSONSerDe<object>("type");
        Assert.Equal("a@b", Assert.IsType<FBUserData>(reader.DeSerialize("""{"type":"ZQ.FBUserData","email":"a@b"}""")).email);
        foreach (string type in new[] { "System.IO.FileInfo", "ZQ.StatsController", "" })
            Assert.StartsWith($"Unable to find type {type} for data ",
                Assert.ThrowsAny<Exception>(() => reader.DeSerialize($$"""{"type":"{{type}}"}""")).Message);
        Assert.Throws<InvalidCastException>(() => new JSONSerDe<VaskAudit>("type").DeSerialize("""{"type":"ZQ.FBUserData"}"""));
    }
}

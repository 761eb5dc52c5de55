namespace Zolo.Showcase;

using SkiaSharp;
using TrovServer;
using TrovServer.Authentication;
using TrovServer.Game;
using TrovServer.Leaderboard;
using TrovServer.Other;
using Zolo.Engine;

/// <summary>A game backend on this machine with made-up players, so that the online rooms can be seen and played.</summary>
public static class SampleBackend
{
    const int stake = 100, prize = 400, reward = 200;

    static readonly Player me = new()
    {
        name = "Riya Sen", country = "India", userId = "48213", currentCoin = 1250, totalWinCoin = 8400, level = 12, currentXP = 640, targetXP = 1000,
        totalWinMatch = 86, totalPlayedMatch = 143, mostPlayedGames = ["2", "20", "24", "1"],
    };

    /// <summary>Some have photos as people take them, of any shape; one was cut off on its way, and one player has none.</summary>
    static readonly (string Name, string Face)[] people =
    [
        ("Anika", "peacock"), ("Harpreet", "square"), ("Zuri", "woman-curls"), ("Pim", "broad"), ("Kenji", "cut"),
        ("Malik", "tall"), ("Noor", "woman-headscarf"), ("Mateo", "square"), ("Olive", ""), ("Freja", "broad"),
    ];

    static readonly Random random = new(1);

    /// <summary>Where it can be reached until the program ends.</summary>
    public static string Start()
    {
        var server = new LocalBackend();
        me.pictureUrl = server.Address + "/faces/fox";
        server.Answer = path => Answer(path, server);
        // Drawn here and now: the program lets go of its pictures in its own time, while the server answers on another thread.
        var faces = people.Select(static one => one.Face).Append("fox").Distinct().ToDictionary(static face => "/faces/" + face, Picture);
        server.File = path => faces.GetValueOrDefault(path);
        return server.Address;
    }

    static byte[]? Picture(string face) => face switch
    {
        "" => null,
        "square" => Photo(300, 300),
        "broad" => Photo(400, 240),
        "tall" => Photo(240, 400),
        "cut" => Photo(300, 300)[..2000],
        _ => Pictures.Get("hub/faces/" + face).Render(256, 256)!.Encode(SKEncodedImageFormat.Png, 90).ToArray(),
    };

    /// <summary>Somebody on the beach, with light up to the corners.</summary>
    static byte[] Photo(int width, int height)
    {
        using var film = SKSurface.Create(new SKImageInfo(width, height));
        var (canvas, middle) = (film.Canvas, new SKPoint(width / 2f, height / 2f));
        canvas.Clear(0xFFBDE8FF);
        Circle(0xFFF3D9A0, 0, width + 90, width);
        Circle(0xFF2F7D6B, 0, 150, 90);
        Circle(0xFF8A5A3C, 0, 0, 62);
        Circle(0xFF2B1B16, 0, -34, 50);
        Circle(0xFF8A5A3C, 0, 8, 52);
        return film.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 90).ToArray();

        void Circle(uint colour, float x, float y, float radius)
        {
            using var paint = new SKPaint { Color = colour, IsAntialias = true };
            canvas.DrawCircle(middle.X + x, middle.Y + y, radius, paint);
        }
    }

    static string Answer(string path, LocalBackend server)
    {
        string Body() => server.Asked.Last(one => one.Path == path).Body;
        lock (random)
        {
            switch (path.Split('?')[0])
            {
                case WebRequestData.AuthenticationApi: return Json.Write(new AuthResponse { data = new() { token = "sample", player = me } });
                case "/api/other-player-info" or WebRequestData.PlayerInfoApi: return Json.Write(new PlayerResponse { data = new() { player = me } });
                case "/api/leaderboard": return Json.Write(new LeaderboardResponse { data = new() { globalLeaderBoard = Board(server) } });
                case WebRequestData.RewardApi:
                    me.currentCoin += reward;
                    return Json.Write(new RewardResponseData { data = new() { rewardAmount = reward } });
                case WebRequestData.GameStartApi:
                    me.currentCoin -= stake;
                    int wanted = Json.Read<GameStartRequest>(Body())!.totalPlayer;
                    var others = people.OrderBy(static _ => random.Next()).Take(wanted)
                        .Select(one => new Player { name = one.Name, level = random.Next(3, 30), pictureUrl = $"{server.Address}/faces/{one.Face}" });
                    return Json.Write(new GameStartResponse { data = new() { matchInfo = new() { matchId = "sample",
                        gameMatchCoin = stake, matchWinCoin = prize, players = [.. others] } } });
                case WebRequestData.GameOverApi:
                    if (Json.Read<GameOverRequest>(Body())!.position == 1) me.currentCoin += prize;
                    return Json.Write(new GameOverResponse { data = new() { player = me } });
                default: return "404";
            }
        }
    }

    static LeaderBoard Board(LocalBackend server)
    {
        var board = new LeaderBoard();
        for (int i = 0; i < people.Length; i++)
            board.leaderboard.Add(new() { position = i + 1, name = people[i].Name, level = 24 - i,
                coin = 41200 - 3100 * i, pictureUrl = $"{server.Address}/faces/{people[i].Face}" });
        board.leaderboard[5] = board.myInfo = new() { position = 6, name = me.name, level = me.level, coin = 25700, pictureUrl = me.pictureUrl };
        return board;
    }
}

namespace Zolo.Tests;

using TrovServer;
using TrovServer.Authentication;
using TrovServer.Game;
using Zolo.Engine;
using Zolo.Showcase;

/// <summary>A game backend that keeps accounts: each match costs its stake once, and has one result, however often it is told.</summary>
sealed class CoinBank
{
    public const int Stake = 100, Prize = 400, Purse = 1000;

    readonly Lock gate = new();
    readonly Dictionary<string, int> purses = [];
    readonly Dictionary<string, string> owners = [];
    readonly List<string> book = [];

    /// <summary>What has left the purses and what came back, in order, such as "m1 -100".</summary>
    public string[] Book { get { lock (gate) return [.. book]; } }

    /// <summary>How results are answered instead. Only "cut" and "late" have been counted then.</summary>
    public string? Trouble { get; set; }

    /// <summary>Tokens that are no longer good.</summary>
    public bool IsForgetful { get; set; }

    public void Fill(string player, int coins) { lock (gate) purses[player] = coins; }

    public int PurseOf(string player) { lock (gate) return purses.GetValueOrDefault(player, Purse); }

    public string Answer(LocalBackend.Question asked)
    {
        lock (gate)
        {
            if (asked.Path == WebRequestData.AuthenticationApi)
            {
                IsForgetful = false;
                string player = Json.Read<AuthRequest>(asked.Body)!.fbId.Length > 0 ? "person" : "guest";
                return Json.Write(new AuthResponse { data = new() { token = "secret of " + player, player = Record(player) } });
            }
            if (IsForgetful || asked.Token?.Split(' ')[^1] is not ("guest" or "person")) return "401";
            string owner = asked.Token.Split(' ')[^1];
            switch (asked.Path)
            {
                case WebRequestData.PlayerInfoApi: return Json.Write(new PlayerResponse { data = new() { player = Record(owner) } });
                case WebRequestData.GameStartApi:
                    string match = "m" + (owners.Count + 1);
                    owners[match] = owner;
                    Pay(match, owner, -Stake);
                    var others = Enumerable.Range(1, Json.Read<GameStartRequest>(asked.Body)!.totalPlayer).Select(static i => new Player { name = "Foe " + i });
                    var drawn = new MatchInfo { matchId = match, matchWinCoin = Prize, players = [.. others] };
                    return Json.Write(new GameStartResponse { data = new() { matchInfo = drawn } });
                case WebRequestData.GameOverApi: return End(owner, Json.Read<GameOverRequest>(asked.Body)!);
                default: return "404";
            }
        }
    }

    string End(string owner, GameOverRequest result)
    {
        if (Trouble is not (null or "cut" or "late")) return Trouble;
        if (owners.GetValueOrDefault(result.matchId) != owner) return "403";
        if (book.Count(line => line.StartsWith(result.matchId + " ")) > 1) return "409";
        Pay(result.matchId, owner, result.position == 1 ? Prize : 0);
        return Trouble ?? Json.Write(new GameOverResponse { data = new() { player = Record(owner) } });
    }

    void Pay(string match, string player, int coins)
    {
        purses[player] = PurseOf(player) + coins;
        book.Add($"{match} {coins:+0;-0;0}");
    }

    Player Record(string player) => new() { userId = player, name = player, currentCoin = PurseOf(player) };
}

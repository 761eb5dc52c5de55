namespace TrovServer.Game;

using HttpStatusCode = System.Net.HttpStatusCode;
using Zolo.Engine;

/// <summary>Asks the backend for a match, and tells it how one has ended.</summary>
public sealed class GameDataManager
{
    public void GameStart(int gameId, int totalPlayer, string gameMode, Action<MatchInfo?> matchInfoCallback) =>
        Post<GameStartResponse>(RequestType.GAME_START, Json.Write(new GameStartRequest { gameId = gameId, totalPlayer = totalPlayer, gameMode = gameMode }),
            (reply, _) => matchInfoCallback(reply?.data.matchInfo));

    public void GameOver(string matchId, int position, int totalRound, Action<GameOverData?> gameoverCallback) =>
        GameOver(matchId, position, totalRound, (result, _) => gameoverCallback(result));

    /// <param name="gameoverCallback">is also told how the backend has refused</param>
    internal void GameOver(string matchId, int position, int totalRound, Action<GameOverData?, HttpStatusCode?> gameoverCallback) =>
        Post<GameOverResponse>(RequestType.GAME_OVER, Json.Write(new GameOverRequest { matchId = matchId, position = position, totalRound = totalRound }),
            (reply, refusal) => gameoverCallback(reply?.data, refusal));

    static void Post<T>(RequestType type, string request, Action<T?, HttpStatusCode?> answer) where T : WebResponse, new() =>
        WebRequest.Post(WebRequestData.GetUrl(type), request, (text, refusal) =>
        {
            var reply = LenientJson.Read<T>(text);
            if (reply is not null) Log.Info(reply.message);
            answer(reply, refusal);
        }, WebRequestData.AuthorizationToken);
}

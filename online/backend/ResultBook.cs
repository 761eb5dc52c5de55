namespace TrovServer.Game;

using HttpStatusCode = System.Net.HttpStatusCode;
using Zolo.Engine;

/// <summary>
/// The matches that were paid for and whose end the backend has not confirmed. They are kept on the disk, so that neither a bad
/// answer nor a closed program costs a prize. A match stands here from its draw on, as lost: whoever pulls the plug has given
/// it up. By its id the backend counts it once, however often it is told.
/// </summary>
sealed class ResultBook(GameDataManager games)
{
    const int lost = -1, mostRefusals = 5;

    /// <summary>No credential belongs in here: it is told with those of the player's next login.</summary>
    internal sealed class Result
    {
        public string player = "", match = "";
        public int position = lost, rounds = 1, refusals;
    }

    readonly HashSet<Result> onTheWay = [];
    readonly List<Action> waiting = [];
    List<Result>? results;
    Result? played;

    static string File => DataFolder.PathOf("match_results.json");

    List<Result> Results => results ??= [.. SafeFile.LoadText(File, Json.Read<List<Result>>)?.OfType<Result>() ?? []];

    /// <summary>The id of whoever is signed in; empty when nobody is. Nobody tells another one's results.</summary>
    public string Player { get; set; } = "";

    /// <param name="isPlayed">false when the player has left before it was drawn</param>
    public void Begin(string player, string match, bool isPlayed)
    {
        var drawn = new Result { player = player, match = match };
        if (isPlayed) played = drawn;
        Results.Add(drawn);
        Save();
    }

    /// <summary>Tells the end of the match in play, and calls back with the answer. False when there is none.</summary>
    public bool End(int position, int rounds, Action<GameOverData?> answer)
    {
        if (played is not { } ended) return false;
        played = null;
        (ended.position, ended.rounds) = (position, rounds);
        Save();
        if (ended.player == Player) Tell(ended, answer);
        return true;
    }

    /// <summary>The match in play has no other end than to be lost.</summary>
    public bool GiveUp(Action<GameOverData?> answer) => End(lost, 1, answer);

    /// <summary>Tells the player's results that wait, one after the other: each answer holds the coins after it.</summary>
    public void TellAll(Action<GameOverData?> answer)
    {
        var due = new Queue<Result>(Results.Where(IsDue));
        TellNext();

        void TellNext()
        {
            while (due.TryDequeue(out var next))
                if (IsDue(next))
                {
                    Tell(next, result =>
                    {
                        answer(result);
                        TellNext();
                    });
                    return;
                }
        }
    }

    /// <summary>Goes on at once, or when all that is being told has been answered.</summary>
    public void WhenTold(Action next)
    {
        if (onTheWay.Count == 0) next();
        else waiting.Add(next);
    }

    bool IsDue(Result result) => result.player == Player && result != played && !onTheWay.Contains(result) && Results.Contains(result);

    void Tell(Result result, Action<GameOverData?> answer)
    {
        onTheWay.Add(result);
        games.GameOver(result.match, result.position, result.rounds, (data, refusal) =>
        {
            onTheWay.Remove(result);
            // An answer that doesn't name the player confirms nothing: so a backend tells of a failure, too.
            bool isTaken = data?.player.userId is { Length: > 0 } named && named == result.player;
            if (!isTaken) result.refusals += data is null ? WeightOf(refusal) : 1;
            if (isTaken || result.refusals >= mostRefusals) Results.Remove(result);
            Save();
            answer(data);
            if (onTheWay.Count > 0) return;
            Action[] all = [.. waiting];
            waiting.Clear();
            foreach (var next in all) next();
        });
    }

    static int WeightOf(HttpStatusCode? refusal) => refusal switch
    {
        // Asking again would change nothing.
        HttpStatusCode.BadRequest or HttpStatusCode.Conflict or HttpStatusCode.Gone or HttpStatusCode.UnprocessableEntity => mostRefusals,
        // These are about the login or the hour, not about the match.
        HttpStatusCode.Unauthorized or HttpStatusCode.RequestTimeout or HttpStatusCode.TooManyRequests => 0,
        // A server that is being mended says so too, but not for ever.
        >= HttpStatusCode.BadRequest and < HttpStatusCode.InternalServerError => 1,
        _ => 0,
    };

    void Save() => SafeFile.WriteAside(File, Json.WriteBytes(Results));
}

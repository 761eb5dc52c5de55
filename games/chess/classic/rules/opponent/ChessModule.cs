namespace Zolo.Chess.Opponent;

/// <summary>Hears the computer's moves, on whatever thread they were found.</summary>
public interface ChessCallback
{
    /// <summary>
    /// A move after its number, such as "12... Ng8f6" or "13. exd8Q", or "invalid" when there is none: the position cannot
    /// be read, or the game is over.
    /// </summary>
    void moveFromAI(string s);
}

/// <summary>
/// The computer as the board talks to it: positions go in, moves come back through the callback. It thinks beside the
/// game; a newer position or game ends what it was thinking about, and nothing more is heard of that.
/// </summary>
/// <param name="beside">runs work off the caller's thread</param>
/// <param name="clock">seconds; when it stands still, only <see cref="PositionsPerSecond"/> ends a search</param>
public sealed class ChessModule(int seed, Action<Action> beside, Func<double> clock)
{
    /// <summary>Enough to play well, and as a rule done long before the time is up.</summary>
    const int PositionsPerSecond = 400_000;

    ChessCallback? callback;
    Thinker player = new(new(seed), clock);
    Skill skill = Skill.For(2500);
    Position position;
    double seconds;
    int question;

    /// <summary>Starts a game. When the person plays black, the first move of white follows at once.</summary>
    /// <param name="thinkingTime">the most that a move may take, in milliseconds</param>
    /// <param name="elo">see <see cref="Skill.For"/></param>
    public string startModule(ChessCallback callback, bool isHumanWhite, int thinkingTime, int elo)
    {
        this.callback = callback;
        player = new(new(seed += 1), clock);
        seconds = thinkingTime / 1000.0;
        skill = Skill.For(elo);
        skill = skill with { Positions = Math.Min(skill.Positions, (long)(seconds * PositionsPerSecond)) };
        Position.TryRead("rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 0 1", out position);
        Interlocked.Increment(ref question);
        if (!isHumanWhite) Answer();
        return $"ready, strength {elo}";
    }

    /// <summary>Asks for the move of the side to move.</summary>
    public string setFANBoard(string fan)
    {
        if (!Position.TryRead(fan, out var read))
        {
            callback?.moveFromAI("invalid");
            return "invalid";
        }
        position = read;
        Answer();
        return "thinking";
    }

    /// <summary>Plays the person's move after the computer's last one and answers it. Squares count from a1 = 0 to h8 = 63.</summary>
    /// <param name="promote">what a pawn becomes: 1 knight, 2 bishop, 3 rook, 4 queen; else 0</param>
    public string humanMove(int from, int to, int promote)
    {
        var move = position.LegalMoves().Find(move => move.From == from && move.To == to && (int)move.Becomes == promote);
        if (move.IsNone) return "invalid";
        position.Play(move);
        Answer();
        return "thinking";
    }

    void Answer()
    {
        int asked = Interlocked.Increment(ref question);
        var (player, position, heard) = (this.player, this.position, callback);
        bool IsOutdated() => Volatile.Read(ref question) != asked;
        beside(() =>
        {
            Move move;
            lock (player) move = player.Choose(position, skill, seconds, IsOutdated);
            if (IsOutdated()) return;
            string answer = "invalid";
            if (!move.IsNone)
            {
                answer = $"{position.MoveNumber}{(position.Side == 0 ? "." : "...")} {position.Text(move)}";
                position.Play(move);
                this.position = position;
            }
            heard?.moveFromAI(answer);
        });
    }
}

namespace Zolo.Chess.Tests;

using System.Diagnostics;
using Zolo.Chess.Opponent;

public class OpponentTests
{
    static double Clock() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    [Theory]
    [InlineData(2, "kbK5/pp6/1P6/8/8/8/8/R7 w - - 0 1")]
    [InlineData(2, "r2qkb1r/pp2nppp/3p4/2pNN1B1/2BnP3/3P4/PPP2PPP/R2bK2R w KQkq - 1 1")]
    [InlineData(2, "4kb1r/p2n1ppp/4q3/4p1B1/4P3/1Q6/PPP2PPP/2KR4 w k - 1 1")]
    [InlineData(2, "r1b2k1r/ppp1bppp/8/1B1Q4/5q2/2P5/PPP2PPP/R3R1K1 w - - 1 1")]
    [InlineData(2, "6k1/pp4p1/2p5/2bp4/8/P5Pb/1P3rrP/2BRRN1K b - - 0 1")]
    [InlineData(2, "8/8/8/8/2k5/8/K1p5/1r6 b - - 0 1")]
    [InlineData(3, "r5rk/5p1p/5R2/4B3/8/8/7P/7K w - - 0 1")]
    [InlineData(3, "3r1r1k/1p3p1p/p2p4/4n1NN/6bQ/1BPq4/P3p1PP/1R5K w - - 1 1")]
    [InlineData(3, "3q1r1k/2p4p/1p1pBrp1/p2Pp3/2PnP3/5PP1/PP1Q2K1/5R1R w - - 1 1")]
    [InlineData(3, "6k1/ppp2ppp/8/2n2K1P/2P2P1P/2Bpr3/PP4r1/4RR2 b - - 0 1")]
    [InlineData(3, "R6R/1r3pp1/4p1kp/3pP3/1r2qPP1/7P/1P1Q3K/8 w - - 1 1")]
    [InlineData(3, "3r4/pR2N3/2pkb3/5p2/8/2B5/qP3PPP/4R1K1 w - - 1 1")]
    public void The_strongest_level_mates_in_the_fewest_moves_against_any_defence(int moves, string fen)
    {
        Position.TryRead(fen, out var position);
        Thinker player = new(new(1), Clock);
        Assert.True(Mates(position, moves), "no mate in time");

        bool Mates(Position position, int left)
        {
            position.Play(player.Choose(position, Skill.For(2500), 5));
            var replies = position.LegalMoves();
            if (replies.Count == 0) return position.IsCheck;
            return left > 1 && replies.TrueForAll(reply =>
            {
                var next = position;
                next.Play(reply);
                return Mates(next, left - 1);
            });
        }
    }

    [Theory]
    [InlineData(100, 500)]
    [InlineData(500, 1500)]
    [InlineData(1500, 2500)]
    public void A_higher_level_wins_most_games(int lower, int higher)
    {
        const int games = 16;
        int wins = 0, losses = 0;
        Parallel.For(0, games, new ParallelOptions { MaxDegreeOfParallelism = 4 }, game =>
        {
            Position.TryRead(Positions.Start, out var position);
            Thinker[] players = [new(new(game), () => 0), new(new(game + games), () => 0)];
            Skill[] skills = [Cheap(higher), Cheap(lower)];
            for (int ply = game; ply < game + 240; ply++)
            {
                var move = players[ply % 2].Choose(position, skills[ply % 2], 1);
                if (!move.IsNone) position.Play(move);
                else if (position.IsCheck) Interlocked.Increment(ref ply % 2 == 1 ? ref wins : ref losses);
                if (move.IsNone || position.IsBare) break;
            }
        });
        Assert.True(wins >= losses + games / 2, $"{wins} won, {losses} lost of {games}");

        static Skill Cheap(int elo) => Skill.For(elo) with { Positions = 12_000 };
    }

    [Theory]
    [InlineData("4k3/8/8/8/8/8/8/R3K3 w Q - 0 31")]
    [InlineData("8/8/8/3k4/8/8/4B3/3NK3 w - - 0 60")]
    public void It_knows_how_to_finish_off_a_lone_king(string fen)
    {
        Position.TryRead(fen, out var position);
        Thinker player = new(new(1), () => 0);
        for (int ply = 0; ply < 120; ply++)
        {
            var move = player.Choose(position, Skill.For(2500) with { Positions = 60_000 }, 1);
            if (move.IsNone) break;
            position.Play(move);
        }
        Assert.True(position.IsCheck && position.LegalMoves().Count == 0);
    }

    [Fact]
    public void The_module_answers_in_words_that_the_rules_read_one_way_only()
    {
        Heard heard = new();
        ChessModule module = new(3, work => work(), () => 0);
        module.startModule(heard, isHumanWhite: false, thinkingTime: 100, elo: 100);
        Assert.Matches("^1\\. ([a-h][34]|N[bg]1[acfh]3)$", heard.Last);
        foreach (var (fen, answer) in new[]
        {
            ("7k/5K2/8/8/8/8/8/6R1 b - - 0 7", "7... Kh8h7"), ("7k/P7/8/8/8/8/8/K7 w - - 0 9", "9. a8Q"),
            ("1r5k/P7/8/8/8/8/8/K7 w - - 0 9", "9. axb8Q"), ("7k/8/8/8/8/8/8/K7 w - - 0 1 nonsense", "1. Ka1"),
            ("7k/5Q2/6K1/8/8/8/8/8 b - - 0 9", "invalid"), ("rubbish", "invalid"),
        })
        {
            module.startModule(heard, true, 1000, 2500);
            module.setFANBoard(fen);
            Assert.StartsWith(answer, heard.Last);
        }
        module.startModule(heard, true, 1000, 100);
        Assert.Equal("invalid", module.humanMove(12, 36, 0));
        module.humanMove(12, 28, 0);
        Assert.StartsWith("1... ", heard.Last);
    }

    [Fact]
    public void It_stops_in_time_and_forgets_questions_that_no_longer_matter()
    {
        Heard heard = new();
        List<Thread> threads = [];
        // Time passes by looking at the clock, so that a busy machine changes nothing.
        double now = 0, tick = 0.01;
        ChessModule module = new(3, work => { threads.Add(new(() => work())); threads[^1].Start(); }, () => now += tick);
        module.startModule(heard, true, 300, 2500);
        module.setFANBoard(Positions.Crowded);
        threads[^1].Join();
        Assert.InRange(now, 0.15, 0.35);
        Assert.Equal(1, heard.Count);

        tick = 0;
        module.startModule(heard, true, 60_000, 2500);
        module.setFANBoard(Positions.Crowded);
        module.startModule(heard, true, 300, 100);
        threads.ForEach(thread => thread.Join());
        Assert.Equal(1, heard.Count);
    }

    sealed class Heard : ChessCallback
    {
        public string Last { get; private set; } = "";
        public int Count { get; private set; }
        public void moveFromAI(string s) => (Last, Count) = (s, Count + 1);
    }
}

namespace Zolo.Chess.Tests;

using Zolo.Chess.Opponent;

/// <summary>The rules of the table and those of the computer are written apart: they must never disagree.</summary>
public class EnginesTests
{
    [Fact]
    public void Rules_and_search_agree_after_every_move_of_whole_games()
    {
        for (int seed = 0; seed < 40; seed++) PlayInStep(seed);
    }

    static void PlayInStep(int seed)
    {
        Answers rules = new();
        Position.TryRead(Positions.Start, out var position);
        Thinker[] players = [new(new(seed), () => 0), new(new(~seed), () => 0)];
        Skill[] skills = [Skill.For(100), Skill.For(seed % 2 == 0 ? 100 : 500) with { Positions = 2_000 }];
        for (int ply = 0; ply < 300; ply++)
        {
            var move = players[ply % 2].Choose(position, skills[ply % 2], 1);
            if (move.IsNone) return;
            string text = position.Text(move);
            bool isPromotion = move.Becomes != Kind.Pawn;
            position.Play(move);
            // A new piece is named at once or chosen afterwards.
            var answers = !isPromotion
                ? rules.Play(text)
                : seed % 3 == 0 ? rules.Play(text[..^1] + "=" + text[^1]) : rules.Send("move " + text[..^1], "promote " + text[^1]);

            string where = $"seed {seed}, {text}: {rules.Fen}";
            Assert.True(Position.TryRead(rules.Fen, out var told), where);
            Assert.True((position.Key, position.Quiet, position.MoveNumber) == (told.Key, told.Quiet, told.MoveNumber), where);
            var legal = position.LegalMoves();
            Assert.True(Verdict(position, legal.Count) == (Array.Find(answers, answer => answer.StartsWith("KingCheckInfo")) ?? ""), where);
            for (int square = 0; square < 64; square++)
            {
                if ((position.Of(position.Side) >> square & 1) == 0) continue;
                var targets = legal.FindAll(move => move.From == square).Select(move => Name(move.To)).Distinct().Order();
                Assert.True(targets.SequenceEqual(rules.Targets(Name(square)).Trim('[', ']').Split(' ', StringSplitOptions.RemoveEmptyEntries).Order()),
                    $"{where} from {Name(square)}");
            }
            if (position.IsBare) return;
        }
    }

    static string Verdict(in Position position, int moves) =>
        position.IsCheck ? $"KingCheckInfo False {(position.Side == 0 ? "WHITE" : "BLACK")}_KING {Name(position.King(position.Side))} {moves == 0}"
        : moves == 0 || position.IsBare ? "KingCheckInfo True NONE   False" : "";

    static string Name(int square) => $"{(char)('a' + square % 8)}{square / 8 + 1}";
}

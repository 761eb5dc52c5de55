namespace Zolo.Chess.Opponent;

enum Bound : byte { None, AtLeast, AtMost, Exact }

/// <summary>What the search found out about a position when it met it before.</summary>
readonly record struct Memo(ulong Key, Move Best, short Score, sbyte Depth, Bound Bound);

/// <summary>Remembers positions; newer ones take the place of older ones.</summary>
sealed class Memory(int places)
{
    readonly Memo[] memos = new Memo[places];

    public Memo Recall(ulong key)
    {
        var memo = memos[Place(key)];
        return memo.Key == key ? memo : default;
    }

    public void Keep(Memo memo)
    {
        ref var place = ref memos[Place(memo.Key)];
        // A worse known result of the same position is kept out, its best move is not lost.
        if (place.Key == memo.Key && memo.Bound != Bound.Exact && place.Depth > memo.Depth + 3) return;
        if (memo.Best.IsNone && place.Key == memo.Key) memo = memo with { Best = place.Best };
        place = memo;
    }

    int Place(ulong key) => (int)Math.BigMul(key, (ulong)memos.Length, out _);
}

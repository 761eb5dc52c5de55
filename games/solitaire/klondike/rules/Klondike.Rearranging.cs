namespace ClassicSolitaire;

using Zolo.Patience;

/// <summary>Looks ahead, once nothing fits any more, at all that can be done with the open cards on the table.</summary>
public sealed partial class Klondike
{
    /// <summary>A hint must not take long. Hardly a lost game has as many; one that has counts as open.</summary>
    const int mostTables = 20_000;

    /// <summary>Whether cards can be moved about until one is turned up, or one of stock and waste fits.</summary>
    bool CanRearrange
    {
        get
        {
            HashSet<string> seen = [Layout];
            Queue<Klondike> tables = new([Copy()]);
            while (tables.TryDequeue(out var table))
            {
                if (table.IsDeckAndEmptyDeckHasMatchCards || seen.Count > mostTables) return true;
                foreach (var (from, place, to) in table.MovesOnTheTable())
                {
                    if (place > 0 && place == from.Hidden) return true;
                    int back = to.Count;
                    from.MoveTo(to, place);
                    if (seen.Add(table.Layout)) tables.Enqueue(table.Copy());
                    to.MoveTo(from, back);
                }
            }
            return false;
        }
    }

    List<(Pile From, int Place, Pile To)> MovesOnTheTable()
    {
        List<(Pile, int, Pile)> moves = [];
        foreach (var to in lower)
        {
            foreach (var from in lower)
                for (int place = from.Hidden; place < from.Count; place++)
                    if (FitsLower(to, from.Cards[place]) && !MovesWholeColumn(place, to)) moves.Add((from, place, to));
            foreach (var up in upper)
            {
                // It serves none unless another suit is behind: all that could lie on it are up as well.
                if (up.Top is { } down && FitsLower(to, down) && Array.Exists(upper, other => other.Count < up.Count - 1)) moves.Add((up, up.Count - 1, to));
                if (to.Top is { } top && FitsUpper(up, top)) moves.Add((to, to.Count - 1, up));
            }
        }
        return moves;
    }

    // From one empty place to another: nothing is won by it.
    static bool MovesWholeColumn(int place, Pile to) => place == 0 && to.Count == 0;

    Klondike Copy()
    {
        var copy = new Klondike([]);
        for (int i = 0; i < Piles.Count; i++)
        {
            copy.Piles[i].Cards.AddRange(Piles[i].Cards);
            copy.Piles[i].Hidden = Piles[i].Hidden;
        }
        return copy;
    }

    /// <summary>For each card on the table the one below it: which column is which makes no difference.</summary>
    string Layout
    {
        get
        {
            Span<char> below = stackalloc char[52];
            below.Clear();
            foreach (var pile in upper) Note(pile, 'A', below);
            foreach (var pile in lower) Note(pile, 'K', below);
            return new(below);

            static void Note(Pile pile, char last, Span<char> below)
            {
                foreach (var card in pile.Cards)
                {
                    int number = (int)card.CardType * 13 + card.Value - 2;
                    below[number] = last;
                    last = (char)('a' + number);
                }
            }
        }
    }
}

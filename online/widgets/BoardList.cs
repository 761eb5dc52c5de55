namespace Zolo.Online;

using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// A leaderboard on paper: as many rows as are asked for, each 80 high, the rest by scrolling. Rows are made once and used
/// again by the next board.
/// </summary>
public sealed class BoardList : Panel
{
    readonly Func<Image> sign;
    readonly Rows rows = new();
    readonly ScrollView view;

    /// <summary>At which no row is hidden; never less than ten rows need.</summary>
    public float FullHeight => Math.Max(rows.Height, 10 * BoardRow.High) + 28;

    BoardList(Func<Image> sign)
    {
        this.sign = sign;
        view = Add(new ScrollView(rows).Fill(0, 10, 0, 18));
        view.ClipRadius = 24;
    }

    /// <summary>Counts matches won.</summary>
    public static BoardList OfCups() => new(static () => Texts.Sign("trophy", 32));
    public static BoardList OfCoins() => new(static () => new Image("table/chips/coin-1", "Coin").Sized(36, 36));

    /// <summary>Hides all rows and goes back to the top.</summary>
    public void Clear()
    {
        foreach (var row in rows.Children) row.Active = false;
        view.Offset = 0;
        Fit(0);
    }

    /// <summary>Shows one more entry, in the next row.</summary>
    public BoardRow Add(BoardEntry entry)
    {
        int next = 0;
        while (next < rows.Children.Count && rows.Children[next].Active) next++;
        var row = next < rows.Children.Count ? (BoardRow)rows.Children[next] : rows.Add(new BoardRow(sign()));
        row.At(BoardRow.Wide / 2, BoardRow.High * (next + 0.5f)).Active = true;
        row.Show(entry);
        Fit(next + 1);
        return row;
    }

    void Fit(int count) => rows.Size = new(BoardRow.Wide, BoardRow.High * count);

    /// <summary>Fine lines part the rows that have no ground of their own.</summary>
    sealed class Rows : Node
    {
        protected override void Draw(Painter painter)
        {
            for (int i = 1; i < Children.Count && Children[i].Active; i++)
                if (((BoardRow)Children[i - 1]).IsPlain && ((BoardRow)Children[i]).IsPlain)
                    painter.Rect(26, BoardRow.High * i - 1, Width - 52, 2, Palette.Of(0xE8C792), 1);
        }
    }
}

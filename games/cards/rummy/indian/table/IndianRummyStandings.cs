namespace IndianRummy;

using Zolo.Engine;
using Zolo.Rummy;
using ZoloKit.UI;

/// <summary>The end: everybody's hand lies open, the cheapest first.</summary>
public sealed class IndianRummyStandings : Component
{
    readonly EndPanel panel = new(1180, head: 124) { TallWidth = 704 };

    public bool IsOpen => panel.IsOpen;

    protected override void Awake() => Node.Fill().Add(panel);

    /// <param name="faceOf">face and name of a seat</param>
    public void Show(IReadOnlyList<IndianRummyPlayer> standings, Func<int, AvatarUI> faceOf)
    {
        panel.PaperFor = width =>
        {
            float high = width > 800 ? Math.Min(104, 440f / standings.Count) : 184;
            var rows = new Node("Rows").Sized(width, high * standings.Count);
            for (int i = 0; i < standings.Count; i++)
                rows.Add(MakeRow(standings[i], faceOf(standings[i].playerIndex), new(width, high - 6), isWinner: i == 0)).At(width / 2, high * (i + 0.5f));
            return rows;
        };
        int winner = standings[0].playerIndex;
        if (winner == 0)
        {
            panel.Show(Ending.Won, $"You have only runs and sets: the pot of {IndianRummyTable.Ante * standings.Count} chips is yours");
            return;
        }
        string lack = LackOf(standings.First(static seat => seat.playerIndex == 0));
        panel.Show(Ending.Lost, $"{faceOf(winner).AvatarName!.Text} has only runs and sets{lack}");
    }

    /// <summary>Why groups that look complete cost their points all the same.</summary>
    static string LackOf(IndianRummyPlayer seat) =>
        seat.comboTypes.Contains(ComboType.FirstLifeNeeded) ? "; yours need a run without a joker first"
        : seat.comboTypes.Contains(ComboType.SecondLifeNeeded) ? "; yours need a second run first" : "";

    static HandRow MakeRow(IndianRummyPlayer seat, AvatarUI view, System.Numerics.Vector2 size, bool isWinner) => new(view, seat.Score, isWinner, size)
    {
        IsWild = IndianRummyCard.IsMarked, Groups = seat.allCards, Names = IndianRummyUIManager.NamesOf(seat),
    };
}

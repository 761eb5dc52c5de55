namespace IndianRummy;

using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;
using ZoloKit.UI;

/// <summary>The end: everybody's hand lies open, the cheapest first.</summary>
public sealed class IndianRummyStandings : Component
{
    const float width = 1180, height = 696;

    readonly Label title = Texts.Big("You Win", 52);
    readonly Node rows = new("Rows");
    PanelMotion motion = null!;

    public required Action Leave { get; init; }
    public required Action Restart { get; init; }

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var window = Node.Add(new Node("Standings")).Sized(width, height).Anchored(0.5f, 0.5f);
        window.Add(title).At(width / 2, 34);
        window.Add(new Panel()).Sized(width, 548).At(width / 2, 68 + 274);
        window.Add(rows).Sized(width - 40, 524).At(width / 2, 68 + 270);
        window.Add(new PushButton("Menu", Palette.Amethyst, Leave, "home", 250, 72)).At(width / 2 - 140, height - 36);
        window.Add(new PushButton("Play again", Palette.Marigold, Restart, null, 250, 72)).At(width / 2 + 140, height - 36);
        motion = new PanelMotion(Node, window);
        Node.Active = false;
    }

    /// <param name="faceOf">face and name of a seat</param>
    public void Show(IReadOnlyList<IndianRummyPlayer> standings, Func<int, AvatarUI> faceOf)
    {
        title.Text = standings[0].playerIndex == 0 ? "You Win" : "You Lost";
        rows.DestroyChildren();
        float high = rows.Height / standings.Count;
        for (int i = 0; i < standings.Count; i++)
            rows.Add(MakeRow(standings[i], faceOf(standings[i].playerIndex), high, isWinner: i == 0)).At(rows.Width / 2, high * (i + 0.5f));
        motion.Open(seconds: 0.3);
    }

    static HandRow MakeRow(IndianRummyPlayer seat, AvatarUI view, float high, bool isWinner) => new(view, seat.Score, isWinner, new(width - 40, high - 6))
    {
        IsWild = IndianRummyCard.IsMarked, Groups = seat.allCards, Names = seat.comboTypes.ConvertAll(IndianRummyScreen.NameOf),
    };
}

using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;
using ZoloKit.UI;

namespace IndianRummy;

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
            rows.Add(MakeRow(standings[i], faceOf(standings[i].playerIndex), high, i == 0)).At(rows.Width / 2, high * (i + 0.5f));
        motion.Open(seconds: 0.3);
    }

    static Node MakeRow(IndianRummyPlayer seat, AvatarUI view, float high, bool isWinner)
    {
        var row = new Node("Row").Sized(width - 40, high - 6);
        float middle = row.Height / 2, card = Math.Min(80, high * 0.53f);
        if (isWinner) row.Add(new Plate { Radius = 22, Tone = winner }).Sized(row.Width, row.Height).At(row.Size / 2);
        row.Add(new Image(view.AvatarImage!.Art, "Face") { Clips = true, ClipRadius = 32 }).Sized(64, 64).At(50, middle);
        if (isWinner) row.Add(new Image("table/seat/crown")).Sized(44, 32).At(74, middle - 32);
        row.Add(new Label(view.AvatarName!.Text, 24, 700, Palette.Plum) { Align = Align.Left, Fits = true }).Sized(130, 32).At(162, middle - 16);
        row.Add(new Label(seat.Score.ToString(System.Globalization.CultureInfo.InvariantCulture), 28, 800, isWinner ? Palette.Of(0x128542) : Palette.CardRed) { Align = Align.Left }).Sized(130, 36).At(162, middle + 16);

        // Cards beneath which a strip shows what their group is.
        int count = seat.allCards.Sum(static group => group.Count), groups = seat.allCards.Count;
        float step = Math.Min(card * 0.5f, (row.Width - 260 - groups * (card + 14)) / Math.Max(1, count - groups)), x = 244;
        for (int g = 0; g < groups; g++)
        {
            float left = x;
            foreach (var one in seat.allCards[g])
            {
                var small = (RummyCardView)CardBuilder.instance!.BuildCard(one, row);
                small.IsWild = one.jokerCard && !one.IsPrintedJoker;
                small.Scale = new(card / GroupedHand.CardWidth);
                small.At(x + card / 2, middle - 11);
                small.TakesInput = false;
                x += step;
            }
            x += card - step;
            if (IndianRummyScreen.NameOf(seat.comboTypes[g]) is { } name && seat.allCards[g].Count >= 3)
            {
                var label = row.Add(new GroupLabel());
                label.Show(name, (x - left) * 2, hasText: false);
                label.Scale = new(0.5f);
                label.At((left + x) / 2, middle + card * 0.7f + 2);
            }
            x += 14;
        }
        return row;
    }

    static readonly Tone winner = new(0xFFF3C4, 0xFFE08A, 0xD9A441, 0x4A1440);
}

namespace Zolo.CardLines;

using System.Globalization;
using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>One seat in the final ranking.</summary>
public sealed record ScoreRow(Picture? Face, string Name, int Score, bool IsPlayer);

/// <summary>The end of a game: won or lost, and everybody's rank. The game itself tells the hub how it ended.</summary>
public sealed class ScoreCard : Component
{
    const float width = 620, high = 96;

    readonly SunRays rays = new();
    readonly Label title = Texts.Big("", 62);
    readonly Panel paper = new();
    readonly Particles confetti = new();
    readonly PushButton again = new("Play again", Palette.Marigold, null, null, 250), menu = new("Menu", Palette.Amethyst, null, "home", 250);
    PanelMotion motion = null!;

    public required Action PlayAgain { get; init; }
    public required Action Leave { get; init; }

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var window = Node.Add(new Node("Score card")).Sized(width, 560).Anchored(0.5f, 0.5f);
        window.Add(rays).At(width / 2, 62);
        window.Add(title).At(width / 2, 50);
        window.Add(paper);
        window.Add(menu);
        window.Add(again);
        Node.Add(confetti);
        (again.Clicked, menu.Clicked) = (PlayAgain, Leave);
        motion = new PanelMotion(Node, window);
        Node.Active = false;
    }

    /// <param name="rows">the best first</param>
    /// <param name="isParty">there is confetti for whoever has won</param>
    /// <param name="prize">chips that the player has won</param>
    public void Show(bool isWon, IReadOnlyList<ScoreRow> rows, bool isParty = false, int prize = 0)
    {
        title.Text = isWon ? "You win!" : "Good try!";
        paper.DestroyChildren();
        paper.Sized(width, rows.Count * high + 146).At(width / 2, 108 + (rows.Count * high + 146) / 2);
        for (int i = 0; i < rows.Count; i++) paper.Add(MakeRow(rows[i], i)).At(width / 2, 20 + high * (i + 0.5f));
        float low = paper.Y + paper.Height / 2 - 68;
        menu.At(width / 2 - 140, low);
        again.At(width / 2 + 140, low);
        paper.Parent!.Height = paper.Y + paper.Height / 2;
        if (prize > 0) AddPrize(paper.Parent, prize);
        rays.Turn(isWon ? 20 : 5, isWon);
        motion.Open(seconds: 0.4);
        if (!isWon && !isParty) return;
        foreach (float x in (float[])[0.22f, 0.5f, 0.78f]) confetti.Burst(Spray.Confetti, new Vector2(Node.Width * x, Node.Height * 0.4f));
    }

    static void AddPrize(Node window, int prize)
    {
        const float gap = 24;
        var plate = window.Add(new Plate { Radius = 44 }).Sized(300, 88).At(width / 2, window.Height + gap + 44);
        plate.Add(new Image("table/chips/coin-heap")).Sized(118, 82).At(74, 40);
        plate.Add(new Label("+" + prize.ToString("N0", CultureInfo.InvariantCulture), 42, 800, Palette.Gold)).At(198, 44);
        plate.PopIn();
        window.Height += gap + 88;
    }

    static Node MakeRow(ScoreRow row, int rank)
    {
        var line = new Node("Rank " + (rank + 1)) { Size = new(width - 40, high - 10) };
        if (row.IsPlayer) line.Add(new Inset { Depth = 0.1f, Radius = 24 }.Fill());
        float middle = line.Height / 2;
        if (rank < 2) line.Add(new Image("cardlines/rank-" + (rank + 1))).Sized(54, 63).At(54, middle + 4);
        else line.Add(new Label((rank + 1).ToString(CultureInfo.InvariantCulture), 34, 800, Palette.Plum)).At(54, middle);
        var face = line.Add(new Image(row.Face, "Face")).Sized(58, 58).At(130, middle);
        (face.ClipRadius, face.Clips) = (29, true);
        line.Add(new Image("table/seat/ring-brass")).Sized(72, 72).At(130, middle);
        line.Add(new Label(row.Name, 30, 700, Palette.Plum) { IsForeign = true, Align = Align.Left, Fits = true }).Sized(220, 40).At(290, middle);
        var score = line.Add(new Counter(0, 38, 800, Palette.Plum) { Align = Align.Right }).Sized(150, 48).At(line.Width - 99, middle);
        score.CountTo(row.Score, 0.9).Ease(Ease.OutCubic).After(0.25);
        return line;
    }
}

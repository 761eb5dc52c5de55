namespace Zolo.CardLines;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>One seat in the final ranking.</summary>
public sealed record ScoreRow(Picture? Face, string Name, int Score, bool IsPlayer);

/// <summary>The end of a game: everybody's rank, and chips that were won. The game itself tells the hub how it ended.</summary>
public sealed class ScoreCard : Component
{
    readonly EndPanel panel = new() { CanViewBoard = true, WayBack = new(360, 58) };

    public required Action PlayAgain { get; init; }
    public required Action Leave { get; init; }

    public bool IsOpen => panel.IsOpen;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(panel);
        (panel.Main.Clicked, panel.Other.Clicked) = (PlayAgain, Leave);
    }

    /// <param name="rows">the best first</param>
    /// <param name="prize">chips that the player has won</param>
    public void Show(bool isWon, IReadOnlyList<ScoreRow> rows, int prize = 0)
    {
        Node paper = new Standings([.. rows.Select(static row => new Ranked(row.Name,
            row.Score.ToString("N0", CultureInfo.InvariantCulture), row.Face) { IsOwn = row.IsPlayer })]);
        panel.Paper = prize > 0 ? WithPrize(paper, prize) : paper;
        // Whoever has as much as the first has not lost.
        bool isDrawn = !isWon && rows.Any(row => row.IsPlayer && row.Score == rows[0].Score);
        panel.Show(isWon ? Ending.Won : isDrawn ? Ending.Drawn : Ending.Lost);
    }

    static Node WithPrize(Node ranking, int prize)
    {
        const float gap = 16, high = 84;
        var paper = new Node("Ranking and prize") { Size = new(ranking.Width, ranking.Height + gap + high) };
        paper.Add(ranking).At(ranking.Size / 2);
        var plate = paper.Add(new Plate { Radius = high / 2 }).Sized(300, high).At(paper.Width / 2, paper.Height - high / 2);
        plate.Add(new Image("table/chips/coin-heap")).Sized(112, 78).At(74, 38);
        plate.Add(new Label("+" + prize.ToString("N0", CultureInfo.InvariantCulture), 40, 800, Palette.Gold)).At(196, high / 2);
        return paper;
    }
}

namespace Rummy;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;
using ZoloKit.UI;

/// <summary>The end of a deal: both hands open, cards laid off beside the melds that took them, and the points on their way to the total.</summary>
public sealed class RummyEndPanel : Component
{
    readonly EndPanel panel = new(1180) { TallWidth = 704 };
    readonly Label[] totals = new Label[2];
    int[] shown = [];

    public required Action NextDeal { get; init; }

    public bool IsOpen => panel.IsOpen;

    protected override void Awake()
    {
        Node.Fill().Add(panel);
        panel.GoOnBy("Next deal", NextDeal);
    }

    /// <param name="before">the totals without this deal</param>
    public void ShowEndCards(RummyDeal deal, Func<int, AvatarUI> seatOf, IReadOnlyList<int> before)
    {
        var result = deal.Result!;
        shown = [.. before];
        panel.PaperFor = width =>
        {
            var rows = new Node("Rows").Sized(width, width > 800 ? 380 : 480);
            for (int seat = 0; seat < 2; seat++) AddRow(rows, deal, seat, seatOf(seat), shown[seat]);
            return rows;
        };
        string rival = seatOf(1).AvatarName!.Text, points = Text(result.Points[result.Winner]), story = result.Score == 0 ? $"Both have {points} left over"
            : $"{(result.Winner == 0 ? "You win" : rival + " wins")} this deal, {points} left over against {Text(result.Points[1 - result.Winner])}";
        string laidOff = result.LaidOff.Count == 0
            ? ""
            : $"; the marked card{(result.LaidOff.Count == 1 ? " was" : "s were")} {(result.LayingOff == 0 ? "yours" : rival + "'s")}";
        panel.ShowBetween(result.Score == 0 ? "No points" : "+" + Text(result.Score), story + laidOff);
        panel.Main.Active = false;
    }

    void AddRow(Node rows, RummyDeal deal, int seat, AvatarUI view, int total)
    {
        var result = deal.Result!;
        var melds = deal.rummyPlayers[seat].Melds;
        IReadOnlyList<IReadOnlyList<RummyCard>> groups = [.. melds, result.Deadwood[seat]];
        var names = groups.Select((group, i) => RummyUiManager.NameOf(group, isMeld: i < melds.Count)).ToList();
        var laidOff = seat == result.LayingOff ? [] : result.LaidOff;
        float high = rows.Height / 2;
        var row = rows.Add(new HandRow(view, result.Points[seat], result.Score > 0 && result.Winner == seat, new(rows.Width, high - 8))
        {
            Groups = [.. groups.Select((group, i) => With(group, laidOff.Where(one => one.Meld == i).Select(static one => one.Card)))
                .Where(static group => group.Count > 0)],
            Names = [.. names.Where((_, i) => groups[i].Count > 0)],
            IsAdded = card => laidOff.Exists(one => one.Card == card), Free = 150,
        });
        row.At(rows.Width / 2, high * (seat + 0.5f));
        float middle = rows.Width > 800 ? row.Height / 2 : 48;
        row.Add(new Label("Total", 22, 600, Palette.Mauve)).At(row.Width - 76, middle - 30);
        totals[seat] = row.Add(new Label(Text(total), 44, 800, Palette.Plum)).At(row.Width - 76, middle + 8);
    }

    /// <summary>A run may grow at either end.</summary>
    static IReadOnlyList<RummyCard> With(IReadOnlyList<RummyCard> group, IEnumerable<RummyCard> added)
    {
        var sides = added.ToLookup(card => RummyUtility.IsNext(card, group[0]));
        return [.. sides[true], .. group, .. sides[false]];
    }

    /// <summary>The points fly to the winner's total; then the next deal can begin.</summary>
    /// <param name="end">in its place, after the last deal</param>
    public void EndScoreAnim(RummyResult result, int total, Action? end)
    {
        if (result.Score > 0)
        {
            var flying = panel.Add(Texts.Big("+" + Text(result.Score), 48));
            flying.CanvasPosition = panel.Title.CanvasCentre;
            flying.MoveOnCanvas(() => totals[result.Winner].CanvasCentre, 1).Ease(Ease.InOutCubic).Then(() =>
            {
                flying.Destroy();
                shown[result.Winner] = total;
                totals[result.Winner].Text = Text(total);
                totals[result.Winner].Punch(0.5f, 0.4, 1);
            });
        }
        if (end is not null) panel.GoOnBy("Result", end);
        panel.Main.Active = true;
        panel.Main.PopIn();
    }

    public void Hide() => panel.Hide();

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

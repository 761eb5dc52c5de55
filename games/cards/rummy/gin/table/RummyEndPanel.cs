namespace Rummy;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;
using ZoloKit.UI;

/// <summary>The end of a deal: both hands open, cards laid off beside the melds that took them, and the points on their way to the total.</summary>
public sealed class RummyEndPanel : Component
{
    const float width = 1180, height = 640, rowHeight = 190;

    readonly Label title = Texts.Big("", 48);
    readonly Node rows = new("Rows");
    readonly Label[] totals = new Label[2];
    readonly PushButton next = new("Next deal", Palette.Marigold, null, null, 280, 76);
    PanelMotion motion = null!;

    public required Action NextDeal { get; init; }

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var window = Node.Add(new Node("Deal result")).Sized(width, height).Anchored(0.5f, 0.5f);
        window.Add(title).At(width / 2, 40);
        window.Add(new Panel()).Sized(width, 2 * rowHeight + 60).At(width / 2, 80 + rowHeight + 30);
        window.Add(rows).Sized(width - 40, 2 * rowHeight).At(width / 2, 80 + 26 + rowHeight);
        next.Clicked = NextDeal;
        window.Add(next).At(width / 2, height - 44).Hidden();
        motion = new PanelMotion(Node, window);
        Node.Active = false;
    }

    /// <param name="before">the totals without this deal</param>
    public void ShowEndCards(RummyDeal deal, Func<int, AvatarUI> seatOf, IReadOnlyList<int> before)
    {
        var result = deal.Result!;
        title.Text = result.Score == 0 ? "No points" : $"{(result.Winner == 0 ? "You" : "Opponent")}  +{Text(result.Score)}";
        rows.DestroyChildren();
        for (int seat = 0; seat < 2; seat++)
        {
            var melds = deal.rummyPlayers[seat].Melds;
            bool takes = seat != result.LayingOff;
            IReadOnlyList<IReadOnlyList<RummyCard>> groups = [.. melds, result.Deadwood[seat]];
            var names = groups.Select((group, i) => RummyUiManager.NameOf(group, isMeld: i < melds.Count)).ToList();
            var laidOff = takes ? result.LaidOff : [];
            var row = rows.Add(new HandRow(seatOf(seat), result.Points[seat], result.Score > 0 && result.Winner == seat, new(width - 40, rowHeight - 8))
            {
                Groups = [.. groups.Select((group, i) => (IReadOnlyList<RummyCard>)[.. group, .. laidOff.Where(one => one.Meld == i).Select(static one => one.Card)]).Where(static group => group.Count > 0)],
                Names = [.. names.Where((_, i) => groups[i].Count > 0)],
                IsAdded = card => laidOff.Exists(one => one.Card == card), Free = 150,
            });
            row.At(rows.Width / 2, rowHeight * (seat + 0.5f));
            row.Add(new Label("Total", 22, 600, Palette.Mauve)).At(row.Width - 76, row.Height / 2 - 30);
            totals[seat] = row.Add(new Label(Text(before[seat]), 44, 800, Palette.Plum)).At(row.Width - 76, row.Height / 2 + 8);
        }
        motion.Open(seconds: 0.3);
    }

    /// <summary>The points fly to the winner's total; then the next deal can begin.</summary>
    public void EndScoreAnim(RummyResult result, int total, bool hasNext)
    {
        if (result.Score > 0)
        {
            var flying = title.Parent!.Add(Texts.Big("+" + Text(result.Score), 48)).At(title.Position);
            flying.MoveOnCanvas(totals[result.Winner].CanvasCentre, 1).Ease(Ease.InOutCubic).Then(() =>
            {
                flying.Destroy();
                totals[result.Winner].Text = Text(total);
                totals[result.Winner].Punch(0.5f, 0.4, 1);
            });
        }
        next.Active = hasNext;
        if (hasNext) next.PopIn();
    }

    public void Hide() => motion.Close();

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

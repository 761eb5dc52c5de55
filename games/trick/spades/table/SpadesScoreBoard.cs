using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The score sheet of the two teams: their totals, and a row for every deal.</summary>
public sealed class SpadesScoreBoard : Component
{
    const float width = 664, sheet = 240;

    readonly Column rows = new(12) { FitsContent = true };
    readonly Label[] names = new Label[2], totals = new Label[2], bags = new Label[2];
    readonly PushButton close = new("Continue", Palette.Marigold, null, null, 280);
    readonly Label nothingYet = Texts.QuietOnPaper(BasicScoreBoard.NothingYet);
    ScrollView scroll = null!;
    PanelMotion motion = null!;
    Action? OncloseAction;

    /// <summary>The people, in seat order.</summary>
    public string[] People { get; private set; } = ["You", "", "", ""];

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var window = Node.Add(new Node("Score sheet")).Sized(width, 900).Wide(0, 0, width, 692).Anchored(0.5f, 0.5f);
        window.Add(new Panel()).Fill(0, sheet + 16, 0, 0);
        var head = window.Add(new Image("spades/team-sheet")).Sized(width, sheet).At(width / 2, sheet / 2);
        for (int team = 0; team < 2; team++)
        {
            float middle = width * (2 * team + 1) / 4;
            names[team] = head.Add(new Label("", 24, 700, Palette.Ivory) { IsForeign = true, Align = Align.Left, Fits = true })
                .Sized(240, 32).At(78 + 332 * team + 120, 36);
            totals[team] = head.Add(new Label("0", 64, 800, Palette.Plum)).At(middle, 132);
            bags[team] = head.Add(new Label("BAG 0", 24, 700, Palette.Mauve)).At(middle, 192);
        }
        rows.Width = width - 40;
        scroll = window.Add(new ScrollView(rows));
        scroll.Stretch(20, sheet + 36, 20, 124);
        window.Add(nothingYet).Stretch(20, sheet + 36, 20, 124);
        close.Clicked = Close;
        window.Add(close).Anchored(0.5f, 1).At(0, -66);
        motion = new PanelMotion(Node, window);
        Node.Active = false;
    }

    public void SetNames(string[] people)
    {
        People = people;
        for (int team = 0; team < 2; team++) names[team].Text = $"{people[team]} & {people[SpadesRules.PartnerOf(team)]}";
        foreach (var row in rows.GetAllBelow<SpadesScoreboardItem>()) row.SetNames(people);
    }

    public void AddEntry(SpadesDealRecord deal)
    {
        nothingYet.Active = false;
        var row = new SpadesScoreboardItem(rows.Width, deal);
        rows.Add(row);
        row.SetNames(People);
        for (int team = 0; team < 2; team++)
        {
            totals[team].Text = SpadesScoreboardItem.Text(deal.Total(team));
            bags[team].Text = "BAG " + SpadesScoreboardItem.Text(deal.Carried(team));
        }
    }

    /// <summary>Opens the sheet at the end of a deal; the match goes on once it is closed.</summary>
    public void Show(Action done)
    {
        OncloseAction = done;
        Open(duringPlay: false);
    }

    /// <summary>Opens it to be looked at: the game waits.</summary>
    public void Look()
    {
        if (!motion.IsOpen) Open(duringPlay: true);
    }

    void Open(bool duringPlay)
    {
        motion.HoldsGame = duringPlay;
        motion.Back = duringPlay ? Close : null;
        motion.Open();
        scroll.Offset = scroll.Longest;   // the newest deal
    }

    public void Close()
    {
        if (!motion.IsOpen) return;
        motion.Close();
        var done = OncloseAction;
        OncloseAction = null;
        done?.Invoke();
    }
}

/// <summary>A deal on the sheet, a line for each team: both partners' tricks and bids, then the team's, its points and bags.</summary>
public sealed class SpadesScoreboardItem : Node
{
    const float line = 68;

    // In the order of the lines: the player and the partner, then the others.
    static readonly int[] order = [0, 2, 1, 3];

    readonly Label[] people = new Label[4];

    public SpadesScoreboardItem(float width, SpadesDealRecord deal) : base("Deal")
    {
        Size = new(width, 2 * line);
        Add(new Inset { Radius = 20, Depth = 0.08f }).Sized(width, Height).At(Size / 2);
        for (int team = 0; team < 2; team++)
        {
            float top = team * line;
            Add(new Image(TeamLook.All[team].Badge)).Sized(36, 36).At(30, top + line / 2);
            SeatResult one = deal.Result(team), other = deal.Result(SpadesRules.PartnerOf(team));
            for (int member = 0; member < 2; member++)
            {
                int column = 2 * team + member, seat = order[column];
                float left = 62 + 148 * member;
                people[seat] = Small("", left, 82, top);
                people[seat].IsForeign = true;
                var result = member == 0 ? one : other;
                Figure($"{result.Won} / {TextOfBid(result)}", left, 140, top);
                if (deal.Penalty(seat) != 0)
                    Add(new Label(Text(deal.Penalty(seat)), 20, 800, Palette.CardRed) { Align = Align.Right }).Sized(54, 24).At(left + 110, top + 18);
            }
            Small("Team", 362, 100, top);
            Figure($"{one.Won + other.Won} / {one.Bid + other.Bid}", 362, 100, top);
            Add(new Label(Text(deal.Score(team)), 32, 800, deal.Score(team) < 0 ? Palette.CardRed : Palette.Plum) { Align = Align.Right })
                .Sized(76, 40).At(width - 128, top + line / 2);
            Add(new Label("BAG " + Text(deal.Bags(team)), 20, 700, Palette.Mauve) { Align = Align.Right }).Sized(76, 26).At(width - 50, top + line / 2 + 3);
        }
    }

    Label Small(string text, float left, float width, float top) =>
        Add(new Label(text, 20, 600, Palette.Mauve) { Align = Align.Left, Fits = true }).Sized(width, 24).At(left + width / 2, top + 18);

    void Figure(string text, float left, float width, float top) =>
        Add(new Label(text, 26, 700, Palette.Plum) { Align = Align.Left, Fits = true }).Sized(width, 30).At(left + width / 2, top + 44);

    public void SetNames(string[] names)
    {
        for (int seat = 0; seat < people.Length; seat++) people[seat].Text = names[seat];
    }

    static string TextOfBid(SeatResult result) => !result.IsNil ? Text(result.Bid) : result.IsBlind ? "Blind Nil" : "Nil";

    internal static string Text(int number) => number.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
}

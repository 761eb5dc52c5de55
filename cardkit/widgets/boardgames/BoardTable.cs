namespace ZoloUI;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// Sets out a board game. The game says what it has: a board, two to four players, what each of them holds, a row of
/// controls. Where all this stands is decided here, for a tall and for a wide window, and anew whenever the window turns.
/// </summary>
public sealed class BoardTable : Node
{
    const float margin = 28, columnLeft = 806, columnWidth = 442, columnTop = 122, boardEnd = 693;

    readonly Node plates = new("Plates"), boards = new("Boards");
    readonly Row controls = new(16);
    readonly BoardGameProfile[] seats;
    bool isLaid = true;

    public BoardTable(string title, int players = 2) : base("Table")
    {
        Header = new(title) { Table = this, m_ScoreActive = false };
        seats = [Header.PlayerProfile, Header.OpponentProfile, .. Enumerable.Range(3, players - 2)
            .Select(static number => new BoardGameProfile($"Player {number}"))];
        this.Fill();
        Host(Header);
        Add(plates).Fill();
        Add(boards).Fill();
        Add(controls);
        foreach (var seat in seats)
        {
            plates.Add(seat);
            seat.ScoreSetActive(false);
            seat.IndicatorSetActive(false);
        }
    }

    public BoardGameHeader Header { get; }

    /// <summary>Drawn on 1000 x 1000 like the boards of the kit, their shadow included.</summary>
    public required Node Board { get; init => boards.Add(field = value).Sized(1000, 1000); }

    /// <summary>How high the board is in a tall window, which has room for one that is higher than wide. The board hears of it by its size.</summary>
    public float TallBoard { get; init; } = 1000;

    /// <summary>The player at this screen first, the others in order of play.</summary>
    public IReadOnlyList<BoardGameProfile> Seats => seats;

    public int Players => Taken.Count > 0 ? Taken.Count : seats.Length;

    /// <summary>The plates end with the players' scores.</summary>
    public bool HasScores
    {
        get => Header.m_ScoreActive;
        init
        {
            Header.m_ScoreActive = value;
            foreach (var seat in seats) seat.ScoreSetActive(value);
        }
    }

    /// <summary>A tray for each seat, for what it has taken: below its plate, or in it where there is no room.</summary>
    public IReadOnlyList<Node> Trays { get; init { field = value; foreach (var tray in value) plates.Add(tray); } } = [];

    /// <summary>Something short for each seat, such as its pieces at home; it lies on the plate.</summary>
    public IReadOnlyList<Node> Counts { get; init { field = value; for (int seat = 0; seat < value.Count; seat++) seats[seat].Count = value[seat]; } } = [];

    /// <summary>The buttons of the game, or one tray with all that a turn needs. The tallest says how high they are.</summary>
    public IReadOnlyList<Node> Controls
    {
        get;
        init
        {
            field = value;
            controls.Height = value.Select(static control => control.Height).DefaultIfEmpty().Max();
            foreach (var control in value) controls.AddFilling(control);
        }
    } = [];

    /// <summary>Switched off for a match that needs none of them: the players then get their room.</summary>
    public bool HasControls { get => field && Controls.Count > 0; set { field = value; Arrange(); } } = true;

    /// <summary>Off where the controls lie on the plates of a tall window: the game then puts them there, once all is <see cref="Arranged"/>.</summary>
    public bool HasTallControls { get; init; } = true;

    /// <summary>Told when everything has found its place: what lies across several parts follows.</summary>
    public Action? Arranged { get; set; }

    /// <summary>Off while questions are asked: only the title and its buttons are shown then.</summary>
    public bool IsLaid
    {
        get => isLaid;
        set
        {
            isLaid = plates.Active = boards.Active = value;
            Arrange();
        }
    }

    /// <summary>The seats that play, when not all do; the others' plates are gone and leave their room.</summary>
    public IReadOnlyList<int> Taken
    {
        get;
        set
        {
            field = value;
            for (int seat = 0; seat < seats.Length; seat++) seats[seat].Active = value.Contains(seat);
            Arrange();
        }
    } = [];

    /// <summary>Lights the plate of the seat to move, -1 none.</summary>
    public void ShowTurn(int turn)
    {
        for (int seat = 0; seat < seats.Length; seat++) seats[seat].SetBorderColor(seat == turn ? BoardGameProfile.OnTurn : BoardGameProfile.Waiting);
    }

    protected override void Resized() => Arrange();
    protected override void OnActive(bool active) { if (active) Arrange(); }

    void Arrange()
    {
        if (Board is null) return;
        bool wide = Width > Height;
        Header.Arrange(wide);
        controls.Active = isLaid && (wide || HasTallControls);
        if (wide) ArrangeWide(); else ArrangeTall();
        Arranged?.Invoke();
    }

    int SeatOf(int player) => Taken.Count > 0 ? Taken[player] : player;

    void PlaceBoard(float left, float top, float width, float height = 1000)
    {
        Board.Size = new(1000, height);
        Board.Scale = new(width / 1000);
        Board.Position = new Vector2(left, top) + Board.Size * Board.Scale / 2;
    }

    /// <summary>The board on the left; beside it a column with the plates in order of play, the player at this screen last, next to the controls.</summary>
    void ArrangeWide()
    {
        PlaceBoard(107, 20, 691);
        controls.Width = columnWidth;
        controls.Position = new(columnLeft + columnWidth / 2, boardEnd - controls.Height / 2);

        bool controlled = HasControls;
        float high = Players == 2 ? 101 : 88, tray = Trays.Count > 0 ? 13 + 84 : 0, end = controlled ? boardEnd - controls.Height : boardEnd;
        float gap = (end - columnTop - Players * (high + tray)) / (controlled ? Players : Players - 1), y = columnTop;
        for (int i = 1; i <= Players; i++, y += high + tray + gap)
        {
            int seat = SeatOf(i % Players);
            seats[seat].Place(columnLeft, y, columnWidth, high, isLeft: true);
            if (tray == 0) continue;
            Trays[seat].Sized(columnWidth, 84).At(columnLeft + columnWidth / 2, y + high + 13 + 42);
            seats[seat].Lent = 0;
        }
    }

    /// <summary>The board in the middle, plates above and below it; the player at this screen is at the lower left.</summary>
    void ArrangeTall()
    {
        bool controlled = HasControls && HasTallControls;
        // Below the last plate stay controls, or the button that brings a viewed board's result back.
        var (boardTop, above, below, high) = controlled || TallBoard > 1000 ? (230.4f, 120f, 940f, 88f) : (302.4f, 154f, 1016f, 112f);
        below += (TallBoard - 1000) * 0.6975f;
        PlaceBoard(11.3f, boardTop, 697.5f, TallBoard);
        controls.Width = 512;
        controls.Position = new(360, 1150);

        for (int i = 0; i < Players; i++)
        {
            int seat = SeatOf(i);
            bool upper = Players == 2 ? i == 1 : seat is 1 or 2, right = seat is 2 or 3, alone = Players == 2 || (Players == 3 && seat == 0);
            float width = alone ? 664 : 324, y = upper ? above : below;
            bool isLeft = alone ? !upper : !right;
            seats[seat].Place(right && !alone ? 368 : margin, y, width, high, isLeft);
            if (Trays.Count == 0) continue;
            Trays[seat].Sized(308, high - 20).At(isLeft ? margin + width - 164 : margin + 164, y + high / 2);
            seats[seat].Lent = 308;
        }
    }
}

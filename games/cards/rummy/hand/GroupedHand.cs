namespace Zolo.Rummy;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// The player's hand in a rummy game: large cards in groups with their names below. A card can be tapped, and dragged to
/// another place while the others make room. The game owns the groups; it is told what the player wants and lays the hand
/// out again. In a tall window the groups lie in two rows.
/// </summary>
public sealed class GroupedHand : Node
{
    public const float CardWidth = 128, CardHeight = 179;

    const float step = 58, leastStep = 40, gap = 26, leastGap = 8, opening = 84,
        margin = 28, rowPitch = CardHeight + 52, risen = 20, labelDown = 7, move = 0.2f;

    readonly Dictionary<ICard, CardVisual> views = new(ReferenceEqualityComparer.Instance);
    readonly List<GroupLabel> labels = [];
    readonly HashSet<ICard> chosen = new(ReferenceEqualityComparer.Instance);
    IReadOnlyList<IReadOnlyList<ICard>> groups = [];
    IReadOnlyList<GroupName?> names = [];
    ICard? held;
    Vector2 grip;
    (int Group, int Place) target;

    /// <summary>Stands along the lower edge of both canvases.</summary>
    public GroupedHand() : base("Hand") =>
        this.Sized(782, rowPitch + CardHeight).At(360, 888).Scaled(0.92f).Wide(640, 470 + CardHeight / 2, 1280, CardHeight, scale: 1);

    /// <summary>Whether the cards answer the finger.</summary>
    public bool IsOpen { get; set; } = true;

    /// <summary>A card was tapped.</summary>
    public Action<ICard>? CardTapped { get; set; }

    /// <summary>A card was dragged to that place of a group, both counted without the card.</summary>
    public Action<ICard, int, int>? CardMoved { get; set; }

    /// <summary>Whether the game takes a card that was let go there, on the canvas; then the hand has nothing more to do with it.</summary>
    public Func<ICard, Vector2, bool>? CardDropped { get; set; }

    public IReadOnlyCollection<ICard> Chosen => chosen;
    public CardVisual ViewOf(ICard card) => views[card];

    // ---- cards come and go

    /// <summary>A card flies in from wherever its view is.</summary>
    public void Take(ICard card, CardVisual view)
    {
        views[card] = view;
        if (CardBuilder.instance is { IsStyleChosen: false }) view.SetCardStyle(CardStyle.SIMPLE);   // only the index shows of an overlapped card
        view.MoveUnder(this);
        view.OnPointerClickEvent = () => { if (IsOpen && !(World.Input.IsSecondClick && chosen.Contains(card))) CardTapped?.Invoke(card); };
        view.OnBeginDragEvent = pointer => Grasp(card, pointer);
        view.OnDragEvent = pointer => Carry(card, pointer);
        view.OnEndDragEvent = pointer => LetGo(card, pointer);
        view.Draggable = true;
    }

    /// <summary>Hands a card's view over; it stays where it is on the screen.</summary>
    public CardVisual Release(ICard card, Node to)
    {
        views.Remove(card, out var view);
        chosen.Remove(card);
        if (held == card) held = null;
        view!.RemoveAllListeners();
        view.MoveUnder(to);
        return view;
    }

    /// <summary>A card that was let go where it can't lie now comes back, and says no.</summary>
    public void Refuse(ICard card) => this.After(move, () =>
    {
        if (views.TryGetValue(card, out var view)) view.Refuse();
    });

    // ---- choosing

    /// <summary>Raises a card, or puts it back.</summary>
    public void Choose(ICard card)
    {
        if (!chosen.Remove(card)) chosen.Add(card);
        Arrange();
    }

    public void ChooseNone()
    {
        if (chosen.Count == 0) return;
        chosen.Clear();
        Arrange();
    }

    // ---- the layout

    /// <param name="names">for each group, or none where it needs no name</param>
    public void Lay(IReadOnlyList<IReadOnlyList<ICard>> groups, IReadOnlyList<GroupName?> names)
    {
        this.groups = [.. groups.Where(static group => group.Count > 0)];
        this.names = names;
        chosen.Clear();
        Arrange();
        ShowNames();
    }

    // The window has turned.
    protected override void Resized()
    {
        if (groups is not { Count: > 0 }) return;
        Arrange();
        if (held is null) ShowNames();
    }

    void Arrange()
    {
        var shown = held is null || target.Group < 0 ? groups : Without(held);
        var corners = Places(shown, held is null ? null : target);
        for (int group = 0; group < shown.Count; group++)
            for (int place = 0; place < shown[group].Count; place++)
            {
                var card = shown[group][place];
                if (card == held) continue;
                var view = views[card];
                view.ToFront();
                view.MoveTo(corners[group][place] + new Vector2(CardWidth / 2, CardHeight / 2 - (chosen.Contains(card) ? risen : 0)), move).Ease(Ease.OutCubic);
                view.ScaleTo(1, move);
                view.TurnTo(0, move);
            }
        if (held is not null) views[held].ToFront();
    }

    IReadOnlyList<IReadOnlyList<ICard>> Without(ICard card) =>
        [.. groups.Select(group => (IReadOnlyList<ICard>)[.. group.Where(other => other != card)]).Where(static group => group.Count > 0)];

    /// <summary>The groups of each row, as even as they get. While a card is held, the others stay in theirs.</summary>
    /// <param name="shown">how many groups there are without the held card, or with it</param>
    IReadOnlyList<Range> RowsOf(int shown)
    {
        if (groups.Count < 2 || Scene!.Root.IsWide) return [new(0, shown)];
        float[] widths = [.. groups.Select(static group => CardWidth + (group.Count - 1) * step + gap)];
        int first = Enumerable.Range(1, groups.Count - 1).MinBy(count => Math.Max(widths.Take(count).Sum(), widths.Skip(count).Sum()));
        if (shown < groups.Count && HomeOf(held!).Group < first) first--;
        return [new(0, first), new(first, shown)];
    }

    float TopOf(int row, int rows) => rows == 1 ? (Height - CardHeight) / 2 : row * rowPitch;

    /// <summary>The upper left corner of every card.</summary>
    /// <param name="open">where a card is about to come in</param>
    Vector2[][] Places(IReadOnlyList<IReadOnlyList<ICard>> groups, (int Group, int Place)? open)
    {
        var rows = RowsOf(groups.Count);
        return [.. rows.SelectMany((row, i) =>
        {
            var (first, count) = row.GetOffsetAndLength(groups.Count);
            (int, int)? here = open is { } place && place.Group >= first && place.Group < first + count ? (place.Group - first, place.Place) : null;
            return LeftsOf([.. groups.Skip(first).Take(count)], here).Select(lefts => lefts.Select(left => new Vector2(left, TopOf(i, rows.Count))).ToArray());
        })];
    }

    /// <summary>The left edge of every card of a row. What is too wide draws together: first the steps, then the gaps.</summary>
    float[][] LeftsOf(IReadOnlyList<IReadOnlyList<ICard>> groups, (int Group, int Place)? open)
    {
        int steps = groups.Sum(static group => group.Count - 1), gaps = Math.Max(0, groups.Count - 1);
        float cards = groups.Count * CardWidth + (open is null ? 0 : step + opening - CardWidth / 2), widest = Width - 2 * margin;
        float between = gap, inside = steps == 0 ? step : Math.Clamp((widest - cards - gaps * gap) / steps, leastStep, step);
        if (gaps > 0) between = Math.Clamp((widest - cards - steps * inside) / gaps, leastGap, gap);
        float x = (Width - cards - steps * inside - gaps * between) / 2;
        var lefts = new float[groups.Count][];
        for (int group = 0; group < groups.Count; group++)
        {
            lefts[group] = new float[groups[group].Count];
            for (int place = 0; place < lefts[group].Length; place++)
            {
                if (open == (group, place)) x += step + (place == 0 ? 0 : opening - CardWidth / 2);
                lefts[group][place] = x;
                x += place == lefts[group].Length - 1 ? CardWidth : inside;
            }
            if (open == (group, lefts[group].Length)) x += step;
            x += between;
        }
        return lefts;
    }

    /// <summary>Only three cards and more have a name; two say nothing yet.</summary>
    void ShowNames()
    {
        var corners = Places(groups, null);
        while (labels.Count < groups.Count) labels.Add(Add(new GroupLabel()));
        for (int i = 0; i < labels.Count; i++)
        {
            bool isShown = i < groups.Count && groups[i].Count >= 3 && i < names.Count && names[i] is not null;
            labels[i].Active = isShown;
            if (!isShown) continue;
            float left = corners[i][0].X, right = corners[i][^1].X + CardWidth;
            labels[i].Show(names[i]!, right - left);
            labels[i].At((left + right) / 2, corners[i][0].Y + CardHeight + labelDown + 20);
        }
    }

    // ---- dragging

    void Grasp(ICard card, Pointer pointer)
    {
        if (!IsOpen || held is not null) return;
        held = card;
        target = PlaceOf(card);
        foreach (var label in labels) label.Active = false;
        var view = views[card];
        view.StopMotion();
        // Held by its index: so that can be seen in the place that opens for it.
        grip = FromCanvas(pointer.Start) - view.Position;
        grip.X = Math.Min(grip.X, step - CardWidth / 2);
        view.FinishTurn();
        view.ScaleTo(1.05f, 0.1);
        view.TurnTo(4, 0.1);
        Arrange();
    }

    (int Group, int Place) HomeOf(ICard card)
    {
        foreach (var (group, cards) in groups.Index())
            for (int place = 0; place < cards.Count; place++)
                if (cards[place] == card) return (group, place);
        return (0, 0);
    }

    /// <summary>Counted without the card itself; -1 for one that lies alone: its place stays free.</summary>
    (int Group, int Place) PlaceOf(ICard card) =>
        HomeOf(card) is var (group, place) && groups[group].Count == 1 ? (-1, 0) : (group, place);

    void Carry(ICard card, Pointer pointer)
    {
        if (held != card) return;
        var place = pointer.On(this);
        views[card].Position = place - grip - new Vector2(0, risen);
        var wanted = IsLaidBack(pointer) ? PlaceOf(card) : PlaceAt(place);
        if (wanted == target) return;
        target = wanted;
        Arrange();
    }

    /// <summary>Where the held card belongs: in its own group at the place of the card that lay there, in another one on that side of it.</summary>
    (int Group, int Place) PlaceAt(Vector2 pointer)
    {
        var corners = Places(groups, null);
        int group = GroupAt(pointer, corners), home = HomeOf(held!).Group, place = Math.Max(0, corners[group].Count(corner => corner.X <= pointer.X) - 1);
        if (group != home && pointer.X > corners[group][place].X + step / 2) place++;
        return groups[home].Count > 1 || group < home ? (group, place) : (group - 1, place);
    }

    int GroupAt(Vector2 pointer, Vector2[][] corners)
    {
        var rows = RowsOf(groups.Count);
        int row = Enumerable.Range(0, rows.Count).MinBy(row => Math.Abs(TopOf(row, rows.Count) + CardHeight / 2 - pointer.Y));
        var (group, count) = rows[row].GetOffsetAndLength(groups.Count);
        for (int last = group + count - 1; group < last && pointer.X > (corners[group][^1].X + CardWidth + corners[group + 1][0].X) / 2;) group++;
        return group;
    }

    void LetGo(ICard card, Pointer pointer)
    {
        Carry(card, pointer);   // the hand may have been laid anew under it
        if (held != card) return;
        bool stays = target == PlaceOf(card);
        held = null;
        if (!pointer.IsCancelled && CardDropped?.Invoke(card, pointer.Position) == true) return;
        if (stays)
        {
            Arrange();
            ShowNames();
        }
        else CardMoved?.Invoke(card, target.Group, target.Place);
    }

    /// <summary>A click that has slid over the card's edge tears no run apart, and a card that lay alone joins nobody on its own place.</summary>
    bool IsLaidBack(Pointer pointer) => Vector2.Distance(pointer.Position, pointer.Start) < step / 2
        || (HomeOf(held!).Group is var home && groups[home].Count == 1 && GroupAt(pointer.On(this), Places(groups, null)) == home);
}

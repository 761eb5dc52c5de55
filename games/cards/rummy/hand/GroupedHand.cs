namespace Zolo.Rummy;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// The player's hand in a rummy game: large cards in groups with their names below. A card can be tapped, and dragged to
/// another place while the others make room. The game owns the groups; it is told what the player wants and lays the hand
/// out again.
/// </summary>
public sealed class GroupedHand : Node
{
    public const float CardWidth = 128, CardHeight = 179;

    const float step = 58, leastStep = 40, gap = 26, leastGap = 8, opening = 84, widest = 1224, risen = 20, labelDown = 7, move = 0.2f;

    readonly Dictionary<ICard, CardVisual> views = new(ReferenceEqualityComparer.Instance);
    readonly List<GroupLabel> labels = [];
    readonly HashSet<ICard> chosen = new(ReferenceEqualityComparer.Instance);
    IReadOnlyList<IReadOnlyList<ICard>> groups = [];
    ICard? held;
    (int Group, int Place) target;

    /// <summary>As wide as the canvas; the cards lie along its upper edge.</summary>
    public GroupedHand() : base("Hand") => Size = new(1280, CardHeight);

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
        view.OnPointerClickEvent = () => { if (IsOpen) CardTapped?.Invoke(card); };
        view.OnBeginDragEvent = _ => Grasp(card);
        view.OnDragEvent = pointer => Carry(card, pointer.Position);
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
        chosen.Clear();
        Arrange();
        ShowNames(names);
    }

    void Arrange()
    {
        var shown = held is null ? groups : Without(held);
        var lefts = Places(shown, held is null ? null : target);
        for (int group = 0; group < shown.Count; group++)
            for (int place = 0; place < shown[group].Count; place++)
            {
                var card = shown[group][place];
                var view = views[card];
                view.ToFront();
                view.MoveTo(new Vector2(lefts[group][place] + CardWidth / 2, CardHeight / 2 - (chosen.Contains(card) ? risen : 0)), move).Ease(Ease.OutCubic);
                view.ScaleTo(1, move);
                view.TurnTo(0, move);
            }
        if (held is not null) views[held].ToFront();
    }

    IReadOnlyList<IReadOnlyList<ICard>> Without(ICard card) =>
        [.. groups.Select(group => (IReadOnlyList<ICard>)[.. group.Where(other => other != card)]).Where(static group => group.Count > 0)];

    /// <summary>The left edge of every card. What is too wide draws together: first the steps, then the gaps.</summary>
    static float[][] Places(IReadOnlyList<IReadOnlyList<ICard>> groups, (int Group, int Place)? open)
    {
        int steps = groups.Sum(static group => group.Count - 1), gaps = Math.Max(0, groups.Count - 1);
        float cards = groups.Count * CardWidth + (open is null ? 0 : step + opening - CardWidth / 2);
        float between = gap, inside = steps == 0 ? step : Math.Clamp((widest - cards - gaps * gap) / steps, leastStep, step);
        if (gaps > 0) between = Math.Clamp((widest - cards - steps * inside) / gaps, leastGap, gap);
        float x = 640 - (cards + steps * inside + gaps * between) / 2;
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
    void ShowNames(IReadOnlyList<GroupName?> names)
    {
        var lefts = Places(groups, null);
        while (labels.Count < groups.Count) labels.Add(Add(new GroupLabel()));
        for (int i = 0; i < labels.Count; i++)
        {
            bool isShown = i < groups.Count && groups[i].Count >= 3 && i < names.Count && names[i] is not null;
            labels[i].Active = isShown;
            if (!isShown) continue;
            float left = lefts[i][0], right = lefts[i][^1] + CardWidth;
            labels[i].Show(names[i]!, right - left);
            labels[i].At((left + right) / 2, CardHeight + labelDown + 20);
        }
    }

    // ---- dragging

    void Grasp(ICard card)
    {
        if (!IsOpen || held is not null) return;
        held = card;
        chosen.Clear();
        target = PlaceOf(card);
        foreach (var label in labels) label.Active = false;
        var view = views[card];
        view.StopMotion();
        view.FinishTurn();
        view.ScaleTo(1.05f, 0.1);
        view.TurnTo(4, 0.1);
        Arrange();
    }

    (int Group, int Place) PlaceOf(ICard card)
    {
        int group = 0;
        foreach (var cards in groups)
        {
            int place = cards.ToList().IndexOf(card);
            if (place >= 0) return (cards.Count == 1 ? Math.Max(0, group - 1) : group, place);
            group++;
        }
        return (0, 0);
    }

    void Carry(ICard card, Vector2 pointer)
    {
        if (held != card) return;
        var view = views[card];
        view.CanvasPosition = pointer - new Vector2(0, risen);
        var wanted = PlaceAt(FromCanvas(view.CanvasPosition).X - CardWidth / 2);
        if (wanted == target) return;
        target = wanted;
        Arrange();
    }

    /// <summary>Where a card belongs whose left edge is there.</summary>
    (int Group, int Place) PlaceAt(float left)
    {
        var shown = Without(held!);
        var lefts = Places(shown, null);
        int group = 0;
        while (group < shown.Count - 1 && left + CardWidth / 2 > (lefts[group][^1] + CardWidth + lefts[group + 1][0]) / 2) group++;
        return shown.Count == 0 ? (0, 0) : (group, lefts[group].Count(other => other + step / 2 < left));
    }

    void LetGo(ICard card, Pointer pointer)
    {
        if (held != card) return;
        held = null;
        if (!pointer.IsCancelled && CardDropped?.Invoke(card, pointer.Position) == true) return;
        CardMoved?.Invoke(card, target.Group, target.Place);
    }
}

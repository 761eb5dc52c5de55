namespace Zolo.Patience;

/// <summary>A move that is shown as a hint. What moves to or from a stock shows its back.</summary>
public readonly record struct Suggestion(Pile From, int Place, Pile To, int ToPlace);

/// <summary>Shows one possible move after another. The list is made afresh after every change of the table.</summary>
public sealed class HintManager(ITableLayout layout, Func<IReadOnlyList<Suggestion>> generate)
{
    IReadOnlyList<Suggestion> hintList = [];
    int hintIndex = -1;

    public HintActor hintActor { get; } = new();

    /// <summary>Shows the next move; false when there is none.</summary>
    public bool StartHintAnimation()
    {
        if (hintIndex < 0) hintList = generate();
        if (hintList.Count == 0) return false;
        hintIndex = (hintIndex + 1) % hintList.Count;
        UpdateHintAnimation(hintList[hintIndex]);
        return true;
    }

    void UpdateHintAnimation(Suggestion hint) =>
        hintActor.Show(hint.From.IsClosed || hint.To.IsClosed ? [] : hint.From.Cards[hint.Place..],
            layout.PlaceOf(hint.From, hint.Place), layout.PlaceOf(hint.To, hint.ToPlace), layout.Step);

    public void ResetHintAnimation()
    {
        hintIndex = -1;
        hintActor.ResetActorChildren();
    }
}

namespace PavrikImproved;

using Zolo.Engine;

public enum StoreContentState { SELECTED, NOT_SELECTED, LOCKED, COMMING_SOON }

/// <summary>Something to choose: a background or a card back, by the name of its picture.</summary>
public sealed class StoreContentData
{
    public string ContentVisual = "";
    public StoreContentState ContentState;
    public string Caption = "";

    public Picture Picture => Pictures.Get(ContentVisual);
}

/// <summary>One of the store's catalogues, and which of its entries is in use.</summary>
/// <param name="choiceKey">under which the choice is kept</param>
public sealed class SkinShelf(string choiceKey, IReadOnlyList<StoreContentData> entries)
{
    public IReadOnlyList<StoreContentData> Entries => entries;

    public int Selected
    {
        get => Math.Clamp(Preferences.GetInt(choiceKey, 0), 0, entries.Count - 1);
        private set
        {
            Preferences.SetInt(choiceKey, value);
            Preferences.SaveAside();
        }
    }

    public StoreContentData Chosen => entries[Selected];

    /// <summary>Takes over stored states; a longer list is of another version, and its rest is passed over.</summary>
    public void Restore(IEnumerable<StoreContentState> stored)
    {
        foreach (var (entry, state) in entries.Zip(stored))
        {
            entry.ContentState = state;
            if (state == StoreContentState.SELECTED) Choose(entry);
        }
    }

    /// <summary>Puts an entry to use in place of the one before.</summary>
    public void Select(int index)
    {
        Chosen.ContentState = StoreContentState.NOT_SELECTED;
        entries[index].ContentState = StoreContentState.SELECTED;
        Choose(entries[index]);
    }

    // Of two entries with one picture the first is meant.
    void Choose(StoreContentData entry) => Selected = Enumerable.Range(0, entries.Count).First(index => entries[index].ContentVisual == entry.ContentVisual);
}

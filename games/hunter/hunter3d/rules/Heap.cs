/*
 * A binary heap in a fixed array, with the item that compares highest at index 0 and the children
 * of i at 2i + 1 and 2i + 2. Each item carries its own index, so Contains and UpdateItem need no
 * search, but it can lie in only one heap at a time.
 */
namespace Hunter;

public interface IHeapItem<T> : IComparable<T>
{
    int HeapIndex { get; set; }
}

/// <summary>Gives what comes first, and knows where each item lies.</summary>
public sealed class Heap<T>(int maxHeapSize) where T : class, IHeapItem<T>
{
    readonly T?[] items = new T?[maxHeapSize];

    public int Count { get; private set; }

    /// <summary>
    /// An old index does no harm: that slot is empty or holds another item.
    /// </summary>
    public bool Contains(T item) => items[item.HeapIndex] == item;

    /// <summary>
    /// There must be room: beyond maxHeapSize the array throws.
    /// </summary>
    public void Add(T item)
    {
        item.HeapIndex = Count;
        items[Count++] = item;
        SortUp(item);
    }

    /// <summary>
    /// Needs at least one item.
    /// </summary>
    public T RemoveFirst()
    {
        var first = items[0]!;
        var last = items[--Count]!;
        items[Count] = null;
        if (last == first) return first;
        (items[0], last.HeapIndex) = (last, 0);
        SortDown(last);
        return first;
    }

    public void Clear()
    {
        Array.Clear(items, 0, Count);
        Count = 0;
    }

    /// <summary>After an item has become better.</summary>
    public void UpdateItem(T item) => SortUp(item);

    void SortUp(T item)
    {
        while (item.HeapIndex > 0 && items[(item.HeapIndex - 1) / 2] is { } above && item.CompareTo(above) > 0) Swap(item, above);
    }

    void SortDown(T item)
    {
        while (item.HeapIndex * 2 + 1 is int left && left < Count)
        {
            var best = items[left]!;
            // The better child has to rise, or it would end up below the worse one.
            if (left + 1 < Count && best.CompareTo(items[left + 1]) < 0) best = items[left + 1]!;
            if (item.CompareTo(best) >= 0) return;
            Swap(item, best);
        }
    }

    void Swap(T a, T b)
    {
        (items[a.HeapIndex], items[b.HeapIndex]) = (b, a);
        (a.HeapIndex, b.HeapIndex) = (b.HeapIndex, a.HeapIndex);
    }
}

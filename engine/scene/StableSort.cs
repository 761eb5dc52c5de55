namespace Zolo.Engine;

using System.Runtime.InteropServices;

static class StableSort
{
    /// <summary>Sorts in place and keeps the order of equals. Meant for short or nearly sorted lists.</summary>
    public static void SortStable<T>(this List<T> list, Comparison<T> compare)
    {
        var items = CollectionsMarshal.AsSpan(list);
        for (int i = 1; i < items.Length; i++)
        {
            var item = items[i];
            int at = i;
            for (; at > 0 && compare(items[at - 1], item) > 0; at--) items[at] = items[at - 1];
            items[at] = item;
        }
    }
}

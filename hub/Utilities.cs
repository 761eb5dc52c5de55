using Zolo.Engine;

/// <summary>Small helpers that several games share.</summary>
public static class Utilities
{
    /// <summary>Brings a list into a random order, every order being as likely as the next.</summary>
    public static void Shuffle<T>(this IList<T> ts, Random? random = null)
    {
        random ??= World.Current.Random;
        for (int last = ts.Count - 1; last > 0; last--)
        {
            int other = random.Next(last + 1);
            (ts[last], ts[other]) = (ts[other], ts[last]);
        }
    }

    // ---- given

    public static List<T> Clone<T>(this IEnumerable<T> listToClone) where T : ICloneable => [.. listToClone.Select(static item => (T)item.Clone())];
}

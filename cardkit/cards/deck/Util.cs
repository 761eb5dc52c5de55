using Zolo.Engine;

/// <summary>Small helpers for lists of cards.</summary>
public static class Util
{
    /// <summary>Shuffles in place so that nothing stays where it was: a dealt pack never looks untouched.</summary>
    public static void Shuffle<T>(IList<T> list, Random? random = null)
    {
        random ??= World.Current.Random;
        for (int i = list.Count - 1; i >= 1; i--)
        {
            int j = random.Next(i);   // never i itself
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    // ---- given

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);
}

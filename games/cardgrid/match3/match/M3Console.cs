namespace Match3;

using Zolo.Engine;

/// <summary>Writes the game's trace into the log.</summary>
public static class M3Console
{
    public static bool debugEnabled { get; set; } = true;

    public static void Out(string text) => Write($"#M3: {text}");
    public static void Bingo() => Write("BINGO!");

    static void Write(string text)
    {
        if (debugEnabled) Log.Info(text + "\n\n");
    }

    // ---- given

    public static void DebugM3_CARDS(List<M3_CARD> cards)
    {
        if (!debugEnabled) return;
        for (int i = 0; i < cards.Count; i++) Log.Info($"INDEX: {i} ,{cards[i].type} ,{cards[i].value}");
    }
}

namespace Zolo.Engine;

/// <summary>
/// Small values by name: integers, floats and texts. They are kept in memory; the host saves them at the end of a frame
/// in which one has changed (<see cref="SaveAside"/>), and for good when the program pauses or ends (<see cref="Save"/>).
/// </summary>
public static class Preferences
{
    static readonly Lock gate = new();
    static PreferencesFile? stored;
    static string? folder, file;
    static volatile bool changed;

    static PreferencesFile Now
    {
        get
        {
            // Another data folder holds other preferences.
            if (stored is not null && folder == DataFolder.Path) return stored;
            folder = DataFolder.Path;
            changed = false;
            file = DataFolder.PathOf("preferences.json");
            return stored = SafeFile.Load(file, PreferencesFile.Read) ?? new();
        }
    }

    /// <summary>
    /// Looks once more at a file that could not be opened. What it holds counts again, before all that was set without knowing
    /// it. Call it while nobody has a value in hand.
    /// </summary>
    public static void ReadAgain()
    {
        lock (gate)
        {
            if (stored is null || !SafeFile.IsUnread(file!) || SafeFile.Load(file!, PreferencesFile.Read) is not { } whole || SafeFile.IsUnread(file!)) return;
            whole.Complete(stored);
            (stored, changed) = (whole, true);
        }
    }

    public static int GetInt(string key, int otherwise) { lock (gate) return Now.Ints.GetValueOrDefault(key, otherwise); }
    public static float GetFloat(string key, float otherwise) { lock (gate) return Now.Floats.GetValueOrDefault(key, otherwise); }
    public static string GetText(string key, string otherwise) { lock (gate) return Now.Texts.GetValueOrDefault(key, otherwise); }

    public static bool Has(string key) { lock (gate) return Now.Has(key); }

    public static void SetInt(string key, int value) { lock (gate) { Remove(key); Now.Ints[key] = value; } }
    public static void SetFloat(string key, float value) { lock (gate) { Remove(key); Now.Floats[key] = value; } }
    public static void SetText(string key, string value) { lock (gate) { Remove(key); Now.Texts[key] = value; } }
    public static void Delete(string key) { lock (gate) Remove(key); }

    // A key holds one value of one kind.
    static void Remove(string key)
    {
        Now.Ints.Remove(key);
        Now.Floats.Remove(key);
        Now.Texts.Remove(key);
        changed = true;
    }

    /// <summary>Saves what has changed since the last call, beside the game. Costs nothing when nothing has.</summary>
    public static void SaveAside()
    {
        if (!changed) return;
        lock (gate)
        {
            changed = false;
            SafeFile.WriteAside(file!, stored!.Write());
        }
    }

    /// <summary>Returns when every change has reached the disk.</summary>
    public static void Save()
    {
        SaveAside();
        SafeFile.Finish();
    }
}

namespace ZQ;

/// <summary>Texts by section and key that are written to a file with every change.</summary>
public abstract class SectionStore
{
    private protected Sections configObj = null!;

    private protected SectionStore() { }

    public abstract string Value(string section, string entry);

    /// <summary>What is missing is there afterwards, but in memory only: it reaches the file with the next change.</summary>
    public string Value(string section, string entry, string value)
    {
        if (configObj.Find(section, entry) is { } found) return found;
        if (!configObj.Has(section)) throw NoSection(section);
        configObj.Set(section, entry, value);
        return value;
    }

    public void UpdateData(string key, string entryKey, string value)
    {
        configObj.Set(key, entryKey, value);
        SaveToFile();
    }

    public void deleteSection(string key)
    {
        configObj.Remove(key);
        SaveToFile();
    }

    private protected abstract Exception NoSection(string section);
    private protected abstract void SaveToFile();
}

namespace ZQ;

using Zolo.Engine;

/// <summary>Texts that a host keeps from one run to the next.</summary>
public sealed class DiskCacheHandler : SectionStore
{
    internal static DiskCacheHandler? instance;

    readonly string filePath = DataFolder.Path + "/VEVEVCache.txt";

    public static DiskCacheHandler getInstance() => instance ??= new DiskCacheHandler();

    DiskCacheHandler()
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
            configObj = File.Exists(filePath) ? Sections.Read(File.ReadAllText(filePath)) : Sections.Empty();
        }
        catch (Exception problem) { throw new ZQException("Unable to configure ZQSDK. Error while reading cache file.", problem); }
    }

    public override string Value(string section, string entry) =>
        configObj.Find(section, entry) ?? throw new ZQException($"Key:{(configObj.Has(section) ? entry : section)} not found");

    public void deleteSectionEntry(string key, string entryKey)
    {
        configObj.Remove(key, entryKey);
        SaveToFile();
    }

    private protected override Exception NoSection(string section) => new ZQException($"Key:{section} is not found");
    private protected override void SaveToFile() => Utility.WriteToFile(filePath, configObj.Write(indented: false));
}

/// <summary>What is kept until the program ends.</summary>
static class InMemCacheHandler
{
    static readonly Dictionary<string, object?> cacheDict = [];

    public static object? GetCachedData(string key) => cacheDict.GetValueOrDefault(key);
    public static void SetCachedData(string key, object? value) => cacheDict[key] = value;
}

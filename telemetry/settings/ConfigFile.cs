namespace ZQ;

/// <summary>The telemetry's configuration: the game's name and the servers' addresses. It lies in the program as a resource.</summary>
public sealed class ConfigFile : SectionStore
{
    /// <summary>Where the resource is written, seen from the root of a checkout.</summary>
    const string source = "Assets/Resources/VEVEV/config.txt";

    internal static ConfigFile? instance;

    /// <summary>The resource's text. A host with a configuration of its own gives it here before the first use.</summary>
    public static Func<string?> Resource { get; set; } = static () =>
    {
        using var stream = typeof(ConfigFile).Assembly.GetManifestResourceStream("VEVEV/config");
        return stream is null ? null : new StreamReader(stream).ReadToEnd();
    };

    public static ConfigFile getInstance() => instance ??= new ConfigFile();

    ConfigFile()
    {
        string text = Load();
        try { configObj = Sections.Read(text); }
        catch (Exception problem) { throw new Exception("Unable to configure ZQSDK. Error while reading config file.", problem); }
    }

    static string Load()
    {
        Exception? cause = null;
        try { if (Resource() is { } text) return text; }
        catch (Exception problem) { cause = problem; }
        ZQLogger.fatal("Unable to find/load config file as text asset");
        throw new ZQException("At ConfigFile Unable to locate config file as test asset", cause!);
    }

    public override string Value(string section, string entry) =>
        configObj.Find(section, entry) ?? throw new Exception(configObj.Has(section) ? $"Key {entry} not found" : $"Key{section} not found");

    private protected override Exception NoSection(string section) => new($"Key {section} is not found");
    private protected override void SaveToFile() => Utility.WriteToFile(source, configObj.Write(indented: true));
}

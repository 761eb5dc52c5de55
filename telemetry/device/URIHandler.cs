namespace ZQ;

using Zolo.Engine;

/// <summary>Hands the parameters of the link that started the program to whoever asked for its path.</summary>
public sealed class URIHandler
{
    static URIHandler? instance;

    readonly Dictionary<string, Action<Dictionary<string, string>>> pathPrefixCallbackMap = [];

    public static URIHandler getInstance() => instance ??= new URIHandler();

    /// <param name="path">the whole path, not its beginning alone</param>
    public void registerPathPrefixAndCallback(string path, Action<Dictionary<string, string>> callback) => pathPrefixCallbackMap[path] = callback;

    public void checkAndParseURI()
    {
        if (Device.Link.Data is not { } link)
        {
            Log.Info("URI is null");
            return;
        }
        try
        {
            var parameters = ParseQueryParams(link.Query ?? throw new FormatException("The link has no query."));
            Device.Link.Clear();
            pathPrefixCallbackMap[link.Path ?? ""](parameters);
        }
        catch (Exception problem) { Log.Info("failed to parse URI " + problem.Message); }
    }

    /// <summary>The values stay as they stand in the link, with their escapes.</summary>
    public Dictionary<string, string> ParseQueryParams(string query)
    {
        var parameters = new Dictionary<string, string>();
        foreach (string piece in query.Split('&'))
            if (piece.Split('=', 2) is [var key, var value]) parameters[key] = value;
        return parameters;
    }
}

namespace Zolo.Engine;

/// <summary>What the program says of itself.</summary>
public static class Build
{
    public static string Version { get; } = typeof(Build).Assembly.GetName().Version!.ToString(3);

    /// <summary>A development build logs everything, a release build errors only.</summary>
    public static bool IsDevelopment { get; set; } =
#if DEBUG
        true;
#else
        false;
#endif
}

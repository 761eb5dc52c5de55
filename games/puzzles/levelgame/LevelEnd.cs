namespace Zolo.LevelGames;

/// <summary>How a level ended: what the panel says, and what its button does.</summary>
/// <param name="Heading">"Level Complete!"</param>
/// <param name="Button">what its button reads</param>
/// <param name="Clicked">usually <see cref="LevelFrame.Restart"/></param>
public sealed record LevelEnd(bool Won, string Heading, string Button, Action Clicked)
{
    /// <summary>A line below the face, or more.</summary>
    public string Message { get; init; } = "";

    /// <summary>One of art/emoji.</summary>
    public string Face { get; init; } = Won ? "cheering" : "worried";

    /// <summary>Called when the panel appears, in place of the usual sound.</summary>
    public Action? Shown { get; init; }
}

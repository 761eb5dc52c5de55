namespace Zolo.LevelGames;

using Zolo.Engine;

/// <summary>How a level ended: what the panel says, and what its button does.</summary>
/// <param name="Heading">"Level Complete!"</param>
/// <param name="Button">what its button reads</param>
/// <param name="Clicked">usually <see cref="LevelCourse.GoOn"/> or <see cref="LevelFrame.Restart"/></param>
public sealed record LevelEnd(bool Won, string Heading, string Button, Action Clicked)
{
    /// <summary>For the last level, in place of the usual words.</summary>
    public static LevelEnd AllWon(Action fromTheStart) =>
        new(true, "You did them all!", "From the start", fromTheStart) { Message = "More levels are coming soon.", Face = "cool" };

    /// <summary>How it ended, for a heading that doesn't say so.</summary>
    public string Story { get; init; } = "";

    /// <summary>A line below the face, or more.</summary>
    public string Message { get; init; } = "";

    /// <summary>One of art/emoji.</summary>
    public string Face { get; init; } = Won ? "cheering" : "worried";

    /// <summary>Takes the place of face and message, for a game that has more to tell.</summary>
    public Node? Paper { get; init; }

    /// <summary>The other way on, with its sign; it leads to the menu, unless you say otherwise.</summary>
    public (string Text, string Sign, Action Clicked)? Other { get; init; }

    /// <summary>Called when the panel appears, in place of the usual sound.</summary>
    public Action? Shown { get; init; }
}

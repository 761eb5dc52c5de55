namespace ZoloLobbyV2;

using System.Text.RegularExpressions;

/// <summary>What a player types for a game. "tic tac toe", "tictactoe" and "Tic-tac-toe" are the same.</summary>
public static class TypedName
{
    /// <summary>Without blanks, hyphens and capitals.</summary>
    public static string Bare(string text) => string.Concat(text.Split(' ', '-')).ToUpperInvariant();

    /// <summary>Finds it where a word begins.</summary>
    public static Regex Beginning(string typed) =>
        new(@"\b" + string.Join("[ -]*", Bare(typed).Select(static letter => Regex.Escape(letter.ToString()))),
            RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    /// <summary>Which of the games found is meant: the one of that name, else one whose name begins so, else the first.</summary>
    public static T? Meant<T>(IEnumerable<T> found, string typed) where T : GameButton
    {
        string name = Bare(typed);
        return found.MinBy(button => Bare(button.DisplayName) is var full && full == name ? 0 : full.StartsWith(name, StringComparison.Ordinal) ? 1 : 2);
    }
}

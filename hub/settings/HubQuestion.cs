namespace ZoloKit.UI;

using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;

/// <summary>A part of a game that knows whether something would be lost now, better than the hub's reports do.</summary>
public interface IMatchInPlay
{
    bool IsMatchRunning { get; }

    /// <summary>What leaving or starting again loses: the question says this sentence. Nothing where all of it is seen on the table.</summary>
    string? Loss => HubQuestion.MatchLost;
}

/// <summary>The hub's way to ask for a yes. The dialog is a widget, one floor higher, and fills it.</summary>
public static class HubQuestion
{
    /// <summary>What is asked before a game closes.</summary>
    public const string Leaving = "Are you sure you want to exit?";

    public const string MatchLost = "This match will be lost.";

    sealed class Slot { public Action<string, Action> Ask = static (_, yes) => yes(); }

    /// <summary>Shows a question and runs the action after a yes; without a dialog it runs at once.</summary>
    public static Action<string, Action> Ask { get => World.Own<Slot>().Ask; set => World.Own<Slot>().Ask = value; }

    /// <summary>Asks before a restart throws a running match away; levels and finished matches restart at once.</summary>
    public static void BeforeRestart(Action restart)
    {
        if (SaysGame() ?? SystemAnalyticsHandler.IsMatchRunning) Ask("Start again?\n" + (Playing?.Loss ?? MatchLost), restart);
        else restart();
    }

    /// <summary>Asks before a game is left, unless it says that nothing would be lost.</summary>
    public static void BeforeLeaving(Action leave)
    {
        if (WouldLose) Ask(TextOfLeaving, leave);
        else leave();
    }

    /// <summary>The question before this game is left. What was paid for a match is gone with it.</summary>
    public static string TextOfLeaving =>
        (ServerManager.isOnlineMatch ? MatchLost : Playing is { IsMatchRunning: true } game ? game.Loss : null) is { } loss ? Leaving + "\n" + loss : Leaving;

    /// <summary>A game that says nothing of itself is thought to be worth a question.</summary>
    public static bool WouldLose => SaysGame() ?? true;

    static bool? SaysGame() => IsOver ? false : Playing?.IsMatchRunning;

    static IMatchInPlay? Playing => World.Current.FindOne<IMatchInPlay>();

    /// <summary>The player is reading how it ended. A panel between two deals ends nothing.</summary>
    static bool IsOver => World.Current.Scenes.SelectMany(static scene => scene.Root.GetAllBelow<EndPanel>())
        .Any(static panel => panel is { IsOpen: true, Shown: not null });
}

namespace ZoloKit.UI;

using Zolo.Engine;
using ZoloKit.Analytics;

/// <summary>The hub's way to ask for a yes. The dialog is a widget, one floor higher, and fills it.</summary>
public static class HubQuestion
{
    sealed class Slot { public Action<string, Action> Ask = static (_, yes) => yes(); }

    /// <summary>Shows a question and runs the action after a yes; without a dialog it runs at once.</summary>
    public static Action<string, Action> Ask { get => World.Own<Slot>().Ask; set => World.Own<Slot>().Ask = value; }

    /// <summary>Asks before a restart throws a running match away; levels and finished matches restart at once.</summary>
    /// <param name="isRunning">for games that don't tell the hub of their matches</param>
    public static void BeforeRestart(Action restart, bool? isRunning = null)
    {
        if (isRunning ?? SystemAnalyticsHandler.IsMatchRunning) Ask("Start again?\nThis match will be lost.", restart);
        else restart();
    }
}

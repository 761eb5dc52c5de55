namespace Zolo.CardKit;

using Zolo.Engine;

/// <summary>The widgets that lie over every scene: the question dialog, the back key, the click of the buttons.</summary>
public static class WidgetObjects
{
    public static void AddTo(World world)
    {
        var root = world.Persistent.Root;
        root.Add(new Node("Question")).Attach(new ConfirmationPanel());
        root.Add(new Node("Back key")).Attach(new BackButtonPressHandler());
        root.Add(new Node("Button sound")).Attach(new EveryButtonSound());
    }
}

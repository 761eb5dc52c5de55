namespace ZoloKit.UI;

using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// What an open panel means to the rest: the keys find it, the game beneath waits, and it lies over all scenes.
/// <see cref="PanelMotion"/> brings one along; a panel that moves in its own way takes one itself:
/// <c>panel.Attach(new OpenWindow { Back = Hide })</c>.
/// </summary>
public sealed class OpenWindow : Component
{
    /// <summary>
    /// A finger that still plays, on the key that rolls the dice or at the second press of a double click, presses nothing in
    /// a window that has just come up.
    /// </summary>
    public const double TooSoon = 0.3;

    /// <summary>In the order in which they were opened.</summary>
    sealed class All { public readonly List<OpenWindow> Windows = []; }

    readonly List<IDisposable> holds = [];
    Place? home;
    double since;

    /// <summary>What Escape does while this is the topmost panel. Without it the panel waits for its answer, and the key asks whether to leave.</summary>
    public Action? Back { get; set; }

    /// <summary>What Enter and Space press while this is the topmost panel: the marigold button, unless you name another.</summary>
    public Button? Main { get; set; }

    /// <summary>The game beneath stands still while the panel is open.</summary>
    public bool HoldsGame { get; set; }

    /// <summary>Somebody else says when it is open; otherwise it is as long as it is shown.</summary>
    internal bool IsLed { get; init; }

    /// <summary>Closes the topmost panel that may be closed; false when there is none.</summary>
    internal static bool GoBack()
    {
        var top = World.Own<All>().Windows.FindLast(static one => one.Back is not null && one.Node.IsActive);
        top?.Back!();
        return top is not null;
    }

    /// <summary>Presses the main button of the topmost panel; false when no panel is open that has one.</summary>
    internal static bool GoOn()
    {
        foreach (var one in World.Own<All>().Windows.AsEnumerable().Reverse().Where(static one => one.Node.IsActive))
        {
            if (one.FindMain() is { } main)
            {
                if (main.TakesInput && World.Current.RealNow - one.since >= TooSoon) main.Click();
                return true;
            }
            if (one.HoldsGame) return false;
        }
        return false;
    }

    Button? FindMain() => Main is { IsActive: true } named ? named
        : Node.GetAllBelow<PushButton>().LastOrDefault(static button => button.IsActive && button.Tone == Palette.Marigold);

    internal void Rise()
    {
        since = World.RealNow;
        World.Input.LeaveOutSecondClick();
        if (HoldsGame)
        {
            LeaveScene();
            if (holds.Count == 0) HoldScenes();
        }
        var windows = World.Own<All>().Windows;
        windows.Remove(this);
        windows.Add(this);
    }

    void HoldScenes()
    {
        foreach (var scene in World.Scenes)
        {
            if (scene == World.Persistent) continue;
            if (scene.PlaysOn) World.Input.CancelAll(scene);
            else holds.Add(scene.Hold());
        }
    }

    /// <summary>In its own scene it would be held too. Those that have left theirs lie lowest, under the hub's panels.</summary>
    void LeaveScene()
    {
        if (home is not null || Node.Parent is not { } parent || Node.Scene == World.Persistent) return;
        var over = World.Persistent.Root;
        int index = over.Children.TakeWhile(static child => child.Get<OpenWindow>() is { home: not null }).Count();
        home = parent.Insert(Node.Index, new Place(Node));
        over.Insert(index, Node);
    }

    /// <summary>Lets the game go on.</summary>
    internal void Release()
    {
        if (World.Own<All>().Windows.Remove(this)) World.Input.LeaveOutSecondClick();
        foreach (var hold in holds) hold.Dispose();
        holds.Clear();
    }

    /// <summary>Goes back to where it came from.</summary>
    internal void Settle()
    {
        var place = home;
        home = null;
        place?.TakeBack();
    }

    protected override void OnEnable()
    {
        if (!IsLed) Rise();
    }

    // Hidden or destroyed by somebody else.
    protected override void OnDisable() => Release();

    /// <summary>Keeps the place of a panel that has left its scene, and takes the panel along when the scene goes.</summary>
    sealed class Place(Node panel) : Node("Place of " + panel.Name)
    {
        Node? panel = panel;

        public void TakeBack()
        {
            if (IsDestroyed) return;
            Parent!.Insert(Index, panel!);
            panel = null;
            Destroy();
        }

        protected override void OnDestroyed()
        {
            panel?.Active = false;   // no key may reach it any more
            panel?.Destroy();
        }
    }
}

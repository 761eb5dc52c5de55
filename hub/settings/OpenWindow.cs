namespace ZoloKit.UI;

using Zolo.Engine;

/// <summary>What an open panel means to the rest: the back key finds it, the game beneath waits, and it lies over all scenes.</summary>
sealed class OpenWindow(PanelMotion motion) : Component
{
    /// <summary>In the order in which they were opened.</summary>
    sealed class All { public readonly List<OpenWindow> Windows = []; }

    readonly PanelMotion motion = motion;
    readonly List<IDisposable> holds = [];
    Place? home;

    /// <summary>Closes the topmost panel that may be closed; false when there is none.</summary>
    public static bool GoBack()
    {
        var top = World.Own<All>().Windows.FindLast(static one => one.motion.Back is not null && one.Node.IsActive);
        top?.motion.Back!();
        return top is not null;
    }

    public void Rise()
    {
        if (motion.HoldsGame)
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
    public void Release()
    {
        World.Own<All>().Windows.Remove(this);
        foreach (var hold in holds) hold.Dispose();
        holds.Clear();
    }

    /// <summary>Goes back to where it came from.</summary>
    public void Settle()
    {
        var place = home;
        home = null;
        place?.TakeBack();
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

        protected override void OnDestroyed() => panel?.Destroy();
    }
}

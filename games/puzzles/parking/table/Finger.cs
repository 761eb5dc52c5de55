namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// The one touch that all cars follow. Each frame sees it begin, last or end; a quick tap takes two. Where frames take long, it
/// has been at many places since the last one.
/// </summary>
public sealed class Finger(SpaceView view) : Component
{
    readonly List<Vector2> heard = [], way = [];
    Pointer? pointer;
    bool hasBegun, hasEnded;

    public static Finger? instance => World.Published<Finger>();

    public override int Order => -50;

    public bool Began { get; private set; }
    public bool Ended { get; private set; }

    /// <summary>Broken off, by a dialog for example: nothing was let go on purpose.</summary>
    public bool IsCancelled { get; private set; }

    /// <summary>On the view.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>How many places there are since the last frame; the first of a touch is where it went down, the last where it is.</summary>
    public int Places => way.Count;

    /// <summary>Goes back to one of them.</summary>
    public void Look(int at) => Place = way[at];

    protected override void Awake()
    {
        Publish();
        World.Input.OneFingerOnly = true;
        view.Pressed = touch =>
        {
            if (pointer is not null) return;
            (pointer, hasBegun, hasEnded) = (touch, true, false);
            heard.Add(touch.On(view));
        };
        view.DragMoved = touch => { if (touch == pointer) heard.Add(touch.On(view)); };
        view.Released = touch => { if (touch == pointer) hasEnded = true; };
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    protected override void Update()
    {
        (Began, hasBegun) = (hasBegun, false);
        Ended = hasEnded && !Began;
        way.Clear();
        if (pointer is null) return;
        way.AddRange(heard);
        heard.Clear();
        way.Add(Place = pointer.On(view));
        IsCancelled = pointer.IsCancelled;
        if (Ended) (pointer, hasEnded) = (null, false);
    }
}

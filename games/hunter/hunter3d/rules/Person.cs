namespace Hunter;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>Somebody who walks through the garden.</summary>
public abstract class Person(Hunt hunt)
{
    public const float Radius = 0.3f;

    readonly Steps steps = new();

    protected Hunt Hunt => hunt;

    public Vector3 Position { get; set; }

    /// <summary>In degrees; see <see cref="Headings"/>.</summary>
    public float Heading { get; set; }
    public Vector3 Forward => Headings.Way(Heading);

    /// <summary>In the garden and alive.</summary>
    public bool isActive { get; protected set; }

    /// <summary>The way he walks.</summary>
    public List<Vector3> points { get; protected set; } = [];

    /// <summary>Units and degrees a second.</summary>
    public float speed { get; protected set; }
    public float turnSpeed { get; protected set; }

    /// <summary>The point to which he walks straight on.</summary>
    protected Vector3 Toward { get; private set; }

    /// <summary>What lies farther round than this he turns to before he walks.</summary>
    protected virtual float TurnsFirst => 180;

    public void Step()
    {
        if (isActive) Update();
        if (isActive) steps.Resume(hunt.Now);
    }

    protected abstract void Update();

    protected void Run(IEnumerable<float> course) => steps.Run(course, hunt.Now);
    protected void StopSteps() => steps.Stop();

    protected float AngleTo(Vector3 way) => MathF.Abs(Headings.Between(Heading, Headings.Of(way)));
    protected void TurnTo(float heading, float most) => Heading = Headings.Toward(Heading, heading, most * hunt.Delta);

    /// <summary>Ways are planned along the corners of cells and walked through their middles.</summary>
    protected static void MoveToMiddles(List<Vector3> way)
    {
        foreach (ref var point in CollectionsMarshal.AsSpan(way)) point += new Vector3(0.5f, 0, 0.5f);
    }

    /// <summary>Walks from point to point; the first is where he stands.</summary>
    protected IEnumerable<float> TraversePath(Action callback)
    {
        var way = points;
        for (int i = 1; i < way.Count; i++)
            foreach (float wait in Move(way[i])) yield return wait;
        // Who is there already may be sent on at once, and must not be back within the same moment.
        yield return 0;
        callback();
    }

    protected IEnumerable<float> Move(Vector3 targetPos)
    {
        var way = (Toward = targetPos) - Position;
        if (way == Vector3.Zero) yield break;
        float heading = Headings.Of(way);
        if (AngleTo(way) >= TurnsFirst)
            while (AngleTo(way) > 5)
            {
                TurnTo(heading, 2 * turnSpeed);
                yield return 0;
            }
        while (Position != targetPos)
        {
            // A push may have moved him meanwhile.
            way = targetPos - Position;
            float step = speed * hunt.Delta, left = way.Length();
            Position = left <= step ? targetPos : Position + way * (step / left);
            TurnTo(heading, turnSpeed);
            yield return 0;
        }
    }
}

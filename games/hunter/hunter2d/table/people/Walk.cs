namespace Duzuvaro2D;

using System.Numerics;

/// <summary>Follows a way at an even pace and faces a little ahead. Kept and used again, so that a new way costs nothing.</summary>
public sealed class Walk(Mover mover)
{
    readonly List<Vector2> way = [];
    int next;
    float speed, lookAhead, delay;
    Action? started, arrived;

    public bool IsActive { get; private set; }

    /// <param name="lookAhead">how far ahead it faces; 0 leaves the heading alone</param>
    /// <param name="started">called after the delay</param>
    public void Follow(List<Vector2> path, float speed, float lookAhead, float delay, Action? started, Action? arrived)
    {
        way.Clear();
        way.AddRange(path);
        (next, IsActive) = (0, true);
        (this.speed, this.lookAhead, this.delay, this.started, this.arrived) = (speed, lookAhead, delay, started, arrived);
    }

    public void Stop() => IsActive = false;

    public void Advance(float seconds)
    {
        if (!IsActive) return;
        delay -= seconds;
        if (delay > 0) return;
        if (started is { } begin)
        {
            started = null;
            begin();
        }
        float left = speed * MathF.Min(seconds, seconds - delay);
        delay = 0;
        for (; next < way.Count; next++)
        {
            var to = way[next] - mover.position;
            float length = to.Length();
            if (length > left)
            {
                mover.position += to / length * left;
                Face();
                return;
            }
            left -= length;
            mover.position = way[next];
        }
        IsActive = false;
        arrived?.Invoke();
    }

    void Face()
    {
        if (lookAhead <= 0) return;
        var ahead = way[next];
        for (int i = next + 1; i < way.Count && Vector2.Distance(mover.position, ahead) < lookAhead; i++) ahead = way[i];
        if (Vector2.DistanceSquared(ahead, mover.position) > 0.0001f) mover.heading = MathHelpers.GetAngleFromVectorFloat(ahead - mover.position);
    }
}

/// <summary>Turns to a heading on the shorter way, at once or after a while.</summary>
public sealed class Turn(Mover mover)
{
    float target, speed, delay;
    Action? stepped, done;

    public bool IsActive { get; private set; }

    /// <param name="speed">degrees a second</param>
    public void To(float heading, float speed, float delay = 0, Action? stepped = null, Action? done = null)
    {
        IsActive = true;
        (target, this.speed, this.delay, this.stepped, this.done) = (heading, speed, delay, stepped, done);
    }

    public void Stop() => IsActive = false;

    public void Advance(float seconds)
    {
        if (!IsActive) return;
        delay -= seconds;
        if (delay > 0) return;
        float way = MathHelpers.DeltaAngle(mover.heading, target), most = speed * MathF.Min(seconds, seconds - delay);
        delay = 0;
        if (MathF.Abs(way) > most)
        {
            mover.heading += MathF.Sign(way) * most;
            stepped?.Invoke();
            return;
        }
        mover.heading = target;
        IsActive = false;
        done?.Invoke();
    }
}

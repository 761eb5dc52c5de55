namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

public sealed partial class CarPack
{
    const float speed = 5.5f, wayBack = 0.2f, restHeight = 0.09f;

    /// <summary>A drive along the path; null while the car stands.</summary>
    public Drive? pathTweer { get; private set; }

    /// <summary>Moves a car that does not drive: to its start, or straight onto its pad.</summary>
    Tween? manoeuvre;

    /// <summary>Sets out from the start pad along the whole path.</summary>
    public void DriveCar()
    {
        if (!path.CanBeDriven) return;
        manoeuvre?.Stop();
        ingage = destinationReached = destructed = false;
        var body = car.Body;
        body.IsSolid = true;
        (body.Position, body.Rotation) = (path[0], start.rotation);
        body.Freedom = Freedom.All & ~(Freedom.TurnX | Freedom.TurnZ);
        Halt();
        pathTweer = new(path.Points, path.GetTotalPathLength() / speed, Utility.Heading(start.rotation));
    }

    /// <summary>
    /// The car is driven by its speed, so that it pushes and meets others as a car does: each step leads it to its next place
    /// on the way.
    /// </summary>
    protected override void FixedUpdate()
    {
        if (pathTweer is not { } drive) return;
        if (drive.IsOver) { Arrive(drive); return; }
        var (place, heading) = drive.Next();
        var body = car.Body;
        body.Velocity = (place - body.Position) / Physics3D.StepTime;
        body.Spin = new(0, Drive.Turn(Utility.Heading(body.Rotation), heading) / Physics3D.StepTime, 0);
    }

    /// <summary>Whether it stands on its pad is decided here, by where its path ends: contacts would move it by more than is allowed.</summary>
    void Arrive(Drive drive)
    {
        pathTweer = null;
        Halt();
        car.Body.Freedom = Freedom.All;
        if (!Arrivals.IsOnPad(CarType, drive.End, destination.position)) return;
        car.Body.Position = drive.End;
        car.Body.Rotation = Utility.Facing(Utility.Heading(car.Body.Rotation));
        destinationReached = true;
        Straighten();
        GameController.instance?.CarReachedDestination(this);
    }

    /// <summary>A good driver parks along the lines, whichever way he came.</summary>
    void Straighten()
    {
        const double seconds = 0.3;
        var body = car.Body;
        float from = Utility.Heading(body.Rotation), turn = MathF.IEEERemainder(Utility.Heading(destination.rotation) - from, MathF.PI);
        manoeuvre?.Stop();
        manoeuvre = Node.Tween(seconds, part => { if (destinationReached && !destructed) body.Rotation = Utility.Facing(from + turn * part); });
    }

    void Halt() => car.Body.Velocity = car.Body.Spin = default;

    // ---- back to the start

    public void Reset()
    {
        destructed = destinationReached = false;
        ResetToStart();
    }

    public void ResetToStart()
    {
        pathTweer = null;
        manoeuvre?.Stop();
        ingage = true;
        var body = car.Body;
        body.IsSolid = false;
        var (from, turned) = (body.Position, body.Rotation);
        var home = Yard.GroundAt(start.position, out var ground) ? start.position with { Y = ground.Point.Y + restHeight } : start.position;
        manoeuvre = Node.Tween(wayBack, part =>
        {
            (body.Position, body.Rotation) = (Vector3.Lerp(from, home, part), Quaternion.Slerp(turned, start.rotation, part));
            Halt();
        }).Ease(Ease.Linear).Then(() =>
        {
            ingage = false;
            body.Freedom = Freedom.All;
            body.IsSolid = true;
        });
    }

    // ---- mishaps

    /// <summary>It has bumped into something at that place.</summary>
    public void ApplyExplossion(Vector3 _point)
    {
        const float force = 50, upwards = 1, kept = 0.35f;
        if (destructed) return;
        destructed = true;
        pathTweer = null;
        if (destinationReached) GameController.instance?.Arrivals.Lose();
        destinationReached = false;
        UIManager.instance?.ShowUndoHint(true);
        VFXSpawner.instance?.Spawn(VFXType.SHOCK_EFFECT, _point, SKColors.Black);
        GameController.instance?.ShakeCamera();
        GameController.instance?.PlayCarCollision();
        // Most of its speed goes into the dents.
        car.Body.Velocity *= kept;
        car.Body.Spin *= kept;
        car.Body.Push(Utility.Unit(car.Body.Position - (_point - new Vector3(0, upwards, 0))) * force);
        car.Bump(isCrash: true);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
    }

    /// <summary>At a wall it only stands still.</summary>
    public void Stop()
    {
        bool hasDriven = pathTweer is not null;
        if (!destructed) car.Bump(isCrash: false);
        destructed = true;
        pathTweer = null;
        Halt();
        if (hasDriven && CarType == CarType.DESTINATION_TYPE) UIManager.instance?.Teach(GameController.instance!.PlayedLevel, stopped: this);
    }
}

/// <summary>Where a car is, and where it looks.</summary>
public record struct Pose(Vector3 Place, float Heading);

/// <summary>A drive along a path, step by step: it sets out gently and slows down at the end.</summary>
public sealed class Drive
{
    /// <summary>The car faces the place that lies this part of the whole way ahead.</summary>
    const float lookAhead = 0.0095f;
    const float shortestLook = 0.02f, fastestTurn = 16 * Physics3D.StepTime;

    readonly Pose[] steps;
    int gone;

    public Drive(ReadOnlySpan<Vector3> path, float duration, float heading)
    {
        var way = new Way();
        way.Lay(path);
        End = path[^1];
        steps = new Pose[Math.Max(1, (int)MathF.Ceiling(duration / Physics3D.StepTime))];
        for (int i = 0; i < steps.Length; i++)
        {
            float part = Easing.At(Ease.InOutSine, MathF.Min(1, (i + 1) * Physics3D.StepTime / duration));
            var place = way.At(part);
            var ahead = way.At(MathF.Min(1, part + lookAhead)) - place;
            if (ahead.Length() >= shortestLook) heading += Turn(heading, Utility.Heading(ahead));
            steps[i] = new(place, heading);
        }
        steps[^1].Place = End;
    }

    public Vector3 End { get; }
    public bool IsOver => gone == steps.Length;

    public Pose Next() => steps[gone++];

    /// <summary>As far as a car turns in one step to look another way.</summary>
    public static float Turn(float from, float to) => Math.Clamp(MathF.IEEERemainder(to - from, MathF.Tau), -fastestTurn, fastestTurn);
}

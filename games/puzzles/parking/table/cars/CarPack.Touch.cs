namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

public sealed partial class CarPack
{
    const float reach = 1000;

    // What the running touch has hit.
    public bool isStartWasPressed { get; private set; }
    public bool isCarWasPressed { get; private set; }
    public bool isOverDestination { get; private set; }
    public bool isGroundHit { get; private set; }

    /// <summary>Until the line has been led to the pad.</summary>
    public bool canDraw { get; private set; } = true;
    /// <summary>A point was added since the finger was last lifted.</summary>
    public bool pathWasChanged { get; private set; }

    Vector3 fingerOnGround;

    bool IsPressed => isStartWasPressed || isCarWasPressed;
    public bool IsDrawing => IsPressed && canDraw && isGroundHit && !destructed;

    void FollowTouch(Finger finger)
    {
        if (finger.Began)
        {
            finger.Look(0);
            UIManager.instance?.HideTutorial();
            isStartWasPressed = StartWasPressed();
            isCarWasPressed = !destinationReached && CarWasPressed();
            isOverDestination = OverDestination();
            isGroundHit = GetGroundHit(out var ground);
            if (isStartWasPressed && isGroundHit) BeginPath(ground);
        }
        if (destinationReached) return;   // it stands well: only its start pad still answers
        for (int i = 0; i < finger.Places && !finger.IsCancelled; i++)
        {
            finger.Look(i);
            Drag();
        }
        if (finger.Ended) LetGo(finger.IsCancelled);
    }

    void BeginPath(Hit3D ground)
    {
        GameController.instance?.ResetLevel(false);
        destinationReached = false;
        nearest = float.MaxValue;
        ResetPath();
        AddNewPathPoint(start.position with { Y = ground.Point.Y });
    }

    void LetGo(bool isCancelled)
    {
        if (pathWasChanged && IsPressed && !isCancelled)
        {
            pathWasChanged = false;
            if (path.Count >= 3)
            {
                if (PathSimplify) path.SimplifyPath(minAngleCurrectThreshold);
                DriveCar();
                GameController.instance?.DriveAllCar(this);
            }
        }
        ResetBooleans();
    }

    void Drag()
    {
        isGroundHit = GetGroundHit(out var ground);
        isOverDestination = OverDestination();
        if (!isGroundHit) return;
        fingerOnGround = ground.Point;
        if (!IsPressed || destructed) return;
        if (path.CanBeDriven && isOverDestination)
        {
            canDraw = false;
            AddNewPathPoint(destination.position with { Y = ground.Point.Y });
        }
        else if (canDraw && HasSetOut(ground.Point)) DrawPath(ground);
    }

    /// <summary>How near to the start the finger has come, before the line leaves it.</summary>
    float nearest;

    /// <summary>Who takes the car by its tail comes past the start first: a line that began there could not turn forwards any more.</summary>
    bool HasSetOut(Vector3 place)
    {
        const float clear = 0.1f;
        if (path.Count != 1) return true;
        float away = Utility.Apart(place, path[0]);
        nearest = MathF.Min(nearest, away);
        return away > nearest + clear;
    }

    public void ResetBooleans()
    {
        isStartWasPressed = isCarWasPressed = isOverDestination = isGroundHit = false;
        canDraw = true;
    }

    // ---- what lies under the finger

    static bool Hits(Tag tag, out Hit3D hit) => Utility.Raycast(Yard.instance!.RayThrough(Finger.instance!.Place), out hit, reach, tag);

    static bool Hits(Tag tag, Piece own) => Hits(tag, out var hit) && hit.Body.Owner == own.Node.Get<VuzoVuzovoTag>();

    public bool StartWasPressed() => Hits(Tag.START, start);
    public bool CarWasPressed() => pathTweer is null && Hits(Tag.CAR, car);
    public bool OverDestination() => Hits(Tag.DESTINATION, destination);
    public bool GetGroundHit(out Hit3D _hit) => Hits(Tag.GROUND, out _hit);

    // ---- the path

    public void ResetPath() => path.Clear();

    /// <summary>Offers the place under the finger to the path.</summary>
    public void DrawPath(Hit3D _groundHit)
    {
        if (path.Takes(_groundHit.Point, minDistanceThreshold, minAngleThreshold)) AddNewPathPoint(_groundHit.Point);
    }

    public void AddNewPathPoint(Vector3 _point)
    {
        pathWasChanged = true;
        var from = path.Count > 0 ? path[^1] : start.position;
        bool isFirst = path.Count == 0;
        var point = path.Append(_point, minAngleCurrectThreshold);
        if (RoadVFX2enabled)
            VFXSpawner.instance?.Spawn(VFXType.ROAD_DRAW_EFFECT, point, Tone.Main, isFirst ? 0 : Utility.Angle(Vector3.UnitX, (from - point) with { Y = 0 }));
        else RoadVFX.RunTo(from, point);
    }

    // ---- given

    public void SimplifyPath() => path.SimplifyPath(minAngleCurrectThreshold);
    public float GetTotalPathLength() => path.GetTotalPathLength();

    /// <summary>The light that runs along the line needs no picture that would have to fit its length.</summary>
    public void UpdatePathTextureTile() { }
}

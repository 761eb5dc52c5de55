namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

public sealed partial class CarPack
{
    /// <summary>Path points lie so far above the ground.</summary>
    const float lift = 0.15f;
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
            UIManager.instance?.HideTutorial();
            isStartWasPressed = StartWasPressed();
            isCarWasPressed = !destinationReached && CarWasPressed();
            isOverDestination = OverDestination();
            isGroundHit = GetGroundHit(out var ground);
            if (isStartWasPressed && isGroundHit) BeginPath(ground);
        }
        if (destinationReached) return;   // it stands well: only its start pad still answers
        if (finger.Ended) LetGo(finger.IsCancelled);
        else if (finger.IsHeld) Drag();
    }

    void BeginPath(Hit3D ground)
    {
        GameController.instance?.ResetLevel(false);
        destinationReached = false;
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
                if (PathSimplify) SimplifyPath();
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
        if (path.Count >= 4 && isOverDestination)
        {
            canDraw = false;
            AddNewPathPoint(destination.position with { Y = ground.Point.Y });
        }
        else if (canDraw) DrawPath(ground);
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

    /// <summary>Takes the place under the finger into the path, if it is far enough, does not turn back and lies as high as the rest.</summary>
    public void DrawPath(Hit3D _groundHit)
    {
        if (path.Count == 0) return;
        Vector3 last = path[^1], next = _groundHit.Point;
        if (Vector3.Distance(last, next) <= minDistanceThreshold) return;
        if (path.Count >= 2 && (int)Utility.Angle(next - last, path[^2] - last) <= minAngleThreshold) return;
        if (Level(last.Y - lift) != Level(next.Y)) return;
        AddNewPathPoint(next);

        // Heights come back from a ray with its last digit off.
        static int Level(float height) => (int)MathF.Round(height * 10000) / 10;
    }

    public void AddNewPathPoint(Vector3 _point)
    {
        pathWasChanged = true;
        var from = path.Count > 0 ? path[^1] : start.position;
        var point = _point + new Vector3(0, lift, 0);
        bool isFirst = path.Count == 0;
        path.Add(point);
        Utility.DoPathCorrectionV2(path, minAngleCurrectThreshold, 1);
        if (RoadVFX2enabled) VFXSpawner.instance?.Spawn(VFXType.ROAD_DRAW_EFFECT, point, Tone.Main, isFirst ? 0 : Utility.Angle(Vector3.UnitX, (from - point) with { Y = 0 }));
        else RoadVFX.RunTo(from, point);
    }

    /// <summary>Drops the points that lie on a straight line, then blunts what is still sharp.</summary>
    public void SimplifyPath()
    {
        const float tolerance = 0.0005f;
        var kept = new List<Vector3> { path[0] };
        Keep(0, path.Count - 1);
        path.Replace(kept);
        Utility.DoPathCorrection(path, minAngleCurrectThreshold);

        // The point farthest off the line between two others stays, and divides it.
        void Keep(int from, int to)
        {
            int farthest = -1;
            float most = tolerance;
            for (int i = from + 1; i < to; i++)
                if (OffLine(path[i], path[from], path[to]) is var off && off > most) (farthest, most) = (i, off);
            if (farthest >= 0)
            {
                Keep(from, farthest);
                Keep(farthest, to);
            }
            else kept.Add(path[to]);
        }

        static float OffLine(Vector3 point, Vector3 a, Vector3 b)
        {
            var way = b - a;
            float part = way == default ? 0 : Math.Clamp(Vector3.Dot(point - a, way) / way.LengthSquared(), 0, 1);
            return Vector3.Distance(point, a + way * part);
        }
    }

    public float GetTotalPathLength()
    {
        float length = 0;
        for (int i = 1; i < path.Count; i++) length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }

    // ---- given

    /// <summary>The light that runs along the line needs no picture that would have to fit its length.</summary>
    public void UpdatePathTextureTile() { }
}

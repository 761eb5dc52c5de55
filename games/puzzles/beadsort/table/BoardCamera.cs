namespace BeadSort;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The board under the trays, and the eye on it: any window shows all of it, and beads fly beside the canvas too.</summary>
public sealed class BoardCamera : Component
{
    static readonly Vector3 middle = new(0, 0.2f, 0.92f);

    readonly SpaceView view;
    readonly Solid square, round;

    public BoardCamera(SpaceView view)
    {
        this.view = view;
        var wood = new Material(Palette.Of(0x7440B8), Gloss: 0.5f);
        square = view.Space.Add(TrayForms.Board(8.9f, 12), wood).At(middle.X, middle.Y, middle.Z);
        round = view.Space.Add(TrayForms.RoundBoard(4.75f), wood).At(middle.X, middle.Y, middle.Z);
        IsRound = false;
    }

    /// <summary>For trays that make a disc. They come nearer in a wide window.</summary>
    public bool IsRound
    {
        get;
        set => (field, round.Visible, square.Visible) = (value, value, !value);
    }

    /// <summary>How much of the upright canvas's length there is in one of this canvas: the board fills a wide one's height.</summary>
    public float Unit => !Scene.Root.IsWide ? 1 : IsRound ? 0.95f : 1.17f;

    /// <summary>What lies so high under a place of the canvas.</summary>
    public Vector3 Under(Vector2 canvas, float height = 0) => InLine(view.ToSpace(canvas - view.Position, 1), height);

    /// <summary>What lies so high and is seen at the same place as this point.</summary>
    public Vector3 InLine(Vector3 point, float height)
    {
        Vector3 eye = view.Space.Eye.Position, way = point - eye;
        return eye + way * ((height - eye.Y) / way.Y);
    }

    /// <summary>From a point up to what the picture, or its title, begins with; in lengths of the space.</summary>
    public float RoomAbove(Vector3 point)
    {
        Vector2 place = view.ToView(point), aside = view.ToView(point + Vector3.UnitX);
        float top = World.Screen.WindowOn(Scene.Root.Size).UpperLeft.Y + (Scene.Root.IsWide ? 8 : 100);
        return (view.Y + place.Y - top) / (aside.X - place.X);
    }

    /// <summary>Where the board's middle lies on the wide canvas.</summary>
    Vector2 WideMiddle => IsRound ? new(441, 414) : new(452, 380);

    protected override void Awake() => Fit();
    protected override void Update() => Fit();

    void Fit()
    {
        var (corner, size) = World.Screen.WindowOn(Scene.Root.Size);
        if (Scene.Root.IsWide)
        {
            // The picture's middle is the board's, so it reaches beyond the window at one side.
            var half = Vector2.Max(WideMiddle - corner, corner + size - WideMiddle);
            (corner, size) = (WideMiddle - half, 2 * half);
        }
        (view.Position, view.Size) = (corner, size);
        view.Space.Eye.ViewAngle = 2 * MathF.Atan(0.2915f * view.Height * Unit / Canvas.Portrait.Y) * 180 / MathF.PI;
    }
}

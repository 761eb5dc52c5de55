namespace BeadSort;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A tray. It counts the beads of its colour.</summary>
public class BeadHolder
{
    /// <summary>How high a heap may become.</summary>
    const float ceiling = 3.4f;

    readonly BeadHolderData data;
    readonly List<Solid> looks = [];
    readonly Space space;
    readonly Body3D body;
    readonly Plate canvas = new() { Radius = 20 };

    public BeadHolder(BeadHolderData data, SpaceView view, Physics3D physics, SKColor? tint)
    {
        this.data = data;
        space = view.Space;
        Shape = TrayShape.Of(data.beadHolderType).Placed(data.position, data.rotation);
        var colour = Utility.GetColorFromBeadType(beadType);
        looks.Add(space.Add(TrayForms.Tray(Shape), new(colour, Gloss: 0.7f)));
        // To many men purple is blue: as on the beads, the blue one has a light band.
        if (beadType == BeadType.blue) looks.Add(space.Add(TrayForms.Rim(Shape), new(Palette.Of(0x9CC8FF), Gloss: 0.7f)));
        looks.Add(space.Add(TrayForms.Foot(Shape), new(tint ?? colour, Gloss: 0.8f)));
        body = physics.AddFixed("BeadHolder", default, [.. TrayForms.Body(Shape)]);
        canvas.Sized(100, 42).Add(percentText).Anchored(0.5f, 0.5f);
        canvas.TakesInput = false;
        view.Pin(canvas, () => data.canvasData.position);
        UpdateFillPercentage();
    }

    readonly Label percentText = Texts.Title("0%", 25);

    /// <summary>What it was built from.</summary>
    public BeadHolderData Data => data;
    public TrayShape Shape { get; }
    public BeadType beadType => data.beadType;
    public int maxBeadCount => data.maxBeadCount;
    public IReadOnlyList<BeadSpawnDivision> spawnDivisions => data.allSpawnDivisions;
    public Vector3 spawnPoint => new(Shape.Middle.X, 0, Shape.Middle.Y);
    public string PercentText => percentText.Text;

    /// <summary>Beads of its colour that lie in it.</summary>
    public int currentBeadCount { get; private set; }

    /// <summary>A bead of its colour has come (1) or gone (-1).</summary>
    public Action<int>? Counted { get; set; }

    /// <summary>What the heap carries over its walls lies in it as well.</summary>
    public bool Holds(Vector3 place) => place.Y is > -1 and < ceiling && Shape.Outside(place) <= TrayShape.Wall;

    public void OnTriggerEnter(Bead bead) => Count(bead, 1);
    public void OnTriggerExit(Bead bead) => Count(bead, -1);

    void Count(Bead bead, int change)
    {
        if (bead.type != beadType) return;
        currentBeadCount += change;
        UpdateFillPercentage();
        Counted?.Invoke(change);
    }

    void UpdateFillPercentage() => percentText.Text = $"{Math.Clamp((int)(currentBeadCount * 100f / maxBeadCount), 0, MostPercent)}%";

    protected virtual int MostPercent => 100;

    public void Remove()
    {
        Counted = null;
        foreach (var look in looks) space.Remove(look);
        body.Remove();
        canvas.Destroy();
    }
}

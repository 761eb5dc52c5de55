namespace BeadSort;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Chooses a colour; a bead of that colour lies on it.</summary>
public sealed class SelectionButton
{
    const float frontZ = -7.1f;

    readonly SpaceView view;
    readonly Solid button, sample;
    readonly Node touch;
    readonly float size, x;
    readonly int index, count;
    readonly BeadShape shape;
    float up;

    public SelectionButton(SpaceView view, BeadType type, BeadShape shape, int index, int count)
    {
        (beadType, this.shape, this.index, this.count) = (type, shape, index, count);
        this.view = view;
        float step = MathF.Min(2.1f, 8.7f / count);
        (size, x) = (step / 2.1f, (index - (count - 1) / 2f) * step);
        button = view.Space.Add(new Solid(SuckerForms.Button(), default));
        sample = view.Space.Add(new Solid(BeadForms.Of(shape, type, large: true), new(Utility.GetColorFromBeadType(type), Gloss: 0.9f, Glow: 0.1f)));
        touch = view.Add(new Node($"Colour {index + 1}").Sized(156 * size, 156));
        touch.Tapped = _ => OnSelectionButtonClick();
        isSelected = false;
        Update(0, 0);
    }

    public BeadType beadType { get; }

    public bool isSelected
    {
        get;
        set
        {
            field = value;
            button.Material = value ? new(Palette.Of(0xFFB02E), Gloss: 0.8f, Glow: 0.15f) : new(Palette.Of(0xD2C2EE), Gloss: 0.7f);
            if (value) GameManager.instance!.OnBeadSelectionChange(beadType);
        }
    }

    public void OnSelectionButtonClick()
    {
        isSelected = true;
        MyGameManager.Instance!.Choose(beadType);
    }

    public bool Visible { set => touch.Active = button.Visible = sample.Visible = value; }

    /// <summary>Before the board; in a wide window two by two at its right.</summary>
    (float X, float Z, float Size) Place
    {
        get
        {
            if (!view.Scene!.Root.IsWide) return (x, frontZ, size);
            // Where the eye sees that place of the canvas.
            bool isAlone = count % 2 == 1 && index == count - 1;
            var (middle, step, large) = count > 4 ? (440, 178, 0.82f) : (405, 210, 1);   // three rows end below the bar
            var on = new Vector2(1027 + (isAlone ? 0 : index % 2 * 220 - 110), middle + (index / 2 - (count - 1) / 2 / 2f) * step);
            var camera = view.Get<BoardCamera>()!;
            var place = camera.Under(on);
            return (place.X, place.Z, 1.28f * large * camera.Unit);
        }
    }

    /// <summary>The chosen one stands higher, and its bead turns to and fro.</summary>
    public void Update(float time, float passed)
    {
        var (x, z, size) = Place;
        touch.Position = view.ToView(new(x, 0.2f, z));
        up += ((isSelected ? 1 : 0) - up) * (1 - MathF.Exp(-12 * passed));
        button.Position = new(x, -0.5f + 0.35f * up, z);
        button.Scale = new(size * (1 + 0.06f * up));
        button.Rotation = Lean(button.Position);
        sample.Position = button.Position + Vector3.Transform(new(0, 0.7f * size, 0), button.Rotation);
        sample.Scale = new(size * (1.6f + 0.2f * up));
        sample.Rotation = button.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(time * 2.5f) * 0.6f * up) * BeadForms.Best(shape);
    }

    /// <summary>Beside the board it leans towards the eye: it is seen as from before the board.</summary>
    Quaternion Lean(Vector3 place)
    {
        var eye = view.Space.Eye.Position;
        Vector3 usual = Vector3.Normalize(eye - new Vector3(0, 0, frontZ)), now = Vector3.Normalize(eye - place), axis = Vector3.Cross(usual, now);
        return view.Scene!.Root.IsWide && axis.Length() > 0.001f
            ? Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(Vector3.Dot(usual, now), -1, 1)))
            : Quaternion.Identity;
    }

    public void Remove()
    {
        view.Space.Remove(button);
        view.Space.Remove(sample);
        touch.Destroy();
    }
}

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
    readonly BeadShape shape;
    float up;

    public SelectionButton(SpaceView view, BeadType type, BeadShape shape, int index, int count)
    {
        (beadType, this.shape) = (type, shape);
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
            button.Material = value ? new(Palette.Of(0xFFB02E), Gloss: 0.8f, Glow: 0.15f) : new(Palette.Of(0x8A4CC8), Gloss: 0.7f);
            if (value) GameManager.instance!.OnBeadSelectionChange(beadType);
        }
    }

    public void OnSelectionButtonClick()
    {
        isSelected = true;
        MyGameManager.Instance!.Choose(beadType);
    }

    public bool Visible { set => touch.Active = button.Visible = sample.Visible = value; }

    /// <summary>The chosen one stands higher, and its bead turns to and fro.</summary>
    public void Update(float time, float passed)
    {
        touch.Position = view.ToView(new(x, 0.2f, frontZ));
        up += ((isSelected ? 1 : 0) - up) * (1 - MathF.Exp(-12 * passed));
        button.Position = new(x, -0.5f + 0.35f * up, frontZ);
        button.Scale = new(size * (1 + 0.06f * up));
        sample.Position = button.Position + new Vector3(0, 0.7f * size, 0);
        sample.Scale = new(size * (1.6f + 0.2f * up));
        sample.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(time * 2.5f) * 0.6f * up) * BeadForms.Best(shape);
    }

    public void Remove()
    {
        view.Space.Remove(button);
        view.Space.Remove(sample);
        touch.Destroy();
    }
}

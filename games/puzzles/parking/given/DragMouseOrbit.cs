namespace KeyboardVehicles;

using System.Numerics;
using Zolo.Engine;

/// <summary>Moves a camera round a body while the mouse is dragged.</summary>
public sealed class DragMouseOrbit(Viewpoint camera, Body3D target) : Component
{
    /// <summary>So much of a canvas unit counts as one of the mouse.</summary>
    const float mouse = 0.1f;

    /// <summary>Degrees for each unit that the mouse moves.</summary>
    public float speed { get; init; } = 2;
    public (Vector3 Position, Quaternion Rotation) StartPos { get; init; } = (default, Quaternion.Identity);

    protected override void OnEnable() => (camera.Position, camera.Rotation) = StartPos;

    protected override void Update()
    {
        if (World.Input.Pointers is not [var pointer, ..] || pointer.Delta.X == 0) return;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Transform(Vector3.UnitY, target.Rotation), pointer.Delta.X * mouse * speed * MathF.PI / 180);
        camera.Position = target.Position + Vector3.Transform(camera.Position - target.Position, turn);
        camera.Rotation = turn * camera.Rotation;
    }
}

/// <summary>Gives a solid one of several pictures.</summary>
public sealed class TextureRandomizer : Component
{
    public IReadOnlyList<Picture> allTextures { get; init; } = [];
    public Solid? material { get; init; }

    protected override void Start()
    {
        if (material is not null && allTextures.Count > 0)
            material.Material = material.Material with { Art = allTextures[World.Random.Next(allTextures.Count)] };
    }
}

namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>A row of red and white stones, as long as it is scaled. A car that meets it only stops.</summary>
public sealed class Wall : Piece
{
    /// <summary>No bounce carries a car over it.</summary>
    const float height = 4;

    protected override Tag Role => Tag.WALL;

    protected override void Awake()
    {
        Own(Yard.Physics.AddFixed(Node.Name, position + new Vector3(0, height / 2, 0), Shape3D.Box(localScale.X, height, localScale.Z)));
        Show(ObstacleForms.Kerb(localScale), ObstacleForms.Painted);
    }
}

using BeadSort;
using Zolo.Engine;

/// <summary>A practice tray: its figure goes on past a hundred.</summary>
public sealed class MyBeadHolder(BeadHolderData data, SpaceView view, Physics3D physics) : BeadHolder(data, view, physics, tint: null)
{
    protected override int MostPercent => int.MaxValue;
}

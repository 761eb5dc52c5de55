namespace DropBalls;

/// <summary>A row of points that bursts big balls.</summary>
public sealed class DB_Spike : Piece
{
    protected override void OnEnable() =>
        Build(Field.Physics.AddFixed(name, position, Looks.SpikeBody()), Looks.Spikes());
}

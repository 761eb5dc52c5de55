namespace BeadSort;

/// <summary>Makes the pools of beads, one for each shape, before anything is played.</summary>
public sealed class BeadCreator(Func<BeadShape, Bead> make)
{
    readonly List<Bead>[] pools = [.. Enum.GetValues<BeadShape>().Select(static _ => new List<Bead>())];

    /// <summary>Beads of each shape; the last one is never handed out.</summary>
    public const int spawnNumber = 201;

    public IReadOnlyList<IReadOnlyList<Bead>> Pools => pools;

    public void SpawnBeads()
    {
        for (int shape = 0; shape < pools.Length; shape++)
            for (int i = 0; i < spawnNumber; i++) pools[shape].Add(make((BeadShape)shape));
    }

    // ---- given

    public void DeleteAllBeads()
    {
        foreach (var pool in pools)
        {
            foreach (var bead in pool) bead.Return();
            pool.Clear();
        }
    }
}

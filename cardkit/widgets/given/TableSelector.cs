using Zolo.Engine;

/// <summary>Lays one of five tables, picked by chance.</summary>
public sealed class TableSelector : Component
{
    public required IReadOnlyList<Picture> tableBGs { get; init; }
    public required Image tableLeft { get; init; }
    public required Image tableRight { get; init; }

    protected override void Start() => tableLeft.Art = tableRight.Art = tableBGs[World.Random.Next(5)];
}

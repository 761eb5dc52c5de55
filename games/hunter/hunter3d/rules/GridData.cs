namespace Hunter;

/// <summary>What a cell of a level holds. All below the first block can be walked on.</summary>
public enum GridType { path, player, assultEnemy, guardEnemy, woodenBlock, brickBlock, concreteBlock, wallBlock }

public readonly record struct Grid(int x, int y, GridType value);

/// <summary>A level as it was drawn: its cells column after column, the rows of each from near to far.</summary>
public sealed record GridData(int width, int height, int cellSize, IReadOnlyList<Grid> grid);

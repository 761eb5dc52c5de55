namespace Where_is_the_floor
{
    using System.Numerics;

    /// <summary>A cell. Rows count away from the start; column 0 lies on the right, as one sees it from behind the ball.</summary>
    public readonly record struct Grid(short Row, short Column)
    {
        /// <summary>The middle of the cell, at the height of the floor.</summary>
        public Vector3 Place => new(-Column, 0, Row);

        public static Grid At(Vector3 place) => new(floor_GridManager.GetClosestInt(place.Z), floor_GridManager.GetClosestInt(place.X));

        // ---- given

        public static Grid NewGrid(short _row, short _col) => new(_row, _col);
    }
}

/// <summary>A cell, or a number of cells, as a level's author writes it.</summary>
public readonly record struct EditorGrid(int Row, int Column);

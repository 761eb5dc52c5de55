namespace Where_is_the_floor;

/// <summary>What stands in a cell. Droppable pillars sink again behind the ball; borders rise higher and stop it.</summary>
public enum CellType
{
    none,
    First_Floor,
    Second_Floor,
    Non_Dropable,
    Dropable,
    Dropable_Border,
    Non_Dropable_Border,
    Dropable_With_Diamond,
    Non_Dropable_With_Diamond,
}

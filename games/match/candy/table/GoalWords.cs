namespace CandyMatch;

/// <summary>Tells how a goal is reached whose picture doesn't say it.</summary>
public static class GoalWords
{
    /// <summary>One line for several goals: the first that needs it. A level that brings a new kind names it first.</summary>
    public static string? Of(IEnumerable<LevelGoal> goals) => goals.Select(Of).FirstOrDefault(static words => words is not null);

    static string? Of(LevelGoal goal) => (goal.tileType, goal.candyType) switch
    {
        (TileType.JELLY, _) => "Match twice on each pink tile",
        (TileType.REGULAR_ICING, _) => "Match beside the ice",
        (TileType.LIQUORICE_LOCK, _) => "Match the sweets in the cages",
        (TileType.MARMALADE, _) => "Match beside the marshmallows",
        (TileType.CHOCOLATE, _) => "Match beside the chocolate, or it grows",
        (_, CandyType.LIQUORICE_SWIRL) => "Match beside the liquorice",
        (_, CandyType.CHERRY) => "Bring cherries down to a basket",
        (_, CandyType.HAZELNUT) => "Bring hazelnuts down to a basket",
        _ => null,
    };
}

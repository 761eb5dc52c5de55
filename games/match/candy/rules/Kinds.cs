namespace CandyMatch;

public enum CandyColor { RED, ORANGE, YELLOW, GREEN, BLUE, PURPLE, NO_COLOR }

public enum CandyType { NORMAL, VERTICAL_STRIPED, HORIZONTAL_STRIPED, WRAPPED, COLOR_BOMB, LIQUORICE_SWIRL, CHERRY, HAZELNUT }

/// <summary>What a cell is. The picture of each is told in <see cref="Sweets"/>.</summary>
public enum TileType { NONE, BLANK, JELLY, REGULAR_ICING, LIQUORICE_LOCK, CHOCOLATE, MARMALADE, PORTAL }

/// <summary>The mark on a cell's floor. The head of a portal is where candies come out, its end is where they vanish.</summary>
public enum BackgroundTileType { NONE, DOWN_POSITION, PORTAL_HEAD, PORTAL_END }

public enum GameStateType { WAIT, MOVE, MENU_UI, GAME_OVER }

/// <summary>A booster that waits for the candy it is used on.</summary>
public enum BoosterType { NONE, LOLLIPOP, COLOR_BOMB, BOOSTER_BOMB }

/// <summary>What two swapped candies do together.</summary>
public enum SpecialCandyType { NONE, COLOR_BOMB_AND_OTHER, STRIPED_AND_STRIPED, WRAPPED_AND_STRIPED, WRAPPED_AND_WRAPPED }

/// <summary>UP is towards higher rows.</summary>
public enum SwipeData { NONE, LEFT, RIGHT, UP, DOWN }

public enum ComplimentType { GOOD, SUPER, YUMMY }

public static class KindsOfCandy
{
    /// <summary>It does something when it goes off.</summary>
    public static bool IsSpecial(this CandyType type) => type is >= CandyType.VERTICAL_STRIPED and <= CandyType.COLOR_BOMB;

    /// <summary>It leaves the board only at its exits.</summary>
    public static bool IsCollectable(this CandyType type) => type is CandyType.CHERRY or CandyType.HAZELNUT;

    public static bool IsColourless(this CandyType type) => type >= CandyType.COLOR_BOMB;
}

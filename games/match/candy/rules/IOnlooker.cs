namespace CandyMatch;

/// <summary>Sees what happens on the board. Who leaves a method out looks away.</summary>
public interface IOnlooker
{
    void Swapped(Candy candy, Candy other) { }
    /// <summary>The swap did nothing, and both went back.</summary>
    void Refused(Candy candy, Candy other) { }
    void SpecialMade(Candy candy) { }
    /// <summary>A colour bomb takes all these.</summary>
    void ColorBombChose(Candy bomb, IReadOnlyList<Candy> candies) { }
    /// <summary>It goes off, and still is what it was.</summary>
    void Destroyed(Candy candy) { }
    /// <summary>It leaves the board, for whatever reason.</summary>
    void Gone(Candy candy) { }
    /// <summary>A sweep over the board is done.</summary>
    void Cleared() { }

    void Made(Candy candy) { }
    void Fell(Candy candy) { }
    /// <summary>It vanished in a portal, and now stands at its exit.</summary>
    void WentThrough(Tile portal, Candy candy) { }
    void Shuffled() { }

    void TileCracked(Tile tile) { }
    /// <summary>The last hit: it still is what it was.</summary>
    void TileDestroyed(Tile tile) { }
    void ChocolateSpread(Tile tile) { }

    void TurnBegan() { }
    void HideHint() { }
    void ShowShufflingText() { }
    void Vibrate() { }
    void Play(Clip clip) { }
}

/// <summary>Shows how a level stands.</summary>
public interface IScreens
{
    void ScoreUpdate(int score) { }
    void MoveOrTimeUpdate() { }
    /// <param name="percent">of the score that is worth all stars</param>
    void StarUpdate(int star, int percent) { }
    void UpdateGoal(TargetData targets) { }
    void SetComplimentText(ComplimentType type) { }
    void BoosterButtonActive(bool isActive) { }
    /// <summary>The board rests after a turn.</summary>
    void TurnEnded() { }
    /// <param name="isStuck">five more moves would not help</param>
    void GameOverShow(bool isCompleted, bool isStuck) { }
}

/// <summary>For levels that nobody watches.</summary>
sealed class Nobody : IOnlooker, IScreens;

/// <summary>The sounds of the game.</summary>
public enum Clip
{
    NONE, MARSHMALLOW, BOOSTER_AWARD, CANDY_FALLING, CANDY_MATCH, CANDY_WRAP, CHOCOLATE, CHOCOLATE_EXPAND, COLLECTABLE, COLOR_BOMB,
    COMPLIMENT_TEXT, ERROR, HONEY, ICE, VERTICAL_HORIZONTAL, REACHED_GOAL, STAR_PROGRESS_BAR, SYRUP, BUTTON, WIN, LOSE, OPEN_POPUP,
    CLOSE_POPUP, OUT_OF_MOVES,
}

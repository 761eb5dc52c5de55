namespace CandyMatch;

/// <summary>Hears what happens while a level is played. Overrides what it wants to show; this one looks away.</summary>
public class Onlooker
{
    // ---- the board

    public virtual void Swapped(Candy candy, Candy other) { }
    public virtual void Refused(Candy candy, Candy other) { }
    public virtual void LineFound(Candy middle) { }
    public virtual void SpecialMade(Candy candy) { }
    /// <summary>It goes off: it still is what it was.</summary>
    public virtual void Destroyed(Candy candy) { }
    /// <summary>It leaves the board, for whatever reason.</summary>
    public virtual void Gone(Candy candy) { }
    /// <summary>A sweep over the board is done.</summary>
    public virtual void Cleared() { }
    public virtual void Made(Candy candy) { }
    public virtual void TileCracked(Tile tile) { }
    public virtual void TileDestroyed(Tile tile) { }
    public virtual void ChocolateSpread(Tile tile) { }
    public virtual void ShowShufflingText() { }
    public virtual void BonusBegan() { }
    public virtual void TurnBegan() { }
    public virtual void HideHint() { }
    public virtual void Vibrate() { }
    public virtual void Play(Clip clip) { }

    // ---- the level

    public virtual void ScoreUpdate(int score) { }
    public virtual void MoveOrTimeUpdate() { }
    public virtual void StarUpdate(int star, int percent) { }
    public virtual void UpdateGoal(TargetData targets) { }
    public virtual void SetComplimentText(ComplimentType type) { }
    public virtual void BoosterButtonActive(bool isActive) { }
    /// <summary>The board rests after a turn.</summary>
    public virtual void TurnEnded() { }
    public virtual void GameOverShow(bool isCompleted, bool isStuck) { }
}

/// <summary>The sounds of the game.</summary>
public enum Clip
{
    NONE, MARSHMALLOW, BOOSTER_AWARD, CANDY_FALLING, CANDY_MATCH, CANDY_WRAP, CHOCOLATE, CHOCOLATE_EXPAND, COLLECTABLE, COLOR_BOMB,
    COMPLIMENT_TEXT, ERROR, HONEY, ICE, VERTICAL_HORIZONTAL, REACHED_GOAL, STAR_PROGRESS_BAR, SYRUP, BUTTON, WIN, LOSE, OPEN_POPUP,
    CLOSE_POPUP, OUT_OF_MOVES,
}

namespace PolygonMarge;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>Who has never merged is shown where the card belongs, until the first three have become one.</summary>
sealed class FirstMerge(PMGameManager manager, PMGame game, PMBoard board, Lesson lesson) : Component
{
    protected override void Start() =>
        lesson.Teach("Join three of a kind", part => Vector2.Lerp(manager.CurrentPlace, board.ToCanvas(PMBoard.PlaceOf(Best)), part));

    /// <summary>Where the card finds the most of its kind; the middle of an empty board.</summary>
    PMCell Best => game.AllCells.MinBy(cell => (cell.IsFilled, -game.GroupAt(cell, game.Current).Count, cell.Place.Length()))!;

    protected override void Update()
    {
        // A card on its way needs no hand.
        lesson.Active = manager.HighScore == 0 && !manager.IsPlacing;
        if (manager.HighScore > 0) Destroy();
    }
}

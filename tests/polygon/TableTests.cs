namespace Zolo.Tests;

using System.Numerics;
using PolygonMarge;
using Zolo.Engine;
using Zolo.LevelGames;

public class TableTests
{
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void A_card_dropped_on_a_cells_middle_lies_there(int width, int height)
    {
        int cells = new PMGame(new(1)).AllCells.Count;
        for (int i = 0; i < cells; i++)
        {
            var world = new World(1);
            world.Screen.Resize(width, height);
            var scene = world.Open(new PolygonScene());
            world.Play(0.3);   // while the cells still spring up
            var board = world.FindOne<PMBoard>()!;
            var cell = board.Game.AllCells[i];
            Drag(world, scene.Root.Find("Current card")!.CanvasCentre, board.ToCanvas(PMBoard.PlaceOf(cell)));
            Assert.True(cell.IsFilled, $"{cell} at {width}x{height}");
        }
    }

    [Fact]
    public void A_hand_shows_who_never_merged_where_the_card_belongs()
    {
        Assert.False(Open(highScore: 6).Lesson.Active);
        var (world, lesson, board) = Open(highScore: 0);
        foreach (var cell in board.Game.AllCells)
        {
            Assert.True(lesson.Active);
            Drag(world, board.Scene!.Root.Find("Current card")!.CanvasCentre, board.ToCanvas(PMBoard.PlaceOf(cell)));
            Assert.False(lesson.Active);
            world.Play(1);
            if (board.Game.Score > 0) break;
        }
        Assert.False(lesson.Active);

        static (World World, Lesson Lesson, PMBoard Board) Open(int highScore)
        {
            var world = new World(1);
            Preferences.SetInt("pmhighscore", highScore);
            var scene = world.Open(new PolygonScene());
            world.Play(0.3);
            return (world, scene.Root.GetAllBelow<Lesson>().Single(), world.FindOne<PMBoard>()!);
        }
    }

    static void Drag(World world, Vector2 from, Vector2 to)
    {
        world.Input.Down(0, from.X, from.Y);
        for (int i = 1; i <= 5; i++)
        {
            world.Step(World.FrameTime);
            var place = Vector2.Lerp(from, to, i / 5f);
            world.Input.Move(0, place.X, place.Y);
        }
        world.Step(World.FrameTime);
        world.Input.Up(0, to.X, to.Y);
        world.Step(World.FrameTime);
    }
}

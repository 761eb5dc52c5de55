namespace Zolo.Tests;

using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Snakes;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(SnakesRecord.Record("22"));

    public void Dispose() => table.Dispose();

    /// <summary>Throws whenever it may, until the ranking is shown.</summary>
    void PlayToTheEnd()
    {
        for (int steps = 0; !table.Shows("Standings"); steps++)
        {
            Assert.True(steps < 20000);
            if (table.World.Find("Roll") is { IsActive: true, TakesInput: true }) table.Tap("Roll", 0.1);
            else table.World.Play(0.5);
        }
    }

    [Theory]
    [InlineData("Play the computer", "Four players", "Blue")]
    [InlineData("Play together", "Two players", "")]
    [InlineData("Quick table", "Three players", "")]
    public void A_match_is_played_to_its_ranking(string who, string many, string colour)
    {
        table.Tap(who);
        table.Tap(many);
        if (colour != "") table.Tap(colour);
        PlayToTheEnd();
        table.Tap("Play again", 3);
        Assert.True(((ZoloUI.BoardGameScene)table.Scene).IsPlaying);   // the same way, without a question
    }

    [Fact]
    public void The_die_answers_to_a_click_and_to_Space_and_keeps_its_throw()
    {
        table.World.Screen.Resize(1280, 720);
        table.Tap("Play together");
        table.Tap("Two players", 1);
        var dice = (DiceHand)table.World.Find("Dice")!;
        bool development = Build.IsDevelopment;
        (Build.IsDevelopment, dice.customInput) = (true, "5");
        table.Tap("Die", 4);
        Assert.True(table.Shows("Player 2's turn"));
        Assert.Equal("dicetable/die-5", table.World.Find("Die")!.GetBelow<Image>()!.Art!.Name);
        table.World.Input.Press(Key.Space);
        table.World.Play(4);
        Build.IsDevelopment = development;
        Assert.True(table.Shows("Player 1's turn"));
    }

    [Fact]
    public void Many_taps_throw_once()
    {
        table.Tap("Play together");
        table.Tap("Two players", 1);
        var dice = (DiceHand)table.World.Find("Dice")!;
        bool development = Build.IsDevelopment;
        (Build.IsDevelopment, dice.customInput) = (true, "2");
        var place = table.World.Find("Roll")!.CanvasCentre;
        for (int i = 0; i < 8; i++)
        {
            table.World.Input.Down(0, place.X, place.Y);
            table.World.Step(0.05);
            table.World.Input.Up(0, place.X, place.Y);
            table.World.Step(0.05);
        }
        table.World.Play(4);
        Build.IsDevelopment = development;
        Assert.True(table.Shows("Player 2's turn"));
    }
}

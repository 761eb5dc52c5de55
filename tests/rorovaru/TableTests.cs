namespace Zolo.Tests;

using Zolo.Engine;
using Zolo.RoroVaru;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;

public sealed class TableTests : IDisposable
{
    static readonly Game game = new()
    {
        Id = "21", DisplayName = "Roro Varu", UniqueName = "rorovaru", AnalyticsPrefix = "rorovaru", SaveFileName = "rorovaru", 
        GameScenes = [SceneReference.To<RoroVaruScene>("rorovaru_game_scene")], GameSceneOrientation = Orientation.Any,
    };

    readonly GameTable table = new(game);

    public void Dispose() => table.Dispose();

    void Touch(Node figure)
    {
        var place = figure.CanvasCentre;
        table.World.Input.Down(0, place.X, place.Y);
        table.World.Step(0.02);
        table.World.Input.Up(0, place.X, place.Y);
        table.World.Step(0.02);
    }

    [Theory]
    [InlineData("Play the computer", true)]
    [InlineData("Play together", false)]
    public void A_match_ends_with_its_clock(string who, bool reports)
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.Tap(who);
        table.Tap("Two players");
        if (reports) table.Tap("Blue");
        for (int steps = 0; !table.Shows("Standings"); steps++)
        {
            Assert.True(steps < 2000);
            if (table.World.Find("Roll") is { IsActive: true, TakesInput: true }) table.Tap("Roll", 0.1);
            else foreach (string bead in new[] { "Bead 11", "Bead 31" }) if (table.World.Find(bead) is { } figure) Touch(figure);
            table.World.Play(0.4);
        }
        var own = table.World.Find("Standings")!.Children.Where(static line => line.GetBelow<Zolo.Look.Plate>() is not null);
        Assert.Equal(own.Select(static line => line.Name), reported.Select(static place => "Rank " + place));
        Assert.Equal(reports ? 1 : 0, reported.Count);
    }

    [Fact]
    public void Every_emoji_is_answered_once_it_has_gone()
    {
        table.Tap("Play the computer");
        table.Tap("Two players");
        table.Tap("Blue");
        var button = (Button)table.World.Find("Emojis")!;
        for (int i = 0; i < 5; i++)
        {
            table.Tap("Emojis", 0.3);
            table.Tap("Wink", 0.5);
            Assert.False(button.Enabled);
            table.World.Play(1.2);
            Assert.True(button.Enabled);
            Assert.NotEmpty(table.World.Find("Reaction 3")!.Children);
            table.World.Play(2);
        }

        // A click elsewhere closes them, even one that a touchpad sends whole.
        table.Tap("Emojis", 0.5);
        table.World.Input.Down(0, 5, 300);
        table.World.Input.Up(0, 5, 300);
        table.World.Play(0.5);
        Assert.False(table.Shows("Wink"));
    }

    [Fact]
    public void A_sleeping_person_is_replaced_and_takes_the_seat_back()
    {
        table.Tap("Quick table");
        table.Tap("Two players", 3);
        Assert.True(CanRoll);
        table.World.Play(11.5);
        Assert.True(table.Shows("Play on"));
        table.Tap("Play on", 0.2);
        Assert.False(table.Shows("Play on"));
        for (int i = 0; i < 100 && !CanRoll; i++)
        {
            if (table.World.Find("Bead 11") is { } figure) Touch(figure);
            table.World.Play(0.3);
        }
        Assert.True(CanRoll);
    }

    bool CanRoll => table.World.Find("Roll") is { IsActive: true, TakesInput: true };
}

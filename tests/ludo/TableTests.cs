namespace Zolo.Tests;

using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Ludo;
using ZoloKit.Analytics;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(LudoRecord.Record("20"));

    public void Dispose() => table.Dispose();

    void Start(string who, string many)
    {
        table.Tap(who);
        table.Tap(many);
        if (who == "Play the computer") table.Tap("Red");
    }

    /// <summary>Throws and chooses whenever it may, until the ranking is shown.</summary>
    void PlayToTheEnd()
    {
        for (int steps = 0; !table.Shows("Standings"); steps++)
        {
            Assert.True(steps < 60000);
            if (table.World.Find("Roll") is { IsActive: true, TakesInput: true }) table.Tap("Roll", 0.1);
            else if (steps % 4 == 3)
                foreach (string colour in new[] { "RED", "YELLOW" })
                    for (int pawn = 1; pawn <= 4; pawn++)
                        if (table.World.Find($"{colour} {pawn}") is { } figure) Touch(figure);
            table.World.Play(0.4);
        }
    }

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
    public void A_match_is_played_to_its_ranking_and_reported(string who, bool reports)
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        Start(who, "Two players");
        PlayToTheEnd();
        Assert.Equal(reports ? 1 : 0, reported.Count);
        table.Tap("Play again", 3);
        Assert.True(((ZoloUI.BoardGameScene)table.Scene).IsPlaying);   // the same way, without a question
    }

    [Fact]
    public void A_pawn_that_may_not_move_sends_no_neighbour()
    {
        var match = RulesTests.Match("0:52 0:53");
        var pawns = match.AllPlayers[0].pawns;
        var board = table.Scene.Root.Add(new LudoBoardManager()).Sized(1000, 1000).At(500, 500);
        board.Lay(match, static _ => Colours.Red);
        for (int pawn = 0; pawn < 2; pawn++) board.Find($"RED {pawn + 1}")!.Position = new(500, 700 - 60 * pawn);
        LudoPawn? chosen = null;
        board.ActivePawns([pawns[0]], pawn => chosen = pawn);
        table.World.Play(0.5);
        Touch(board.Find("RED 2")!);
        Assert.Null(chosen);
        Touch(board.Find("RED 1")!);
        Assert.Equal(pawns[0], chosen);
    }

    [Fact]
    public void A_chosen_theme_is_kept_and_a_damaged_file_forgets_it()
    {
        table.Tap("Themes");
        table.Tap("Garden");
        Assert.Equal("garden", new LudoThemes().Selected.mThemeCode);
        Assert.Equal(ThemeStatus.UNLOCK, new LudoThemes().All[0].mThemeStatus);
        SafeFile.Finish();
        SafeFile.Delete(LudoDataManager.SessionDataLocation);
        File.WriteAllText(LudoDataManager.SessionDataLocation, "?");
        Assert.Equal("standard", new LudoThemes().Selected.mThemeCode);
    }

    [Fact]
    public void Emojis_show_at_the_seat_and_not_between_people()
    {
        Start("Play the computer", "Four players");
        table.Tap("Emojis", 0.5);
        table.Tap("Laugh", 0.3);
        Assert.NotNull(table.World.Find("laughing"));
        table.Tap("Back");
        table.Tap("Yes", 3);
        Start("Play together", "Two players");
        Assert.False(table.Shows("Emojis"));
    }
}

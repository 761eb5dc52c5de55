namespace Zolo.Tests;

using System.Numerics;
using CARROM;
using Zolo.Engine;
using ZoloKit.Analytics;

public sealed class TableTests : IDisposable
{
    readonly GameTable table = new(CarromRecord.Record("23"));

    public void Dispose() => table.Dispose();

    static BoardManager Board => BoardManager.instance!;
    CarromBoard Pieces => Board.Match.Board;

    /// <summary>Puts a puck and the striker on one line with a pocket, and flicks. A hard flick sends both in.</summary>
    void Pocket(int id, float force = 200)
    {
        var pocket = Measures.Pockets[(int)PotType.LEFT_BOT];
        Pieces.Pawns[id].Body.Position = (pocket + new Vector2(40, 40)) / 128;
        Pieces.StrikerPosition = pocket + new Vector2(110, 110);
        Board.Striker.Strike(-Vector2.One, force);
        while (Pieces.HasStriked || Pieces.StrikerIsPot) table.World.Play(0.1);
    }

    [Fact]
    public void The_red_needs_its_cover_and_the_badges_tell_the_score()
    {
        table.Tap("Two players");
        Pocket(Rack.Red);
        Assert.True(table.Shows("Cover Now!"));
        Assert.Equal((RedCoverType.PENDING, 0), (Board.Match.RedCoverStatus, Board.Match.CurrentPlayerID));
        Pocket(0);
        Assert.True(table.Shows("Red Covered Successfully!"));
        Assert.True(table.Shows("2"));
        Assert.Equal((RedCoverType.COVERED, 0), (Board.Match.RedCoverStatus, Board.Match.CurrentPlayerID));
        table.World.Play(2.5);
        Assert.False(table.Shows("Nice!"));
    }

    [Fact]
    public void Nobody_is_sent_after_the_computers_red()
    {
        table.Tap("Play the computer");
        Board.OnRedPot!(Board.GameType, 1);
        Assert.True(table.Shows("The computer must cover the red"));
        Board.OnRedPot!(Board.GameType, 0);
        Assert.True(table.Shows("Pot your own puck to cover red!"));
    }

    [Fact]
    public void A_striker_that_an_open_panel_stops_is_not_heard_rolling()
    {
        Mixer.HasDevice = true;
        Sounds.Prepare("roll");
        table.Tap("Two players");
        Board.Striker.Strike(Vector2.UnitY, 60);
        table.World.Play(0.2);
        Assert.True(Loudest() > 0.01f);
        using (table.World.Scenes[0].Hold())
        {
            // The stroke's own sound may still be on its way.
            Assert.True(SpinWait.SpinUntil(static () => Loudest() < 0.0001f, 10_000));
        }
        Assert.True(Loudest() > 0.01f);
        Mixer.HasDevice = false;

        static float Loudest()
        {
            var heard = new float[4 * Score.Rate];
            Mixer.Fill(heard);
            return heard.Max();
        }
    }

    [Fact]
    public void A_pocketed_striker_is_a_foul_and_a_puck_that_still_rattles_comes_back_for_good()
    {
        table.Tap("Two players");
        bool fell = false;
        Pieces.Potted += (pawn, _) => fell = pawn.Id == 0;
        Pocket(0, 420);
        Assert.True(fell && table.Shows("Foul!"));
        Assert.Equal((1, 9), (Board.Match.CurrentPlayerID, Board.Match.Players[0].PawnLeft));
        table.World.Play(1.5);
        Assert.True(table.World.Find("Puck 0") is { IsActive: true, Opacity: 1 });
        Assert.True(table.World.Find("Striker")!.GetBelow<Disc>() is { IsActive: true, Opacity: 1 });
    }

    [Theory]
    [InlineData(false)]   // it still rolls
    [InlineData(true)]    // it has fallen, and the verdict is near
    public void A_time_out_during_a_strike_leaves_nothing_for_the_next_seat_to_answer_for(bool striker)
    {
        table.Tap("Two players");
        int fouls = 0;
        Board.OnFoul += (_, _) => fouls++;
        Pieces.StrikerPosition = Measures.Pockets[(int)PotType.LEFT_BOT] + new Vector2(60, 60);
        Board.Striker.Strike(-Vector2.One, 200);
        do table.World.Play(0.02); while (striker && Pieces.HasStriked);
        Assert.Equal(striker, Pieces.StrikerIsPot);
        Board.OnTurnTimeOut!(Board.GameType, 0);
        table.World.Play(2);
        Assert.Equal((1, 0, false, false), (Board.Match.CurrentPlayerID, fouls, Pieces.HasStriked, Pieces.StrikerIsPot));
    }

    [Fact]
    public void A_game_against_the_computer_is_played_to_its_end_and_reported()
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.Tap("Play the computer");
        for (int turns = 0; !Board.Match.IsGameOver; turns++)
        {
            Assert.True(turns < 5000);
            if (Board.Match.Current.IsAI || Pieces.HasStriked || Pieces.StrikerIsPot) { table.World.Play(0.25); continue; }
            var shot = Board.Match.Current.GetShot();
            table.World.FindOne<UIManager>()!.SetStrikeMeter(0, Striker.GetPercentageByPos(shot.StrikerPosition));
            table.World.Play(0.05);
            Board.Striker.Strike(shot.Direction, shot.Strength);
        }
        table.World.Play(1.5);
        Assert.Equal([Board.Match.Winner == 0 ? 1 : -1], reported);
        Assert.True(table.Shows("Play again"));
        table.Tap("Play again", 3);
        Assert.True(((ZoloUI.BoardGameScene)table.Scene).IsPlaying);   // the same way, without a question
    }

    [Fact]
    public void The_finger_pulls_back_and_the_slider_places()
    {
        table.Tap("Two players");
        var striker = table.World.Find("Striker")!;
        Drag(striker.CanvasPosition, new(0, 30));          // too short to be a strike
        Assert.False(Pieces.HasStriked);

        var slider = table.World.Find("Slider 1")!;
        Drag(slider.CanvasPosition, new(-400, 0));
        Assert.Equal(-Measures.BaseHalf, Pieces.StrikerPosition.X, 0.5f);

        Pieces.Pawns[0].Body.Position = Pieces.Striker.Position;   // a taken place refuses the strike
        table.World.Play(0.1);
        Drag(striker.CanvasPosition, new(-60, 150));
        Assert.False(Pieces.HasStriked);
        Drag(slider.ToCanvas(new(0, slider.Height / 2)), new(100, 0));
        Drag(striker.CanvasPosition, new(-60, 150), lift: false);   // another window comes in front
        Assert.False(Pieces.HasStriked);
        Drag(striker.CanvasPosition, new(-60, 150));
        Assert.True(Pieces.HasStriked);
        Assert.True(Pieces.Striker.Velocity is { X: > 1, Y: > 4 });
    }

    [Theory]
    [InlineData(720, 1280), InlineData(1280, 720)]
    public void Wherever_the_striker_is_taken_the_same_pull_aims_the_same_and_every_window_has_room_for_all_of_it(int width, int height)
    {
        table.World.Screen.Resize(width, height);
        table.Tap("Two players");
        var (striker, arrow) = (table.World.Find("Striker")!, Board.Striker.Arrow);
        (float, float)? first = null;
        foreach (var grip in GameTable.Grips(20))
        {
            Drag(striker.CanvasPosition + grip, new(-30, 20), lift: false);
            var aim = (arrow.Rotation, arrow.Width);
            Assert.Equal(first ??= aim, aim, (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.01f && MathF.Abs(a.Item2 - b.Item2) < 0.1f);
        }
        float lower = table.World.Screen.WindowOn(table.Scene.Root.Size).Size.Y - 1;
        foreach (float edge in new[] { lower, 1 })      // each seat pulls towards its own edge
        {
            Drag(striker.CanvasPosition, new(0, edge - striker.CanvasPosition.Y));
            Assert.Equal(CarromBoard.m_MaxForceAllowed * 0.02f / Pieces.Striker.Mass, Pieces.Striker.Velocity.Length(), 2f);
            Pieces.HaltStriker();
            Board.TakeTurn();
            table.World.Play(0.5);
        }
    }

    [Fact]
    public void A_click_on_the_base_line_places_the_striker_which_trembles_where_a_disc_lies()
    {
        table.Tap("Two players", 1);
        var line = table.World.Find("Base line")!;
        var striker = table.World.Find("Striker")!;
        foreach (bool isTaken in (bool[])[false, true])
        {
            var place = line.ToCanvas(new(line.Width * (isTaken ? 0.75f : 0.25f), line.Height / 2));
            if (isTaken) Pieces.Pawns[0].Body.Position = Pieces.StrikerPosition * new Vector2(-1, 1) / 128;
            table.World.Input.Down(0, place.X, place.Y);
            table.World.Step(0.02);
            table.World.Input.Up(0, place.X, place.Y);
            table.World.Play(0.1);
            Assert.Equal(isTaken, striker.IsMoving());
            table.World.Play(0.5);
            Assert.Equal(place.X, striker.CanvasPosition.X, 1f);
        }
    }

    [Fact]
    public void A_window_that_turns_takes_the_pucks_along()
    {
        table.Tap("Two players");
        table.World.Screen.Resize(1920, 1080);
        table.World.Play(0.5);
        var board = table.World.Find("Play area")!;
        Assert.Equal(board.ToCanvas(Measures.Middle), table.World.Find($"Puck {Rack.Red}")!.CanvasPosition, (a, b) => Vector2.Distance(a, b) < 1);
        Pocket(0);
        Assert.Equal(1, Board.Match.Players[0].Score);
    }

    void Drag(Vector2 from, Vector2 way, bool lift = true)
    {
        table.World.Input.Down(0, from.X, from.Y);
        for (int i = 1; i <= 5; i++)
        {
            table.World.Step(0.02);
            table.World.Input.Move(0, from.X + way.X * i / 5, from.Y + way.Y * i / 5);
        }
        table.World.Step(0.02);
        if (lift) table.World.Input.Up(0, from.X + way.X, from.Y + way.Y);
        else table.World.Input.Cancel(0);
        table.World.Step(0.02);
    }
}

namespace Zolo.Tests;

using System.Numerics;
using VuzoVuzovo;
using Zolo.Engine;
using ZoloKit.Analytics;

public class RuleTests
{
    const string crossing = """
        car red beetle -2,-4.4 2,4.4
        car blue beetle 2,-4.4 -2,4.4
        """;

    static readonly Vector2 rightPad = new(2, 4.4f), leftPad = new(-2, 4.4f);

    static int StoredCoins => Preferences.GetInt("VuzoVuzovom_TotalCoin", -1);

    // ---- meetings

    [Fact]
    public void Equal_lines_that_cross_crash_undo_brings_all_back_with_their_lines_and_a_detour_saves_them()
    {
        var hand = new Hand(crossing);
        hand.Draw(hand.Cars[0], rightPad);
        hand.Draw(hand.Cars[1], leftPad);
        hand.Game.Node.Attach(new AudioManager());
        int crashes = 0;
        Action<string> hear = name => crashes += name == "parking-crash" ? 1 : 0;
        Mixer.Asked += hear;
        hand.Wait();
        Mixer.Asked -= hear;
        Assert.Equal(1, crashes);
        Assert.All(hand.Cars, static car => Assert.True(car.destructed));
        Assert.True(UIManager.instance!.undoButton.Children[0].Active);
        int[] points = [.. hand.Cars.Select(static car => car.path.Count)];
        UIManager.instance.OnUndoClick();
        hand.World.Play(0.3);
        Assert.Equal(points, hand.Cars.Select(static car => car.path.Count));
        Assert.All(hand.Cars, static car => Assert.True(!car.destructed && !car.ingage && Utility.Apart(car.car.Body.Position, car.start.position) < 0.001f));
        Assert.False(UIManager.instance.undoButton.Children[0].Active);
        Assert.False(UIManager.instance.undoButton.Enabled);   // nothing is left to take back

        hand.Draw(hand.Cars[0], new(-2, -2), rightPad);
        hand.Draw(hand.Cars[1], new(-2.2f, -3.3f), leftPad);
        hand.Wait();
        Assert.True(hand.Game.IsComplete);
    }

    /// <summary>Else wrecks would drive through everybody, and win.</summary>
    [Fact]
    public void Crashed_cars_that_are_sent_off_again_crash_again()
    {
        var hand = new Hand(crossing + "\ncar yellow racer 0,2 0,-1");
        hand.Draw(hand.Cars[0], rightPad);
        hand.Draw(hand.Cars[1], leftPad);
        hand.Wait();
        // Going on from where a line ends needs a car that stands off its start pad.
        hand.Cars[0].DriveCar();
        hand.Game.DriveAllCar(hand.Cars[0]);
        Assert.False(hand.Cars[0].destructed);
        hand.Wait();
        Assert.All(hand.Cars[..2], static car => Assert.True(car.destructed));
        Assert.False(hand.Game.IsComplete);
    }

    /// <summary>One that was hit on its pad is a wreck, however many still arrive after it.</summary>
    [Fact]
    public void A_car_that_is_hit_on_its_pad_has_not_arrived()
    {
        var hand = new Hand("car red beetle -3,-5 -3,0\ncar blue jeep 0,5@180\ncar yellow racer 3,-5 3,5");
        hand.Draw(hand.Cars[0], new Vector2(-3, 0));
        hand.Draw(hand.Cars[1], new(0, 0), new(-3, 0));
        hand.Draw(hand.Cars[2], new Vector2(3, 5));
        hand.Wait();
        hand.World.Play(1);
        Assert.True(hand.Cars[0].destructed && hand.Cars[2].destinationReached);
        Assert.False(hand.Game.IsComplete);
        Assert.True(UIManager.instance!.undoButton.Children[0].Active);
    }

    [Theory]
    [InlineData("car red beetle 0,-5 0,5\nbox 0,0", true)]
    [InlineData("car red beetle 0,-5\ncar blue jeep 3,-5 3,5\nbox 0,0", false)]
    [InlineData("car red beetle 0,-5 0,5\nwall -2,0 2,0", true)]
    public void A_car_with_a_pad_crashes_into_a_box_one_without_pushes_it_and_a_wall_only_stops(string level, bool stops)
    {
        var hand = new Hand(level);
        var box = hand.Game.allBoxContainer.Children.Select(static child => child.Get<Box>()).FirstOrDefault();
        hand.Draw(hand.Cars[0], new Vector2(0, 5));
        bool hint = false;
        for (int i = 0; i < 200; i++) { hand.World.Step(World.FrameTime); hint |= UIManager.instance!.undoButton.Children[0].Active; }
        Assert.Equal(stops, hand.Cars[0].destructed);
        Assert.Equal(stops && box is not null, hint);   // a wall only stops
        if (box is null) return;
        if (!stops) Assert.True(box.Body.Position.Z > 3);
        hand.Game.ResetLevel(false);
        hand.World.Play(0.5);
        Assert.Equal(0, box.Body.Position.Z, 0.01f);
    }

    /// <summary>A car drives the drawn line, and is wider than it.</summary>
    [Theory]
    [InlineData("wall -3,0 -0.2,0", 0.8f, "won")]               // past its end
    [InlineData("wall -3,0 -0.2,0", 0.4f, "crashed")]
    [InlineData("wall -0.2,-1.6 -0.2,1.6", 0.8f, "won")]        // along its side
    [InlineData("wall -3,0 -0.2,0\nwall 2,0 3,0", 0.9f, "won")]   // through a gap
    public void A_car_that_touches_a_wall_stops(string walls, float x, string ends)
    {
        var hand = new Hand("car red beetle 0.5,-5 0.5,5\n" + walls);
        Assert.Equal(ends, hand.Play([new(0, [new(x, -1.8f), new(x, 1.8f), new(0.5f, 5)])]));
    }

    /// <summary>Half a second after a car has entered the plate the posts begin to rise, and 0.1 s later they are in the way.</summary>
    [Fact]
    public void A_post_crashes_from_a_tenth_of_a_second_after_it_began_to_rise_and_stays_down_under_a_car()
    {
        var hand = new Hand("car red beetle -3,-5 -3,5\ncar blue jeep 3,-5 3,5\nplate 3,0 2x1 -3,0");
        var post = hand.Game.allRoadBlockerContainer.Children[0].Children[0].Get<Blocker>()!;
        var body = hand.Cars[0].car.Body;
        post.Block();
        hand.World.Play(0.45);
        (body.Position, body.Rotation) = (new(-3, 0.09f, 0), Quaternion.Identity);
        hand.World.Play(0.5);
        Assert.False(post.isBlocked);   // a car stood over it
        Assert.False(hand.Cars[0].destructed);

        body.Position = new(-3, 0.09f, -5);
        hand.World.Play(0.1);
        post.Block();
        hand.World.Play(0.52);
        body.Position = new(-3, 0.09f, 0);
        hand.World.Play(0.04);
        Assert.False(hand.Cars[0].destructed);
        hand.World.Play(0.1);
        Assert.True(post.isBlocked && hand.Cars[0].destructed);

        // The plate does the same, and a new run lowers the post.
        hand.Game.ResetLevel(false);
        Assert.False(post.isBlocked);
        hand.World.Play(0.5);
        hand.Draw(hand.Cars[1], new Vector2(3, 5));
        hand.World.Play(2);
        Assert.True(post.isBlocked);
    }

    // ---- coins

    const string withCoins = "car red beetle 0,-5 0,5\ncar blue jeep 3,-5 3,5\ncoin 0,0 0,1";

    [Fact]
    public void Only_the_coins_of_a_won_run_are_kept()
    {
        Preferences.SetInt("VuzoVuzovom_TotalCoin", 7);
        var hand = new Hand(withCoins);
        var (red, blue) = (hand.Cars[0], hand.Cars[1]);
        Collect();
        UIManager.instance!.OnUndoClick();
        Assert.Equal(7, hand.Game.Coin);
        hand.World.Play(0.5);
        Collect();
        hand.Press(Hand.StartOf(blue));   // a new line
        Assert.Equal(7, hand.Game.Coin);
        hand.Lift();
        hand.World.Play(0.5);
        Collect();

        // Started anew in the middle of a run.
        Assert.Equal(7, StoredCoins);
        hand = new Hand(withCoins);
        Assert.Equal(7, hand.Game.Coin);
        (red, blue) = (hand.Cars[0], hand.Cars[1]);
        hand.Draw(red, new Vector2(0, 5));
        hand.Draw(blue, new Vector2(3, 5));
        hand.Wait();
        Assert.Equal((true, 9, 9), (hand.Game.IsComplete, hand.Game.Coin, StoredCoins));
        UIManager.instance.OnUndoClick();
        Assert.Equal(9, StoredCoins);
        Preferences.SetInt("VuzoVuzovom_TotalCoin", 0);

        void Collect()
        {
            hand.Draw(red, new Vector2(0, 5));
            hand.Wait();
            Assert.Equal(9, hand.Game.Coin);
        }
    }

    // ---- drawing

    [Fact]
    public void A_line_begins_on_the_start_pad_goes_on_from_the_car_and_ends_on_the_pad()
    {
        var hand = new Hand("car red beetle 0,-5 0,5");
        var car = hand.Cars[0];
        hand.Press(new(3, 3));
        hand.Move(new(3, 0));
        hand.Lift();
        Assert.Equal(0, car.path.Count);

        hand.Trace(car, new Vector2(2, -2));
        int resting = car.path.Count;
        for (int i = 0; i < 60; i++) hand.World.Step(World.FrameTime);
        Assert.Equal(resting, car.path.Count);   // a finger that rests adds nothing
        hand.Lift();
        hand.Wait();
        Assert.False(car.destinationReached);

        var place = car.car.Body.Position;
        hand.Press(new(place.X, place.Z));
        for (float part = 0; part <= 1; part += 0.04f) hand.Move(Vector2.Lerp(new(place.X, place.Z), new(0, 5), part));
        Assert.False(car.canDraw);
        hand.Move(new(0, 5));
        hand.Lift();
        Assert.True(car.path.Count > resting);
        hand.Wait();
        Assert.True(car.destinationReached && hand.Game.IsComplete);
        Assert.Equal(0, Utility.Apart(car.car.Body.Position, car.destination.position), 0.0001f);
    }

    [Theory, InlineData(-1.2f), InlineData(1.2f)]
    public void A_car_can_be_taken_by_its_tail_and_by_its_nose(float ahead)
    {
        var hand = new Hand("car red beetle 0,-5 0,5");
        for (float z = -5 + ahead; z < 5; z += 0.1f)
        {
            if (z == -5 + ahead) hand.Press(new(0, z));
            hand.Move(new(0.03f, z));
        }
        hand.Lift();
        Assert.True(UIManager.instance!.undoButton.Enabled);
        hand.Wait();
        Assert.True(hand.Game.IsComplete);
    }

    [Fact]
    public void A_touch_that_is_broken_off_sends_nobody_away_and_keeps_the_line()
    {
        var hand = new Hand("car red beetle 0,-5 0,5");
        hand.Trace(hand.Cars[0], new Vector2(0, 2));
        hand.World.Input.Cancel(0);
        hand.World.Play(0.3);
        Assert.Null(hand.Cars[0].pathTweer);
        Assert.True(hand.Cars[0].path.Count > 4);
    }

    [Fact]
    public void Sharp_corners_are_blunted_and_lines_that_turn_back_are_not_taken()
    {
        var path = new CarPath();
        path.Replace([new(0, 0, 0), new(1, 0, 0), new(0.1f, 0, 0.1f)]);
        Utility.DoPathCorrectionV2(path, 45, 1);
        Assert.True(Vector3.Distance(new(0.05f, 0, 0.05f), path[1]) < 0.001f);
        path.Replace([new(0, 0, 0), new(27, 0, 0), new(0, 0, 0.1f)]);
        Utility.DoPathCorrection(path, 45);
        Assert.Equal(1, path[1].X, 0.001f);

        path.Replace([new(0, 0.15f, 0), new(1, 0.15f, 0)]);
        Assert.False(path.Takes(new(0.3f, 0, 0.3f), 0.35f, 45));
        Assert.False(path.Takes(new(1.2f, 0.01f, 1), 0.35f, 45));   // another level
        Assert.True(path.Takes(new(1.2f, 0, 1), 0.35f, 45));
        path.Replace([new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(2, 0, 1)]);
        path.SimplifyPath(45);
        Assert.Equal(3, path.Count);
    }

    // ---- levels

    [Fact]
    public void A_level_that_was_built_can_be_written_down_again()
    {
        var hand = new Hand("car red truck -2,-5 2,5@90\ncar blue jeep 2,-5\nwall -1,0 1,0\nbox 3,1@45\ncoin 0,2\nplate 0,-2 2x1 -3,3 3,3");
        hand.World.Play(0.5);
        var game = hand.Game;
        var (level, copy) = (hand.Sheet.Level, new VuzoVuzovoLevelData());
        copy.SetData(game.levelContainer, game.mainCamera.Eye, game.directinalLight, game.backgroundSprite,
            game.allBaseContainer, game.allCarContainer, game.allCoinContainer, game.allWallContainer, game.allBoxContainer, game.allRoadBlockerContainer);
        Assert.Equal(level.allBases, copy.allBases);
        Assert.Equal(level.allWalls, copy.allWalls);
        Assert.Equal(level.allBoxes, copy.allBoxes);
        Assert.Equal(level.allCoins, copy.allCoins);
        Assert.Equal(level.allBlockers.Single().blockers, copy.allBlockers.Single().blockers);
        Assert.Equal(level.allCars.Select(static car => (car.carColor, car.CarSkin, car.CarType)),
            copy.allCars.Select(static car => (car.carColor, car.CarSkin, car.CarType)));
        Assert.Equal(level.allCars[0].destinationTransform.rotation, copy.allCars[0].destinationTransform.rotation);
        Assert.Equal(level.cameraData!.startTransform.position, copy.cameraData!.startTransform.position);
    }

    [Theory]
    [InlineData("car red beetle 0,0")]
    [InlineData("car red tank 0,0 1,1")]
    [InlineData("car red beetle 0,0 1,1\nway blue 1,1")]
    [InlineData("car red beetle 0,0 1,1\ncoin x")]
    public void A_level_that_makes_no_sense_names_itself(string text) =>
        Assert.Contains("Level 07", Assert.Throws<FormatException>(() => LevelReader.Read("07", text.Split('\n'))).Message);

    // ---- with the hub round it

    static readonly IReadOnlyList<LevelReader.Sheet> all = LevelReader.All();

    static GameTable FromTheLobby(int level) => new(ParkingRecord.Record("35"), prepare: () => Preferences.SetInt("VuzoVuzovom_CurrentLevel", level));

    [Fact]
    public void The_lesson_comes_back_until_a_line_is_drawn()
    {
        using var table = FromTheLobby(0);
        var hand = new Hand(table, all[0]);
        var lesson = UIManager.instance!.tutorialPanel;
        hand.Press(Hand.StartOf(hand.Cars[0]));
        hand.Lift();
        Assert.False(lesson.Active);
        table.World.Play(4);
        Assert.True(lesson.Active);
        hand.Draw(hand.Cars[0], new Vector2(0, 0));
        table.World.Play(8);
        Assert.False(lesson.Active);
    }

    [Fact]
    public void Who_stopped_at_a_wall_is_sent_to_the_ring_for_as_long_as_there_is_one()
    {
        var hand = new Hand("""
            says Draw
            yard 7.6 11.8
            car red beetle -1.7,-3.8 -1.7,3.8
            car yellow racer 1.7,-3.8 1.7,3.8
            way red -1.7,3.8
            way yellow 1.7,3.8
            """);
        var lesson = UIManager.instance!.tutorialPanel;
        hand.Draw(hand.Cars[0], new Vector2(-1.7f, 3.8f));
        hand.Wait();
        hand.Draw(hand.Cars[1], new(1.7f, -1), new(5, 0));
        hand.Wait();
        Assert.Equal("Draw again from the ring", lesson.Plate.GetBelow<Label>()!.Text);
        Assert.True(lesson.Active);
        UIManager.instance.OnUndoClick();
        Assert.Equal("Draw", lesson.Plate.GetBelow<Label>()!.Text);
    }

    /// <summary>There the yard lies across the picture; turned while a line stands, the cars and it stay where they are.</summary>
    [Fact]
    public void A_level_is_won_in_a_wide_window_too()
    {
        using var table = FromTheLobby(21);
        table.World.Screen.Resize(1280, 720);
        var hand = new Hand(table, all[21]);
        hand.Draw(hand.Cars[0], all[21].Solution[0].Places);
        table.World.Screen.Resize(720, 1280);
        table.World.Screen.Resize(1280, 720);
        Assert.All(hand.Cars, car => Assert.True(hand.Pixel(Hand.StartOf(car)) is { X: > 110 and < 1170, Y: > 100 and < 710 }));
        Assert.Equal("won", hand.Play(all[21].Solution.Skip(1)));
    }

    [Fact]
    public void A_win_leads_to_the_next_level()
    {
        using var table = FromTheLobby(2);
        var hand = new Hand(table, all[2]);
        Assert.Equal("won", hand.Play(all[2].Solution));
        var panel = UIManager.instance!.gameCompletePanel;
        table.World.Play(0.7);
        Assert.False(panel.Active);
        table.World.Play(1.2);
        panel.Click();
        table.World.Play(3);
        Assert.Equal(("Level 4", 3), (UIManager.instance.levelText.Text, GameController.instance!.PlayedLevel));
        Assert.Equal((2, 1), (SystemAnalyticsHandler.GamesStarted.Count, SystemAnalyticsHandler.GamesCompleted.Count));
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Beyond_the_last_level_others_come_again_and_the_highest_leads_to_the_first()
    {
        foreach (int level in (ReadOnlySpan<int>)[30, 149, 150, 5000])
        {
            using var table = FromTheLobby(level);
            Assert.InRange(GameController.instance!.PlayedLevel, 20, all.Count - 1);
            Assert.Equal($"Level {Math.Min(level, 299) + 1}", UIManager.instance!.levelText.Text);
            if (level < 5000) continue;
            GameController.instance.LoadNextLevel();
            Assert.True(UIManager.instance.coomingSoonPanel.Active);
            Assert.Equal(0, Preferences.GetInt("VuzoVuzovom_CurrentLevel", -1));
        }
    }

    [Theory, InlineData(300, 299, true), InlineData(301, 4, false), InlineData(0, 0, true), InlineData(-1, 4, false)]
    public void Level_jumps_know_their_range(int asked, int stored, bool isThere)
    {
        using var table = FromTheLobby(4);
        GameController.instance!.ResetCurrentLevelValueTo(asked);
        Assert.Equal((stored, isThere), (Preferences.GetInt("VuzoVuzovom_CurrentLevel", -1), GameController.instance.checkLvlAvil));
    }

    [Fact]
    public void Random_touches_leave_every_car_in_the_yard()
    {
        var luck = new Random(5);
        foreach (int level in (ReadOnlySpan<int>)[17, 22, 29])
        {
            var hand = new Hand(all[level]);
            var half = all[level].Level.backgroundTransform.localScale / 2;
            for (int i = 0; i < 1700; i++)
            {
                switch (luck.Next(12))
                {
                    case 0: hand.Press(Anywhere()); break;
                    case 1: hand.Press(Hand.StartOf(hand.Cars[luck.Next(hand.Cars.Length)])); break;
                    case 2: hand.Lift(); break;
                    case 3: UIManager.instance!.OnUndoClick(); break;
                    default: hand.Move(Anywhere()); break;
                }
                if (luck.Next(20) == 0) hand.World.Play(luck.NextDouble() * 2);
            }
            hand.Lift();
            hand.World.Play(3);
            Assert.All(hand.Cars, car =>
            {
                var place = car.car.Body.Position;
                Assert.True(MathF.Abs(place.X) < half.X && MathF.Abs(place.Z) < half.Z && place.Y is > -0.1f and < 1.5f, $"Level {level + 1}: {place}");
            });

            Vector2 Anywhere() => new((luck.NextSingle() * 2 - 1) * half.X, (luck.NextSingle() * 2 - 1) * half.Z);
        }
    }
}

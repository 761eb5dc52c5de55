/*
 * Drives the lobby around the card grid by tapping labels: the lucky wheel, the stake, the store
 * and the profile. With makes a new data folder and stores chips in it, and Open starts a table on
 * that folder; opening the same folder again stands for a later start of the game. Preferences are
 * static and follow DataFolder.Path, so With has to run before Open. Time on the wheel's clock is
 * the field now, which moves only when a test moves it.
 */
namespace Zolo.CardGrid.Tests;

using FENNIK_KIT;
using PavrikImproved;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public class ShellTests
{
    /// <summary>
    /// The scene's Clock reads this field at every call, so changing it moves the time of a table
    /// that is already open.
    /// </summary>
    DateTime now = new(2026, 5, 4, 9, 30, 0, DateTimeKind.Utc);

    GameTable Open(string folder, int seed = 1)
    {
        PVM3Console.enable = false;
        var table = new GameTable(new() { Id = "17", GameScenes = [new SceneReference("cardgrid_shell_game_scene",
            () => new CardGridShellScene { Clock = () => now })], GameSceneOrientation = Orientation.Landscape }, seed, folder: folder);
        table.World.Screen.Resize(1280, 720);
        return table;
    }

    /// <summary>
    /// Reads what is stored, not what the screen shows; a missing entry counts as 0.
    /// </summary>
    static int Chips => Preferences.GetInt("PavrikGold_Chips", 0);

    /// <summary>A device with so many chips on which the first game has been.</summary>
    static string With(int chips)
    {
        // The path must be set before anything is stored, or the values would land in the folder
        // of an earlier test.
        string folder = DataFolder.Path = TestFolder.New();
        Preferences.SetInt("PavrikGold_Chips", chips);
        Preferences.SetInt("orvel_first_time", 69);
        Preferences.Save();
        return folder;
    }

    [Fact]
    public void The_prize_is_the_one_under_the_pointer()
    {
        int[] prizes = [200, 2000, 300, 600, 400, 1000, 250, 500];
        var view = new WheelView(new(prizes, 157.5f));
        // A hundred angles round the wheel. None is a multiple of 22.5, half of one of the eight
        // sectors, so no angle falls on a border where two prizes could both be right.
        for (float angle = 0.7f; angle < 360; angle += 3.6f)
        {
            view.Angle = angle;
            // The canvas counts Y downwards, so the label with the smallest Y is the one at the
            // top, under the pointer.
            var top = view.GetAllBelow<Label>().MinBy(static label => label.CanvasCentre.Y)!;
            Assert.Equal(top.Text.Replace(",", ""), view.Prize.ToString());
        }
        Assert.Equal(7, new PrizeWheel(prizes).IndexAt(100));
        // Counted the other way the first sector is still one of them.
        Assert.Equal(0, new PrizeWheel(prizes, GrowsWithAngle: false).IndexAt(140));
    }

    /// <summary>
    /// Needs a spin to be available, as otherwise the wheel has no Spin button to tap.
    /// </summary>
    void Spin(GameTable table)
    {
        table.Tap("Lucky wheel");
        table.Tap("Spin", 2.1);
    }

    [Fact]
    public void Two_spins_then_a_day_of_waiting()
    {
        string folder = With(0);
        using (var table = Open(folder))
        {
            for (int spin = 1; spin <= 2; spin++)
            {
                int before = Chips;
                Spin(table);
                // The prize is booked when the wheel stops, so leaving without a tap on Collect
                // loses nothing.
                Assert.InRange(Chips - before, 200, 2000);   // before it has been collected
                Assert.Equal(spin, Preferences.GetInt("m_SpinCounter", 0));
                table.World.Play(2);
                table.Tap("Collect", 2);
                Assert.True(table.Shows("Lucky wheel"));
            }
            table.Tap("Lucky wheel");
            // The second spin was the last free one. The wait began at the unmoved clock, so one
            // minute later 23 hours and 59 minutes remain.
            Assert.False(table.Shows("Spin"));
            now = now.AddMinutes(1);
            table.World.Play(0.1);
            Assert.True(table.Shows("FREE SPIN AVAILABLE IN 23 HRS 59 MNS"));
            // Watching earns one more spin, which is still there after the wheel has been closed
            // and opened. Once it is used the wheel offers Watch again.
            table.Tap("Watch");
            table.Tap("Close wheel");
            table.Tap("Lucky wheel");
            table.Tap("Spin", 4.5);
            table.Tap("Collect", 2);
            table.Tap("Lucky wheel");
            Assert.True(table.Shows("Watch"));
            Assert.Empty(table.Errors);
        }
        // A new table on the same folder must still be waiting: starting again is no way round the
        // day.
        using (var table = Open(folder))
        {
            table.Tap("Lucky wheel");
            Assert.True(table.Shows("Watch"));
        }
        // Counted plainly the wait would now last ten years and more. It is cut to a full day from
        // the present time.
        now = now.AddYears(-10);   // it had run ahead
        using (var table = Open(folder))
        {
            table.Tap("Lucky wheel");
            Assert.True(table.Shows("FREE SPIN AVAILABLE IN 24 HRS 0 MNS"));
        }
        now = now.AddDays(1);
        using (var table = Open(folder))
        {
            table.Tap("Lucky wheel");
            Assert.True(table.Shows("Spin"));
            // The default of -1 tells a counter that was set back to 0 from one that is missing.
            Assert.Equal(0, Preferences.GetInt("m_SpinCounter", -1));
        }
        Preferences.SetInt("m_SpinCounter", 2);
        Preferences.SetInt("m_keepClocking", 1);
        // This text can't be read as a time. The wheel must then give a spin and neither fail nor
        // wait for ever.
        Preferences.SetText("<EscapeTime>", "demain, vers 9 h");
        Preferences.Save();
        using (var table = Open(folder))
        {
            table.Tap("Lucky wheel");
            Assert.True(table.Shows("Spin"));
        }
    }

    /// <summary>
    /// The two cases lie on either side of the price: 199 chips open the wheel and 200 begin a
    /// game.
    /// </summary>
    [Theory]
    [InlineData(199)]
    [InlineData(200)]
    public void A_game_costs_two_hundred_chips_once(int chips)
    {
        using var table = Open(With(chips));
        table.Tap("Play", 3.4);
        // The stake has not been taken yet at this point. It goes within the next 0.2, and the
        // later check shows that it isn't taken twice.
        Assert.Equal(chips, Chips);
        Assert.Equal(chips < 200, PVI_SpinSystem.instance!.IsOpen);
        if (chips < 200)
        {
            // Being sent to the wheel once must not let the next tap on Play through.
            table.Tap("Close wheel");
            table.Tap("Play");
            Assert.True(PVI_SpinSystem.instance.IsOpen);
            return;
        }
        table.World.Play(0.2);
        Assert.Equal(0, Chips);
        table.World.Play(8);
        Assert.Equal(0, Chips);
        var players = table.Scene.Root.GetBelow<PVI_PlayerPool>()!.m_AllPlayers;
        // The name on the opponent's plate has to be the one that the profile announced.
        Assert.Equal(PVI_Profile.instance!.opponentName, players[1].Name);
        Assert.True(players[0].canMoveCard);

        // Another game without the chips for it: the wheel opens, and the lobby works as ever.
        PVI_UIManager.OnPlayAgainClick();
        table.World.Play(4);
        Assert.True(PVI_SpinSystem.instance!.IsOpen);
        // Pays for one more game only up to a point: 400 less the stake leaves 200, and the early
        // way out below gives the stake back.
        PVI_ChipSystem.instance!.Chips = 400;
        table.Tap("Close wheel");
        table.Tap("Play", 4);
        Assert.Equal(200, Chips);
        PVI_UIManager.OnPlayAgainClick();   // no game has been set up yet: back in the lobby, with the stake
        table.World.Play(5);
        Assert.Equal(400, Chips);
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Restart_in_the_settings_begins_another_game_and_pays_for_it()
    {
        using var table = Open(With(600));
        table.Tap("Play", 10);
        // The first game has cost 200 of the 600. As it has begun, a restart gives nothing back
        // and takes 200 more, which leaves 200.
        Assert.Equal(400, Chips);
        table.Tap("Settings");
        table.Tap("Restart");
        Assert.True(table.Shows("Start again?\nThe 200 chips that this match has cost will be lost."));
        table.Tap("Yes", 10);
        Assert.Equal(200, Chips);
        Assert.True(PVI_GameController.IsInGame);
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 4)]
    [InlineData(true, 5.1)]   // the pot is full, the board not yet there
    public void Who_leaves_before_the_game_begins_keeps_the_stake(bool byTheWindow, double after)
    {
        using var table = Open(With(500));
        table.Tap("Play", after);
        // Proves that the stake had really been taken; otherwise the 500 at the end would say
        // nothing about a refund.
        Assert.Equal(300, Chips);
        if (byTheWindow) table.World.Quit();
        else table.Scene.Root.Destroy();
        // Closing the window and destroying the scene's root must both lead to the refund, so
        // neither way may skip it.
        table.World.Play(0.1);
        Assert.Equal(500, Chips);
    }

    [Fact]
    public void An_unlocked_back_lies_on_the_next_games_cards()
    {
        string folder = With(1000);
        using (var table = Open(folder))
        {
            table.Tap("Store");
            table.Tap("Card backs");
            table.Tap("Moonlight");
            Assert.Equal(4, Preferences.GetInt("CardSkin", 0));
            table.Tap("Backgrounds");
            table.Tap("Garden");
            Assert.Equal(2, Preferences.GetInt("BGSkin", 0));
            table.Tap("Close store");
        }
        // Written by a version with more to choose from.
        var stored = PlayerSettings.Load<StoreContentDataSaving>("StoreCARDContentsKEY");
        Assert.Equal([1, 1, 1, 1, 0, 2], stored.datas.Select(static data => (int)data.ContentState));
        // A seventh entry now claims to be selected as well. The next start must still use the
        // back chosen above and not look for one that it doesn't have.
        stored.datas.Add(new() { ContentState = StoreContentState.SELECTED });
        PlayerSettings.Save("StoreCARDContentsKEY", stored);
        using (var table = Open(folder))
        {
            table.Tap("Play", 10);
            var cards = table.Scene.Root.GetAllBelow<PVI_CardVisualExtended>().ToList();
            // Four cards lie on the table at the start and each of the two players holds four.
            Assert.Equal(12, cards.Count);
            Assert.All(cards, static card => Assert.Equal("cards/back-night", card.Back!.Name));
            Assert.Equal("cardgrid/backgrounds/garden", ((Image)table.Scene.Root.Find("Theme")!).Art!.Name);
            Assert.Empty(table.Errors);
        }
    }

    [Fact]
    public void Name_and_face_are_kept_and_shown_as_typed()
    {
        string folder = With(1000);
        using (var table = Open(folder))
        {
            table.Tap("Edit profile");
            table.Tap("panda", 0.2);
            table.Tap("Name field", 0.2);
            // Three presses empty the field, for the name checked below is exactly what is typed
            // next.
            for (int i = 0; i < 3; i++) table.World.Input.Press(Key.Backspace);
            // The name looks like a markup tag on purpose. It has to be stored and shown letter by
            // letter.
            table.World.Input.Type("<size=90>Bo");
            table.World.Play(0.2);
            table.Tap("Save");
        }
        using var next = Open(folder);
        Assert.Equal(("<size=90>Bo", 1), (PVI_Profile.instance!.ClientName, PVI_Profile.instance.ClientPicIndex));
        next.Tap("Play", 10);
        var plate = next.Scene.Root.GetBelow<PVI_PlayerPool>()!.m_AllPlayers[0].View;
        Assert.Equal(("<size=90>Bo", true), (plate.NameText.Text, plate.NameText.IsForeign));
        // If the tag took effect, the text would be far taller than 34.
        Assert.InRange(plate.NameText.Layout.Size.Y, 1, 34);
    }
}

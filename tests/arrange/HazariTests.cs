namespace Zolo.Arrange.Tests;

using System.Numerics;
using FENNIK_KIT;
using Hazari;
using NineCardGame;
using Zolo.Engine;

public class HazariTests
{
    static GameTable Open(int seed, string? folder = null)
    {
        var table = new GameTable(HazariRecord.Record("9"), seed, folder: folder);
        table.World.Screen.Resize(1280, 720);
        return table;
    }

    static HazariGameController Match(GameTable table) => table.Scene.Root.GetBelow<HazariGameController>()!;
    static HazariUiManager Screen(GameTable table) => table.Scene.Root.GetBelow<HazariUiManager>()!;
    static string Names(IEnumerable<ICard> cards) => string.Join(' ', cards.Select(static card => ((NineCard)card).ColorRank));
    static List<ICard> Hand(GameTable table) => Match(table).players[0].distributedCards;

    /// <summary>The player's cards as they lie on the table, from the left.</summary>
    static string Shown(GameTable table) =>
        Names(Match(table).players[0].cardPool.InstantiatedCards.OrderBy(static card => card.Value.X).Select(static card => card.Key));

    /// <summary>Everything that a match must come back with: hands, open round, whose turn it is, scores.</summary>
    static string State(GameTable table)
    {
        var match = Match(table);
        return string.Join(" | ", match.players.Select(static seat => Names(seat.distributedCards))
            .Concat(ProfileLoader.instance!.allAvatarUIs.Select(static seat => $"{seat.AvatarName!.Text} {seat.ScoreText!.Text}")))
            + $" | {Names(match.m_Game.m_Round.currentRoundData.CardsInOrder)} | {match.m_Game.m_Round.currentPlayerIndex}";
    }

    /// <summary>Takes a card where it shows from under the next one, and lets it go so far beyond another slot.</summary>
    static void Drag(GameTable table, int from, int to, float beyond = 0)
    {
        var slots = Screen(table).Hand.Slots.Positions;
        var grip = new Vector2(-50, 0);
        table.Drag(slots[from] + grip, slots[to] + grip + new Vector2(beyond, 30));
    }

    static string Scores => string.Join(' ', ProfileLoader.instance!.allAvatarUIs.Select(static seat => seat.ScoreText!.Text));

    static void PlayUntil(GameTable table, Func<bool> done)
    {
        for (int turn = 0; !done(); turn++)
        {
            Assert.InRange(turn, 0, 5000);
            if (table.Shows("Play") && Screen(table).playerMoveAblePanel.TakesInput) table.Tap("Play", 0);
            else if (table.Shows("Next deal")) table.Tap("Next deal", 0.3);
            table.World.Play(0.1);
        }
    }

    [Fact]
    public void The_hand_follows_the_finger_and_comes_back_as_it_was()
    {
        using var table = Open(3);
        table.World.Play(2);
        var dealt = Hand(table).ToList();

        // Across two hands, and back past the end of the row.
        Drag(table, 1, 7, beyond: 10);
        var moved = dealt.ToList();
        moved.Remove(dealt[1]);
        moved.Insert(7, dealt[1]);
        Assert.Equal(Names(moved), Names(Hand(table)));
        Assert.Equal(Names(moved), Shown(table));
        Drag(table, 7, 0, beyond: -10);
        Assert.Same(dealt[1], Hand(table)[0]);
        Drag(table, 0, 0, beyond: -10);
        string before = Shown(table);

        table.Tap("Sort");
        Assert.Equal(dealt.Select(static card => card.Value).OrderDescending(), Hand(table).Select(static card => card.Value));
        table.Tap("Sort");
        Assert.Equal(dealt.Select(static card => ((NineCard)card).ColorRank).OrderDescending(), Hand(table).Select(static card => ((NineCard)card).ColorRank));
        table.Tap("Best sort");
        Drag(table, 2, 4, beyond: 10);
        table.Tap("Undo");
        Assert.Equal(before, Shown(table));
        Assert.False(table.Shows("Undo"));

        Assert.Equal(3, PlayerSettings.Load<HazariSettingsData>(HazariSettingsData.CLASS_NAME)!.currentCardSetting);
        table.Tap("Round");
        Assert.False(table.Shows("Pair") || table.Shows("High-Card"));
        Drag(table, 12, 3);
        Assert.NotEqual(before, Shown(table));

        // The next deal lies apart again: its button rests, and the choice stays stored.
        PlayUntil(table, () => Match(table).mGameData.AllGameData.Count == 1 && Screen(table).playerMoveAblePanel.TakesInput && table.Shows("Play"));
        Assert.Equal(CardViewOptions.SPLIT, Screen(table).GetCurrentView);
        table.Tap("Round");
        Assert.Equal(CardViewOptions.ROUND, Screen(table).GetCurrentView);
        Assert.Equal(2, PlayerSettings.Load<HazariSettingsData>(HazariSettingsData.CLASS_NAME)!.currentCardSetting);
        Assert.Empty(table.Errors);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Every_card_can_be_dropped_on_every_other(int width, int height)
    {
        using var table = Open(3);
        table.World.Screen.Resize(width, height);
        table.World.Play(2);
        var random = new Random(3);
        for (int from = 0; from < 13; from++)
            for (int to = 0; to < 13; to++)
                for (int grip = 0; grip < 3 && to != from; grip++)
                {
                    var moved = Hand(table).ToList();
                    var card = moved[from];
                    moved.RemoveAt(from);
                    moved.Insert(to, card);
                    table.Drag(Visible(from), Visible(to));
                    Assert.Equal(Names(moved), Names(Hand(table)));
                }

        // Anywhere on what shows of a card from under the next one.
        Vector2 Visible(int slot)
        {
            var hand = Screen(table).Hand;
            float wide = slot is 2 or 5 or 8 or 12 ? OwnHand.CardWidth : OwnHand.Step;
            return hand.Slots.Positions[slot] + hand.Scale
                * new Vector2(wide * random.NextSingle() - OwnHand.CardWidth / 2, 90 * (2 * random.NextSingle() - 1));
        }
    }

    [Fact]
    public void In_a_tall_window_a_card_changes_its_row_and_every_hand_that_is_played_has_its_name()
    {
        using var table = Open(3);
        table.World.Screen.Resize(720, 1280);
        PlayUntil(table, () => Screen(table).Hand.IsOpen);
        table.World.Play(1);
        var moved = Hand(table).ToList();
        var card = moved[1];
        Drag(table, 1, 8, beyond: 10);
        moved.Remove(card);
        moved.Insert(8, card);
        Assert.Equal(Names(moved), Names(Hand(table)));

        HazariSettingsPanel settings = table.Scene.Root.GetBelow<HazariSettingsPanel>()!;
        settings.LoadSettingsPanel();
        table.World.Play(1);
        Assert.True(settings.m_basicSettingsPanel!.IsOpen && table.Shows("Vibration"));
        settings.HideSettingsPanel();
        table.World.Play(1);

        PlayUntil(table, () => table.Scene.Root.GetAllBelow<ComboLabel>().Count(static name => name.IsActive) == 4 && !table.Shows("Play"));
        table.World.Screen.Resize(1280, 720);   // the hands on the cloth take their new places
        table.World.Play(0.05);
        Assert.All(Screen(table).Hands, static hand => Assert.Equal(hand.target.Y, hand.playedCardVisual[0].Y, 1f));

        PlayUntil(table, () => Screen(table).Hands.All(static hand => hand.playedCards.Count == 0));
        table.World.Screen.Resize(720, 1280);   // on their way to the winner they leave no name behind
        table.World.Play(0.1);
        Assert.DoesNotContain(table.Scene.Root.GetAllBelow<ComboLabel>(), static name => name.IsActive);
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(0, 0, 3)]
    [InlineData(0, 2, 0)]
    [InlineData(1, 1, 2)]
    [InlineData(1, 3, 3)]
    [InlineData(1, 0, -1)]
    public void A_match_goes_on_with_the_same_hands_and_points(int deals, int rounds, int plays)
    {
        using var folder = new TestFolder();
        string saved;
        using (var table = Open(5, folder.Path))
        {
            PlayUntil(table, () => Match(table).mGameData.AllGameData.Count == deals && Screen(table).playerMoveAblePanel.TakesInput && table.Shows("Play"));
            table.World.Play(1);
            Drag(table, 0, 5);
            if (plays >= 0)
                PlayUntil(table, () => Match(table).m_Game.previousRoundData.Count == rounds
                    && Match(table).m_Game.m_Round.handCount == plays && Screen(table).IsUILocked);
            saved = State(table);
            SafeFile.Finish();
        }
        using (var table = Open(6, folder.Path))
        {
            table.Tap("Resume", 0.05);
            Assert.Equal(saved, State(table));
            if (plays < 0) Assert.Equal(4, table.Scene.Root.GetAllBelow<ComboLabel>().Count(static name => name.IsActive));
            PlayUntil(table, () => Match(table).mGameData.AllGameData.Count == deals + 1);
            Assert.Equal(360 * (deals + 1), Match(table).mGameData.AllGameData[^1].scoreOfAllPlayers.Values.Sum());
            saved = string.Join(' ', Match(table).mGameData.AllGameData[^1].scoreOfAllPlayers.Values);
            Assert.Equal(saved, Scores);
            Assert.Empty(table.Errors);
            SafeFile.Finish();
        }
        // Left at the score card: the next deal follows.
        using (var table = Open(7, folder.Path))
        {
            table.Tap("Resume", 4);
            Assert.Equal(saved, Scores);
            Assert.True(table.Shows($"Deal {deals + 2} · First to 1,000") && table.Shows("Play"));
        }
    }

    [Fact]
    public void A_match_ends_with_a_thousand_points()
    {
        using var table = Open(8);
        PlayUntil(table, () => table.Shows("Play again"));
        var totals = Match(table).mGameData.AllGameData[^1].scoreOfAllPlayers;
        Assert.Contains(totals.Values, static total => total >= 1000);
        Assert.Equal(totals[0] >= 1000, table.Shows("You Win!"));
        Assert.False(SafeFile.Exists(Match(table).SessionDataLocation));
        table.Tap("Play again", 3);
        Assert.Empty(Match(table).mGameData.AllGameData);
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void The_way_out_asks_between_two_deals_but_not_after_the_match()
    {
        using var table = Open(8);
        foreach (string way in (string[])["Next deal", "Play again"])
        {
            PlayUntil(table, () => table.Shows(way));
            table.World.Input.Press(Key.Escape);
            table.World.Play(1);
            Assert.Equal(way == "Next deal", table.Shows("Are you sure you want to exit?"));
            table.World.Input.Press(Key.Escape);
            table.World.Play(1);
        }
    }
}

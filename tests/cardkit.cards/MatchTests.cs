namespace Zolo.CardKit.Tests;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>Whole matches of the smallest game, through all its waits and with no window.</summary>
public sealed class MatchTests : IDisposable
{
    const int matches = 200;

    readonly TestFolder folder = new();
    readonly bool echo = Log.Echo;

    public MatchTests() => Log.Echo = false;

    public void Dispose()
    {
        Log.Echo = echo;
        folder.Dispose();
    }

    string SessionFile => Path.Combine(folder.Path, "highcard_sessionData.sav");

    static HighCardScene Open(int seed, Action<HighCardScene>? prepare = null)
    {
        var scene = new HighCardScene(seed);
        var world = new World(seed);
        world.Open(scene);
        prepare?.Invoke(scene);
        return scene;
    }

    static int[] PlayToTheEnd(HighCardScene scene)
    {
        for (int hour = 0; hour < 3 && scene.Match.Totals is null; hour++) scene.World.Step(3600);
        return scene.Match.Totals ?? throw new InvalidOperationException("The match does not end.");
    }

    [Fact]
    public void Matches_end_and_go_on_after_every_interruption_as_if_nothing_had_happened()
    {
        var chance = new Random(9);
        int interruptions = 0;
        for (int seed = 0; seed < matches; seed++)
        {
            int[] expected = PlayToTheEnd(Open(seed, scene => scene.Match.shouldSaveGameData = false));
            Assert.False(File.Exists(SessionFile));

            var scene = Open(seed);
            for (int visit = 0; scene.Match.Totals is null; visit++)
            {
                Assert.InRange(visit, 0, 1000);
                scene.World.Step(chance.Next(5, 200));
                if (scene.Match.Totals is not null) break;
                AssertNoCardIsLost(scene);
                scene = Open(seed);   // the old world is gone: the plug was pulled
                interruptions++;
            }
            Assert.Equal(expected, scene.Match.Totals);
        }
        Assert.True(interruptions > matches);
    }

    static void AssertNoCardIsLost(HighCardScene scene)
    {
        var open = scene.Deal.m_Round.currentRoundData;
        var tricks = scene.Deal.previousRoundData.Contains(open) ? scene.Deal.previousRoundData : [.. scene.Deal.previousRoundData, open];
        var seen = scene.Seats.players.SelectMany(player => player.distributedCards).Concat(tricks.SelectMany(trick => trick.CardsInOrder)).ToList();
        Assert.Equal(seen.Count, seen.Distinct().Count());
        Assert.InRange(seen.Count, 19, 20);   // one may be on its way to the table
    }

    [Fact]
    public void An_interrupted_trick_shows_the_same_hands_and_asks_the_same_seat()
    {
        var scene = Open(3);
        while (scene.Deal.previousRoundData.Count < 2 || scene.Deal.m_Round.handCount != 2) scene.World.Step(0.05);
        var trick = scene.Deal.m_Round;
        var (next, played, hands) = (trick.currentPlayerIndex, Text(trick.currentRoundData.CardsInOrder), Hands(scene));

        var again = Open(3);
        again.World.Step(1.5);
        trick = again.Deal.m_Round;
        Assert.Equal((next, played, hands), (trick.currentPlayerIndex, Text(trick.currentRoundData.CardsInOrder), Hands(again)));
        Assert.Equal(0, ((AceBids)again.Deal.m_CallSystemObject!).Rounds);

        static string Text(IEnumerable<ICard> cards) => string.Join(" ", cards.Select(card => $"{card.CardType}{card.Value}"));
        static string Hands(HighCardScene scene) => string.Join(" / ", scene.Seats.players.Select(player => Text(player.distributedCards)));
    }

    [Fact]
    public void A_deal_counts_even_if_the_plug_is_pulled_between_its_last_trick_and_its_result()
    {
        int[] expected = PlayToTheEnd(Open(5, scene => scene.Match.shouldSaveGameData = false));
        byte[]? left = null;
        PlayToTheEnd(Open(5, scene => scene.Deal.BeforeScore = () =>
        {
            SafeFile.Finish();
            left ??= File.ReadAllBytes(SessionFile);
        }));

        SafeFile.Finish();
        File.WriteAllBytes(SessionFile, left!);
        Assert.Equal(expected, PlayToTheEnd(Open(5)));
    }

    [Fact]
    public void Left_at_its_last_score_board_a_match_is_over_when_it_is_resumed()
    {
        var scene = Open(5);
        do
        {
            scene.World.Step(1);
            scene.Deal.StaysAtScoreboard = scene.Match.mGameData.AllGameData.Count == 2;
        }
        while (scene.Match.mGameData.AllGameData.Count < 3);
        Assert.Null(scene.Match.Totals);

        var again = Open(5);
        again.World.Step(0.1);
        Assert.NotNull(again.Match.Totals);
        Assert.Equal(3, again.Match.mGameData.AllGameData.Count);
        Assert.False(File.Exists(SessionFile));
    }

    [Fact]
    public void A_new_match_can_be_preferred_to_the_saved_one()
    {
        Open(6).World.Step(400);
        var scene = Open(7, scene => scene.Match.Resumes = false);
        scene.World.Step(0.1);
        Assert.Empty(scene.Match.mGameData.AllGameData);
        Assert.Equal(0, scene.Match.gameStarterIndex);
        Assert.Equal(PlayToTheEnd(scene), PlayToTheEnd(Open(7)));
    }

    [Fact]
    public void Neither_a_damaged_file_nor_a_full_disk_stops_a_match()
    {
        File.WriteAllText(SessionFile, "not a match");
        int[] expected = PlayToTheEnd(Open(8));
        Assert.True(File.Exists(SessionFile + ".damaged"));

        Directory.CreateDirectory(SessionFile + ".new");   // nothing can be written beside it now
        Assert.Equal(expected, PlayToTheEnd(Open(8)));
    }

    [Theory]
    [InlineData(CardType.SPADE, 2057)]
    [InlineData(null, 0)]   // another one's card
    public void A_record_with_a_card_that_cannot_be_counts_as_damaged_and_the_one_before_it_goes_on(CardType? suit, int value)
    {
        int[] expected = PlayToTheEnd(Open(8));
        var scene = Open(8);
        while (scene.Deal.previousRoundData.Count < 2) scene.World.Step(1);
        SafeFile.Finish();
        var (card, other) = (scene.Seats.players[0].distributedCards[0], scene.Seats.players[1].distributedCards[0]);
        (card.CardType, card.Value) = suit is { } changed ? (changed, value) : (other.CardType, other.Value);
        scene.Match.SaveGamedatas();
        SafeFile.Finish();
        Assert.Equal(expected, PlayToTheEnd(Open(8)));
        Assert.True(File.Exists(SessionFile + ".damaged"));
    }

    [Fact]
    public void A_trick_can_be_started_afresh_and_a_deal_called_off()
    {
        var scene = Open(9);
        while (scene.Deal.m_Round.handCount != 2) scene.World.Step(0.5);
        scene.Deal.CancelScheduled();
        scene.World.Step(100);
        Assert.Equal(2, scene.Deal.m_Round.handCount);

        foreach (var (seat, cards) in scene.Deal.m_Round.currentRoundData.playedCards) scene.Seats.players[seat].distributedCards.AddRange(cards);
        scene.Deal.m_Round.RestartRound(3);
        Assert.Empty(scene.Deal.m_Round.currentRoundData.playedCards);
        scene.World.Step(6);
        Assert.Equal(3, scene.Deal.m_Round.currentRoundData.playedCards.Keys.First());
        PlayToTheEnd(scene);
    }
}

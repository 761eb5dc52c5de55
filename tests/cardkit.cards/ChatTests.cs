/*
 * Tests the emojis that players send each other, the panel they are chosen from, and the small
 * purse, each on a bare stage made by Sketch.Open. Talker and Seats stand in for real players: a
 * Talker writes down what it is told to show and reports back a second later, which is what lets
 * ChatManager go on. The tests play the world forward between steps, because answers, closing
 * panels and stored values need time to take effect.
 */
namespace Zolo.CardKit.Tests;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>Emojis between the seats, and the small purse.</summary>
public sealed class ChatTests
{
    sealed class Talker : Player, IPlayerChat
    {
        public List<string> Said { get; } = [];
        public override void OnCardsSet() { }
        public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed) { }
        /// <summary>
        /// The prefix keeps an answer apart from the message it answers when the two are counted.
        /// </summary>
        public string GetReaction(string initialMessage) => "re: " + initialMessage;

        public void ShowChatMessageInUI(string messageToShow, Action callback)
        {
            Said.Add(messageToShow);
            // ChatManager waits for this callback. A Talker that never called it would block the
            // chat.
            After(1, callback);
        }
    }

    sealed class Seats : PlayerPool
    {
        public override void InitAllPlayers()
        {
            // Seat 0 is the person and the other three are bots, a difference on which the rules
            // for answering depend.
            for (int seat = 0; seat < 4; seat++) AddPlayer(typeof(Talker), seat == 0 ? PlayerType.CLIENT : PlayerType.AI, null!);
        }
    }

    [Fact]
    public void The_player_is_always_answered_and_a_bot_about_every_second_time_one_at_a_time()
    {
        ChatManager chat = null!;
        Seats seats = null!;
        using var table = Sketch.Open(stage =>
        {
            var node = stage.Add(new Node("Seats"));
            seats = node.Attach(new Seats());
            chat = node.Attach(new ChatManager());
        });
        seats.InitAllPlayers();
        int Said(int seat, string text) => ((Talker)seats.players[seat]).Said.Count(said => said == text);

        for (int i = 0; i < 20; i++)
        {
            Assert.True(chat.TrytoBroadcastMessage(0, "Laugh"));
            // Refused because the first message is still being shown; it is dropped and not kept
            // for later.
            Assert.False(chat.TrytoBroadcastMessage(1, "Angry"));
            // A message and its answer take one second each, so 2.1 is just enough for both to end
            // before the next round.
            table.World.Play(2.1);
        }
        Assert.Equal((20, 0, 0), (Said(0, "Laugh"), Said(0, "re: Laugh"), Said(1, "Angry")));
        // Each of the twenty messages gets exactly one answer, whichever of the three bots it
        // comes from.
        Assert.Equal(20, Enumerable.Range(1, 3).Sum(seat => Said(seat, "re: Laugh")));

        for (int i = 0; i < 60; i++)
        {
            Assert.True(chat.TrytoBroadcastMessage(2, "Wink", seats.players[3]));
            table.World.Play(2.1);
        }
        // About 30 answers of 60 are expected. The wide range keeps chance from failing the test.
        Assert.InRange(Said(3, "re: Wink"), 15, 45);
        // A message meant for seat 3 is answered by nobody else.
        Assert.Equal(0, Said(0, "re: Wink") + Said(1, "re: Wink") + Said(2, "re: Wink"));
    }

    [Theory]
    [InlineData(0.07)]
    [InlineData(0.35)]
    public void A_double_click_on_an_emoji_sends_it_once_and_plays_no_card_beneath(double pause)
    {
        int plays = 0;
        List<string> sent = [];
        EmojiPicker picker = null!;
        using var table = Sketch.Open(stage =>
        {
            // Fills the stage beneath the picker, so a click that the picker lets through is
            // counted as a play.
            stage.Add(new Node("Card") { Tapped = _ => plays++ }).Fill();
            picker = stage.Add(new Node("Emojis")).At(360, 640).Attach(new EmojiPicker { Chosen = sent.Add });
        });
        picker.ShowPanel();
        table.World.Play(0.3);
        // Taken once while the panel is open. Later clicks go to the same place, whether or not
        // the emoji is still there.
        var place = table.World.Find("Wink")!.CanvasCentre;
        for (int i = 0; i < 2; i++)
        {
            table.World.Input.Down(0, place.X, place.Y);
            table.World.Play(0.08);
            table.World.Input.Up(0, place.X, place.Y);
            table.World.Play(pause);
        }
        // The second click must neither send again nor fall through to the card, with the short
        // pause or the long one.
        Assert.Equal((1, 0), (sent.Count, plays));
        table.World.Play(0.5);
        table.World.Input.Down(0, place.X, place.Y);
        table.World.Play(0.08);
        table.World.Input.Up(0, place.X, place.Y);
        table.World.Play(0.1);
        // Half a second later the place is free again, and the same click reaches the card. The
        // picker must not hold clicks back for good.
        Assert.Equal((1, 1), (sent.Count, plays));
    }

    [Fact]
    public void The_purse_never_falls_below_its_floor_and_is_kept()
    {
        CoinSystem purse = null!;
        using var table = Sketch.Open(stage => purse = stage.Add(new Node("Purse")).Attach(new CoinSystem()));
        purse.DeductCoins();
        Assert.Equal(800, purse.TotalCoins);
        purse.AddCoins();
        Assert.Equal(1200, purse.TotalCoins);
        // Five deductions in a row would take 1200 below the floor, so the purse stops at 500.
        for (int game = 0; game < 5; game++) purse.DeductCoins();
        Assert.Equal(500, purse.TotalCoins);
        // A second purse in the same scene has to find the stored total; the short play lets it
        // start first.
        var later = purse.Node.Scene!.Root.Add(new Node("Later")).Attach(new CoinSystem());
        table.World.Play(0.1);
        Assert.Equal(500, later.TotalCoins);
    }
}

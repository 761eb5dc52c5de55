/*
 * Lays out a card table and the panels that go with it, then plays a short deal on it. Build makes
 * the felt, four seats, the card pool and the panels, and wires a row of buttons that open or
 * toggle them. Show then runs as a timed sequence that deals thirteen cards, marks the seats and
 * finally lets the player play a card. Overlapped and Show reach CardBuilder and ProfileLoader
 * through their static instance, so Build has to attach both for those components to work.
 */
namespace Zolo.Showcase;

using System.Numerics;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What card tables share, in one place: felt, seats, a fan of thirteen, a hand of three, the panels.</summary>
public sealed class CardTableScene : Scene
{
    public CardTableScene() => Name = "showcase-cards";

    sealed class Card(CardType suit, int value) : ICard
    {
        public CardType CardType { get; set; } = suit;
        public int Value { get; set; } = value;
    }

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new CardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 130 }).Sized(664, 810).At(360, 562);
        // The index here is the seat number used everywhere below: 0 is at the bottom, 1 on the
        // right, 2 at the top and 3 on the left. Reordering the places moves the badges that Deal
        // gives to seats by number.
        Vector2[] places = [new(220, 900), new(626, 500), new(360, 176), new(94, 500)];
        var slots = places.Select((place, seat) => new UIProfileSlot(stage.Add(new Node("Seat " + seat).Sized(96, 96).At(place)))).ToArray();
        var faces = stage.Attach(new ProfileLoader { ProfileSlots = slots, AvatarPrefab = static _ => new SeatView().At(48, 48) });
        // The gift manager gets the positions of the same slots as the profile loader, in the same
        // order, so a seat has one index in both.
        var gifts = stage.Attach(new GiftManager { avatars = [.. slots.Select(static slot => slot.slotPosition)] });

        var hand = stage.Add(new Node("Hand").Fill()).Attach(new CardPool { pivot = new(360, 1150), target = new(360, 630),
            poolStyle = PoolStyle.ROUNDED, CardSpacing = 70, CardScaling = 1, CardPlayedScaling = 0.8f });
        stage.Host(new Show(hand));

        stage.Add(new RoundButton("gift", gifts.FadeInGiftPanel)).At(62, 56);
        var bid = stage.Add(new Node("Bid panel").Fill()).Attach(new BidPanel());
        var sheet = stage.Add(new Node("Score board").Fill()).Attach(new BasicScoreBoard());
        var end = stage.Add(new Node("End board").Fill()).Attach(new BasicFinalScoreBoard());
        var rules = stage.Add(new Node("Rules").Fill()).Attach(new RulesPanel { Text = string.Join("\n",
            Enumerable.Repeat("<b>Follow suit</b> when you can. The highest card of the suit that was led takes the trick, unless a spade was played.", 9)) });
        var news = stage.Add(new Node("Announcement").Fill()).Attach(new Announcement());
        var start = stage.Add(new Node("Start page").Fill()).Attach(new Announcement { Button = "Play" });
        // The height is one whole card of 157 plus nineteen steps of 38, which makes 879. It must
        // change together with the count, size and step in Overlapped.
        var column = stage.Add(new Node("Twenty cards").Sized(112, 157 + 19 * 38)).At(360, 560).Hidden();
        column.Attach(new Overlapped());
        var row = stage.Add(new Row(12)).Sized(560, 68).At(400, 56);
        row.Add(new RoundButton("plus", () => { bid.Init(1, 8); bid.ShowPanel(); }, name: "Bid"));
        row.Add(new RoundButton("sort", () =>
        {
            // The rows of an earlier press are cleared first, since each press adds four deals
            // again.
            sheet.ClearScoreItems();
            // Four entries are indexed below, so the loader must hold an avatar for each of the
            // four places, or this press throws.
            AvatarUI[] seats = [.. faces.allAvatarUIs];
            sheet.SetPlayerAvatars(seats[0].AvatarImage, seats[1].AvatarImage!, seats[2].AvatarImage!, seats[3].AvatarImage!);
            sheet.SetPlayerNames(null, seats[1].AvatarName!, seats[2].AvatarName!, seats[3].AvatarName!);
            for (int deal = 0; deal < 4; deal++) sheet.SetScoreinUI("4.1", "-3", "2", "5.2");
            // These totals are typed in, not summed: four deals of 4.1, -3, 2 and 5.2 give 16.4,
            // -12, 8 and 20.8. Change a deal and its total together.
            sheet.SetTotalScores("16.4", "-12", "8", "20.8");
            sheet.ScoreBtnCallback(sheet.HidePanel);
        }, name: "Sheet"));
        row.Add(new RoundButton("trophy", () =>
        {
            end.SetNames([.. new[] { 0, 2, 3, 1 }.Select(faces.GetNameByIndex)]);
            end.SetScores(16.4f, -12, 8, 20.8f);
            end.SetTitle(1);
        }, name: "End"));
        row.Add(new RoundButton("question", rules.ShowPanel, name: "Rules"));
        row.Add(new RoundButton("bell",
            () => news.Show(Pictures.Get("cards/heart-14"), "Hearts are broken", "From now on a trick may begin with a heart."), name: "Announcement"));
        row.Add(new RoundButton("play", () => start.Show(Pictures.Get("cards/joker-red"),
            "Three hands of three", "Lay your nine cards so that the best hand comes first."), name: "Start"));
        // The lambda reads the column's state at each press, so one button both shows and hides
        // it.
        row.Add(new RoundButton("cards", () => column.Active = !column.Active, name: "Column"));
    }

    /// <summary>Cards that overlap and can still be told apart.</summary>
    sealed class Overlapped : Component
    {
        protected override void Start()
        {
            for (int i = 0; i < 20; i++)
            {
                // Suit and value run on separate cycles of 4 and 13, so the twenty cards all
                // differ. Card 0 is suit 0 with value 14, card 12 is suit 0 with value 2, and card
                // 13 starts again at 14 but in suit 1.
                var card = CardBuilder.instance!.BuildCard(new Card((CardType)(i % 4), 14 - i % 13), Node);
                // Centres go down in steps of 38, from 78 for the first card to 800 for the last,
                // so each later card leaves a strip of the one before it in view.
                card.Sized(112, 157).At(56, 78 + i * 38);
                card.Rises = false;
                card.SetCardStyle(CardStyle.COLUMN);
            }
        }
    }

    sealed class Show(CardPool hand) : Component
    {
        protected override void Start() => Run(Deal());

        /// <summary>
        /// Each yield hands control back to the engine until the wait is over. Thirteen cards at
        /// 0.06 seconds take about 0.78 seconds to deal, and the steps after the loop count on the
        /// whole hand being in the pool.
        /// </summary>
        IEnumerator<Wait> Deal()
        {
            var cards = new List<ICard>();
            // Integer division groups the suits: cards 0 to 3 get suit 0, 4 to 7 suit 1, 8 to 11
            // suit 2, and card 12 suit 3. Values climb from 2 to 14 across the whole hand.
            for (int i = 0; i < 13; i++) cards.Add(new Card((CardType)(i / 4 % 4), 2 + i));
            foreach (var card in cards)
            {
                hand.AddCardInPool(card);
                yield return Wait.Seconds(0.06);
            }
            // Revealing comes before the loop below, which indexes RevealedCards from 0 to 12 and
            // would throw if fewer cards were there.
            hand.RevealAllCardsFromQueue();
            hand.FlipAllCards();
            hand.UpdateRevealedCardPosition(true);
            yield return Wait.Seconds(0.5);
            // Positions 4 to 7 stay enabled. In dealing order that is the whole of suit 1, as in a
            // trick where a suit must be followed.
            for (int i = 0; i < 13; i++) hand.RevealedCards[i].SetDisabled(i is < 4 or > 7);
            ProfileLoader.instance!.UpdateScore(1, 12450);
            // The cast holds because the AvatarPrefab given to the loader in Build makes a
            // SeatView. Another kind of node there would make it throw.
            AvatarLoader[] seats = [.. ProfileLoader.instance.allAvatarUIs.Select(static seat => ((SeatView)seat.Node).Loader)];
            seats[0].StartLoad(null);
            seats[1].ShowTopScorerIndication(true, false);
            seats[3].ShowTopScorerIndication(true, true);
            seats[2].ShowDealer(true);
            seats[2].ShowGlow(true);
            seats[3].SetIndicator(true);
            // Input is asked for last, once the hand is laid out and the disabled cards are
            // marked. The callback passes what the player chose straight back to the same pool.
            hand.GetPlayedCardsFromPlayerInput(played => hand.PlayCards(played, null), dragToPlay: true);
        }
    }
}

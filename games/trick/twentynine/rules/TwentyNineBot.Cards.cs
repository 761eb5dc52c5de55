namespace TwentyNine;

using FENNIK_KIT;

/// <summary>How a computer's seat plays its cards. It knows the trump even while that is hidden.</summary>
public sealed partial class TwentyNineBot
{
    /// <summary>How each suit's cards follow each other, strongest first.</summary>
    static readonly int[] cardSequenceInVal = [11, 9, 14, 10, 13, 12, 8, 7];

    /// <summary>A suit so long that others will trump it; NONE when there is none.</summary>
    public CardType notSafeCardType { get; set; } = CardType.NONE;

    /// <summary>Looks at the whole hand before the first trick.</summary>
    public void PrepareToPlay(TwentyNineDeal deal)
    {
        var longest = deal.Hands[seat].BySuit().MaxBy(static suit => suit.Count)!;
        notSafeCardType = longest.Count > 4 && !(deal.highestBidder == seat && longest[0].CardType == deal.Trump) ? longest[0].CardType : CardType.NONE;
    }

    /// <summary>The card, and whether the trump is to be shown before it is played. No card: the one that lies aside is the last.</summary>
    /// <param name="tricks">the finished ones</param>
    public (ICard? Card, bool AsksForTrump) Choose(TwentyNineDeal deal, IReadOnlyList<RoundData> tricks, RoundData trick)
    {
        if (deal.SitsOut(seat)) return (TwentyNineCard.Placeholder, false);
        var turn =
            new Turn(this, deal, [.. tricks.SelectMany(static trick => trick.playedCards).Select(static played => (played.Key, played.Value[0]))], trick);
        var card = TwentyNineUtility.SuitLed(trick) == CardType.NONE ? turn.Lead() : turn.Follow();
        return (card, turn.AsksForTrump);
    }

    /// <summary>One choice, with everything that it looks at.</summary>
    sealed class Turn
    {
        readonly TwentyNineBot bot;
        readonly TwentyNineDeal deal;
        readonly (int Seat, ICard Card)[] gone;
        readonly List<ICard> hand;
        readonly CardType trump, led;
        readonly int onTable;
        readonly ICard? partnersCard;
        readonly (int Seat, ICard Card, bool IsTrumped) best;

        public Turn(TwentyNineBot bot, TwentyNineDeal deal, (int, ICard)[] gone, RoundData trick)
        {
            (this.bot, this.deal, this.gone, hand, trump) = (bot, deal, gone, deal.Hands[bot.Seat], deal.Trump);
            if (deal.hasTrumpShown && bot.notSafeCardType == trump) bot.notSafeCardType = CardType.NONE;
            led = TwentyNineUtility.SuitLed(trick);
            if (led == CardType.NONE) return;
            onTable = trick.playedCards.Count;
            partnersCard = trick.playedCards.GetValueOrDefault((bot.Seat + 2) % 4)?[0];
            best = TwentyNineUtility.Leading(trick, trump);
        }

        public bool AsksForTrump { get; private set; }

        bool IsBidder => deal.highestBidder == bot.Seat;
        bool IsPartnerWinning => TwentyNineDeal.AreTeam(best.Seat, bot.Seat);
        bool HasPartnerPlayedJack => onTable == 2 && partnersCard?.Points() == 3;

        // ---- to lead

        public ICard? Lead()
        {
            if (hand.Count == 0) return null;
            var strongest = TwentyNineUtility.GetMaxCard(hand);
            var suit = strongest.CardType;
            bool othersHaveTrump = OpponentHasTrumpAssumption();
            if (IsBidder && othersHaveTrump && trump != CardType.NONE)
                suit = hand.Count(card => card.CardType == trump) > 1 ? trump : TwentyNineUtility.GetMaxCard(hand, trump).CardType;
            else if (!TwentyNineDeal.AreTeam(deal.highestBidder, bot.Seat) && deal.hasTrumpShown && suit == trump && strongest.Value == 11)
                suit = TwentyNineUtility.GetMaxCard(hand, trump).CardType;
            if (!othersHaveTrump) bot.notSafeCardType = CardType.NONE;

            var top = hand.StrongestOf(suit)[0];
            bool isJackToLead = top.Value == 11 && (IsBidder || suit != trump);
            return suit != bot.notSafeCardType && (isJackToLead || IsMaster(top)) ? top : PlayAnyLowestCard();
        }

        /// <summary>Whether all stronger cards of its suit went in earlier tricks.</summary>
        bool IsMaster(ICard card) =>
            gone.Count(played => played.Card.CardType == card.CardType
                && played.Card.Strength() > card.Strength()) == Array.IndexOf(cardSequenceInVal, card.Value);

        bool OpponentHasTrumpAssumption()
        {
            var played = gone.Where(played => played.Card.CardType == trump).ToArray();
            int unseen = 8 - played.Length - hand.Count(card => card.CardType == trump);
            return unseen > 0 && !(unseen <= 2 && played.Length > 0 && TwentyNineDeal.AreTeam(played[^1].Seat, bot.Seat));
        }

        // ---- to follow

        public ICard? Follow()
        {
            var suit = hand.StrongestOf(led);
            if (suit.Count == 0) return PlayWithoutSuit();
            bool isTrumpLed = led == trump && deal.hasTrumpShown;
            var beating = isTrumpLed ? suit.FindLast(Beats) : best.IsTrumped ? suit[^1] : Beats(suit[0]) ? suit[0] : null;
            if (beating is not null)
            {
                if (onTable == 3 || (deal.gameChallenges.playSingleHand && !IsBidder)) return beating;
                if (IsMaster(suit[0]) && !best.IsTrumped) return suit[0];
            }
            return IsPartnerWinning && (onTable == 3 || HasPartnerPlayedJack) && led != trump ? suit[0] : suit[^1];
        }

        bool Beats(ICard card) => card.Strength() > best.Card.Strength();

        ICard? PlayWithoutSuit()
        {
            bool isSafe = onTable == 3 || HasPartnerPlayedJack || (partnersCard is { CardType: not CardType.NONE } card && card.CardType == trump);
            if (isSafe && IsPartnerWinning && PlayLogicalHighCardWRToTrump() is { } gift) return gift;
            if (trump != CardType.NONE) return PlayTrumpCard();
            var lowest = PlayAnyLowestCard();
            CheckTrumpRevealNeed(lowest);
            return lowest;
        }

        ICard? PlayTrumpCard()
        {
            if (deal.AskedBy != bot.Seat && IsPartnerWinning && (onTable == 3 || (onTable == 2 && !OpponentHasTrumpAssumption())))
            {
                // The last card may be the one that lies aside: then the trump must be shown.
                if (hand.Count == 0) AsksForTrump = true;
                return (onTable == 2 ? PlayLogicalHighCardWRToTrump() : null) ?? PlayAnyLowestCard();
            }
            List<ICard> trumps = (deal.HoldsSeventhCard(bot.Seat) ? hand.Append(deal.seventhCard!) : hand).StrongestOf(trump);
            var chosen = (best.IsTrumped ? trumps.FindLast(Beats) : trumps.LastOrDefault()) ?? PlayAnyLowestCard();
            CheckTrumpRevealNeed(chosen);
            return chosen;
        }

        /// <summary>Points for the partner who takes the trick.</summary>
        ICard? PlayLogicalHighCardWRToTrump() =>
            hand.FindLast(card => (card.CardType == bot.notSafeCardType && card.Points() >= 2) || (card.CardType != trump && card.Points() is 1 or 2));

        /// <summary>The weakest card that is no trump. Before points are thrown away, a trump goes.</summary>
        ICard? PlayAnyLowestCard()
        {
            if (hand.Count == 0) return deal.HoldsSeventhCard(bot.Seat) ? deal.seventhCard : null;
            var others = hand.Where(card => card.CardType != trump).MinBy(TwentyNineUtility.Strength);
            return others is null ? hand[^1] : others.Points() > 0 ? hand.MinBy(TwentyNineUtility.Strength) : others;
        }

        /// <summary>The bidder shows the trump only by playing one; everybody else wants to see it.</summary>
        void CheckTrumpRevealNeed(ICard? played)
        {
            if (!deal.hasTrumpShown && !deal.gameChallenges.playSingleHand) AsksForTrump = !IsBidder || (trump != CardType.NONE && played?.CardType == trump);
        }
    }

    int Seat => seat;
}

namespace TwentyNine;

using FENNIK_KIT;

/// <summary>What the deal waits for: an answer of <see cref="TwentyNineDeal.Seat"/>, or new cards.</summary>
public enum DealStep { Auction, Trump, Double, Redouble, Set, SingleHand, Play, Dismissed }

/// <summary>
/// One deal from the first four cards to its score. It always waits for one <see cref="Step"/> of one <see cref="Seat"/>; each
/// answer decides at once what follows, and the table shows it afterwards. The tricks themselves are kept by the table.
/// </summary>
public sealed class TwentyNineDeal
{
    public const int MAX_ROUND_NUM = 8, DISTRIBUTION_PER_PLAYER = 4, Nobody = -1, MatchPoints = 6;

    readonly List<ICard> pack = [];
    readonly int human;
    bool noTrumpInATeam;

    /// <param name="human">the seat that decides for itself; nobody at a watched table</param>
    /// <param name="gamePoints">of both teams in the match so far</param>
    public TwentyNineDeal(int starter, int human, (int TopDown, int LeftRight) gamePoints)
    {
        this.human = human;
        dealerIndex = (starter + 3) % 4;
        Auction = new(starter);
        Seat = starter;
        (allTeamData.TopDownTeamData.gamePoint, allTeamData.LeftRightTeamData.gamePoint) = gamePoints;
    }

    public DealStep Step { get; private set; }
    public int Seat { get; private set; }

    /// <summary>Why the cards were thrown away; nothing to say when nobody has bid.</summary>
    public string Dismissal { get; private set; } = "";

    public TwentyNineCallSystem Auction { get; }

    /// <summary>The cards in hand. The trump card that lies aside is not among them.</summary>
    public List<ICard>[] Hands { get; } = [[], [], [], []];

    public int dealerIndex { get; private set; }
    public TNCardType trumpCardType { get; private set; } = TNCardType.NONE;
    public bool hasTrumpShown { get; private set; }
    public int highestBidder { get; private set; } = Nobody;
    public int highestBid { get; private set; }
    public int marriageHolderIndex { get; private set; } = Nobody;

    /// <summary>Who has had the trump shown and not played since: that must be a trump now.</summary>
    public int AskedBy { get; private set; } = Nobody;

    public BothTeamData allTeamData { get; private set; } = new();
    public Challenges gameChallenges { get; private set; } = new();

    /// <summary>The bidder's trump card as long as it lies aside, face down.</summary>
    public ICard? seventhCard { get; private set; }

    /// <summary>The bid before a marriage moved it, if it could.</summary>
    public int lastHB { get; private set; }

    // What an undo goes back to.
    ICard? seventhCardOfDeal;
    List<bool> trumpCardSeenState = [];

    /// <summary>The one undo of this deal has been made.</summary>
    public bool IsUndo { get; private set; }

    public CardType Trump => (CardType)trumpCardType;
    public int Starter => (dealerIndex + 1) % 4;
    /// <summary>Finished tricks.</summary>
    public int roundCount => trumpCardSeenState.Count;
    public int FirstLeader => gameChallenges.playSingleHand ? gameChallenges.singleHandPlayerIndex : Starter;

    public static bool AreTeam(int one, int other) => (one + other) % 2 == 0;
    public bool HoldsSeventhCard(int seat) => seventhCard is not null && seat == gameChallenges.seventhCardPlayerIndex;
    public bool SitsOut(int seat) => gameChallenges.playSingleHand && seat == (gameChallenges.singleHandPlayerIndex + 2) % 4;

    void Ask(DealStep step, int seat) => (Step, Seat) = (step, seat);

    public void Dismiss(string why) => (Step, Dismissal) = (DealStep.Dismissed, why);

    // ---- the cards

    /// <summary>Four cards for each seat. The player's carry points, and nobody has all the jacks.</summary>
    public void DistributeCards(List<ICard> cards)
    {
        TwentyNineUtility.CutDeckInHalf(cards);
        foreach (TwentyNineCard card in cards) card.playedAsTrump = false;
        pack.AddRange(cards);
        var packets = Enumerable.Range(0, 4).Select(Packet).ToList();
        if (packets.FindIndex(static packet => packet.GetTotalPoints() > 0) is var first and > 0)
        {
            var scoring = packets[first];
            packets.RemoveAt(first);
            packets.Insert(0, scoring);
        }
        ExchangeJackIfNeeded(packets);
        for (int seat = 0; seat < 4; seat++) Hands[seat].AddRange(packets[seat]);
        foreach (var hand in Hands) hand.ArrangeCards();
    }

    List<ICard> Packet(int number) => pack.GetRange(number * DISTRIBUTION_PER_PLAYER, DISTRIBUTION_PER_PLAYER);

    public static void ExchangeJackIfNeeded(List<List<ICard>> packets)
    {
        for (int seat = 0; seat < packets.Count; seat++)
        {
            List<ICard> rich = packets[seat], next = packets[(seat + 1) % packets.Count];
            if (!rich.TrueForAll(static card => card.Value == 11)) continue;
            next.Add(rich[0]);
            rich.RemoveAt(0);
            int other = next.FindIndex(static card => card.Value != 11);
            rich.Add(next[other]);
            next.RemoveAt(other);
        }
    }

    void DistributeMoreCards()
    {
        for (int seat = 0; seat < 4; seat++) Hands[seat].AddRange(Packet(4 + seat));
    }

    // ---- before the first trick

    /// <summary>A seat's bid; 0 passes.</summary>
    public void Bid(int bid)
    {
        Auction.OnCallComplete(bid);
        if (!Auction.IsOver) Seat = Auction.currentCallingPlayerIndex;
        else if (Auction.largestCallData.playerIndex == Nobody) Dismiss("");
        else
        {
            (highestBidder, highestBid) = Auction.largestCallData;
            Ask(DealStep.Trump, highestBidder);
        }
    }

    public void SetTrumpAndStopBidding(TNCardType choice)
    {
        trumpCardType = choice;
        if (choice == TNCardType.SEVENTH)
        {
            gameChallenges.seventhCardPlayerIndex = highestBidder;
            DistributeMoreCards();
            seventhCard = seventhCardOfDeal = Hands[highestBidder][^2];
            trumpCardType = (TNCardType)seventhCard.CardType;
        }
        Ask(DealStep.Double, Before);
    }

    int Before => (highestBidder + 3) % 4;
    int Behind => (highestBidder + 1) % 4;

    /// <summary>Whether the seat doubles, redoubles, calls a full set or plays alone.</summary>
    public void Answer(bool yes)
    {
        switch (Step)
        {
            case DealStep.Double when yes:
                gameChallenges.calldouble = true;
                Ask(DealStep.Redouble, highestBidder);
                break;
            // A player who declines speaks for the partner, too.
            case DealStep.Double when Seat == Before && Seat != human:
                Ask(DealStep.Double, Behind);
                break;
            case DealStep.Redouble when yes:
                gameChallenges.callredouble = true;
                Ask(DealStep.Set, Before);
                break;
            case DealStep.Set when !yes && Seat == Before && Behind == human:
                Ask(DealStep.Set, Behind);
                break;
            case DealStep.SingleHand:
                if (yes) SetSingleHandPlay(Seat);
                else if (LacksPointOfTrump) Dismiss("Highest Bidder has no Point of " + Trump);
                else AISingleHand();
                break;
            default:
                gameChallenges.callset = yes && Step == DealStep.Set;
                OnAllFinished();
                break;
        }
    }

    /// <summary>The challenges are over: everybody gets the second packet, if it is not there yet.</summary>
    void OnAllFinished()
    {
        if (seventhCard is null) DistributeMoreCards();
        else Hands[highestBidder].Remove(seventhCard);
        foreach (var hand in Hands) hand.ArrangeCards();
        Ask(DealStep.SingleHand, Math.Max(0, human));
        if (human == Nobody) Answer(false);
    }

    /// <summary>A trump that was left to chance needs a second point card of its suit.</summary>
    public bool LacksPointOfTrump => seventhCard is { } trump && !Hands[highestBidder].HasTrumpWithPoint(trump.CardType);

    /// <summary>The player's partner never plays alone.</summary>
    void AISingleHand()
    {
        if (new[] { 1, 3 }.Where(seat => TwentyNineUtility.IsPlayingSingleHand(Hands[seat])).ToArray() is [var alone, ..]) SetSingleHandPlay(alone);
        else AllPlayerCard_OK_Check();
    }

    void SetSingleHandPlay(int seat)
    {
        AddSeventhCardBackAgain();
        gameChallenges.playSingleHand = true;
        (gameChallenges.singleHandPlayerIndex, gameChallenges.seventhCardPlayerIndex) = (seat, Nobody);
        seventhCardOfDeal = null;
        (highestBidder, highestBid, trumpCardType) = (seat, TwentyNineCallSystem.HighestBid, TNCardType.NONE);
        Auction.Calls[seat] = highestBid;
        AllPlayerCard_OK_Check();
    }

    void AllPlayerCard_OK_Check()
    {
        Ask(DealStep.Play, FirstLeader);
        var whole = Hands.Select((hand, seat) => HoldsSeventhCard(seat) ? [.. hand, seventhCard!] : hand).ToArray();
        if (Array.FindIndex(whole, static hand => hand.Count(static card => card.Value == 11) == 4) is var rich and >= 0)
            Dismiss(((string[])["You", "Opponent (Right)", "Your TeamMate", "Opponent (Left)"])[rich] + " got 4 Jacks. Not allowed.");
        else if (Array.FindIndex(whole, static hand => !hand.HasMoreThanOneCardType()) is var single and >= 0) DismissFor(single, "got only One Card Type !");
        else if (Array.FindIndex(whole, static hand => hand.GetTotalPoints() == 0) is var poor and >= 0) DismissFor(poor, "got no Point Card !");
        noTrumpInATeam = trumpCardType != TNCardType.NONE && !OpponentHasTrump(highestBidder);

        void DismissFor(int seat, string why) => Dismiss(((string[])["You ", "Opponent(RIGHT) ", "Your Partner ", "Opponent(LEFT) "])[seat] + why);
    }

    public bool OpponentHasTrump(int seat) => Hands[(seat + 3) % 4].Concat(Hands[(seat + 1) % 4]).Any(card => card.CardType == Trump);

    // ---- the tricks

    /// <summary>Which cards a seat may play. Who has asked for the trump must play one.</summary>
    public List<ICard> LegalCards(int seat, RoundData trick)
    {
        var hand = Hands[seat];
        var led = TwentyNineUtility.SuitLed(trick);
        var wanted = hand.FindAll(card => card.CardType == led);
        if (wanted.Count == 0 && AskedBy == seat) wanted = hand.FindAll(card => card.CardType == Trump);
        return wanted.Count > 0 ? wanted : [.. hand];
    }

    /// <summary>Whoever cannot follow suit may ask to see the trump.</summary>
    public bool MayAskForTrump(int seat, RoundData trick) =>
        !hasTrumpShown && TwentyNineUtility.SuitLed(trick) is var led and not CardType.NONE && !Hands[seat].Exists(card => card.CardType == led);

    /// <summary>The card leaves the hand; on another suit an open trump counts as one.</summary>
    public void Play(int seat, ICard card, RoundData trick)
    {
        AskedBy = Nobody;
        Hands[seat].Remove(card);
        if (hasTrumpShown && card.CardType == Trump && TwentyNineUtility.SuitLed(trick) is var led and not CardType.NONE && led != Trump)
            ((TwentyNineCard)card).playedAsTrump = true;
    }

    /// <summary>
    /// The trump is shown. King and queen of it in one hand are a marriage, which moves the bid by four; without any trump
    /// against the bidder the deal is off.
    /// </summary>
    public void RevealTrump(int asking)
    {
        (hasTrumpShown, AskedBy) = (true, asking);
        AddSeventhCardBackAgain();
        if (noTrumpInATeam)
        {
            Dismiss("Opponents do not have any Trump card");
            return;
        }
        marriageHolderIndex = trumpCardType == TNCardType.NONE ? Nobody : Array.FindIndex(Hands, hand => hand.HasMarriagePairInTrump(Trump));
        lastHB = highestBid;
        if (marriageHolderIndex == Nobody) return;
        highestBid = AreTeam(marriageHolderIndex, highestBidder)
            ? Math.Max(highestBid - 4, TwentyNineCallSystem.MinimumCallAllowed)
            : Math.Min(highestBid + 4, TwentyNineCallSystem.HighestBid);
    }

    void AddSeventhCardBackAgain()
    {
        if (seventhCard is null) return;
        var hand = Hands[gameChallenges.seventhCardPlayerIndex];
        hand.Add(seventhCard);
        hand.ArrangeCards();
        seventhCard = null;
    }

    /// <summary>Books a full trick and names its winner.</summary>
    public int CompleteTrick(RoundData trick)
    {
        int winner = trick.winnerPlayerIndex = TwentyNineUtility.GetMaxCardHolderIndexWRtoTrump(trick, Trump);
        allTeamData.Of(winner).score += trick.GetTotalPoints();
        trumpCardSeenState.Add(hasTrumpShown);
        if (gameChallenges.playSingleHand)
        {
            IsSingleHandLost = winner != highestBidder;
            if (!IsSingleHandLost && roundCount == MAX_ROUND_NUM) allTeamData.Of(winner).score = highestBid;
        }
        return winner;
    }

    /// <summary>Whoever plays alone must take every trick; the first that is lost ends the deal.</summary>
    public bool IsSingleHandLost { get; private set; }

    /// <summary>A deal in which the trump stayed hidden to the end does not count.</summary>
    public bool IsValid => hasTrumpShown || gameChallenges.playSingleHand;

    int PointsAgainst => allTeamData.Against(highestBidder).score;

    /// <summary>Nothing that is still to come changes the score.</summary>
    public bool IsDecided => hasTrumpShown && roundCount < MAX_ROUND_NUM - 1 && (PointsAgainst + highestBid > 28 || (PointsAgainst > 0 && IsBidMade));

    public bool IsBidMade => !IsSingleHandLost && allTeamData.Of(highestBidder).score >= highestBid;

    /// <summary>Moves the bidders' game points, and nobody else's. True when the player's team is better off.</summary>
    public bool CalculateScore()
    {
        var team = allTeamData.Of(highestBidder);
        var called = gameChallenges;
        int worth = called.playSingleHand ? 3 : called.callset ? 6 : called.callredouble ? 4 : called.calldouble ? 2 : 1;
        if (IsBidMade && !called.playSingleHand && team.score >= 28) worth++;
        team.gamePoint += IsBidMade ? worth : -worth;
        return IsBidMade == AreTeam(highestBidder, 0);
    }

    public (int TopDown, int LeftRight) GamePoints => (allTeamData.TopDownTeamData.gamePoint, allTeamData.LeftRightTeamData.gamePoint);

    /// <summary>A match goes on until a team has six points, or has lost six.</summary>
    public static bool IsMatchOpen((int TopDown, int LeftRight) points) => Math.Abs(points.TopDown) < MatchPoints && Math.Abs(points.LeftRight) < MatchPoints;

    // ---- an undo

    public bool MayUndo => !IsUndo && roundCount > 0;

    /// <summary>
    /// Back to the start of the last full trick: what was played since then returns to the hands, and a trump that was shown
    /// since then is hidden again.
    /// </summary>
    /// <param name="tricks">the deal's finished ones; the last goes</param>
    public void Undo(List<RoundData> tricks, RoundData openTrick)
    {
        var last = tricks[^1];
        tricks.RemoveAt(tricks.Count - 1);
        trumpCardSeenState.RemoveAt(roundCount - 1);
        allTeamData.Of(last.winnerPlayerIndex).score -= last.GetTotalPoints();
        foreach (var (seat, played) in last.playedCards.Concat(openTrick.playedCards))
            foreach (var card in played.Cast<TwentyNineCard>().Where(static card => card.CardType != CardType.NONE))
            {
                card.playedAsTrump = false;
                Hands[seat].Add(card);
            }
        if (hasTrumpShown && !trumpCardSeenState.LastOrDefault()) HideTrump();
        foreach (var hand in Hands) hand.ArrangeCards();
        Seat = tricks.Count > 0 ? tricks[^1].winnerPlayerIndex : FirstLeader;
        (IsUndo, AskedBy) = (true, Nobody);
    }

    void HideTrump()
    {
        (hasTrumpShown, highestBid, marriageHolderIndex) = (false, lastHB, Nobody);
        seventhCard = seventhCardOfDeal;
        if (seventhCard is not null) Hands[highestBidder].Remove(seventhCard);
    }

    // ---- the saved match

    public void Save(TwentyNineGameData record)
    {
        (record.trumpCardType, record.hasTrumpRevealed, record.topBidderIndex, record.heighestBid) = (trumpCardType, hasTrumpShown, highestBidder, highestBid);
        (record.teamData, record.gameChallanges, record.MarriageHolderIndex, record.lastDealerIndex) =
            (allTeamData, gameChallenges, marriageHolderIndex, dealerIndex);
        record.trumpAskedBy = AskedBy;
        (record.IsUndo, record.lastHB, record.trumpCardSeenState, record.seventhCardOfDeal) =
            (IsUndo, lastHB, trumpCardSeenState, (TwentyNineCard?)seventhCardOfDeal);
        for (int seat = 0; seat < 4; seat++) record.seventhCardOfPlayers[seat] = HoldsSeventhCard(seat) ? (TwentyNineCard)seventhCard! : null;
    }

    /// <summary>Goes on with a deal in its tricks.</summary>
    /// <param name="hands">the cards that the seats still hold</param>
    public void Resume(TwentyNineGameData record, IReadOnlyList<List<ICard>> hands)
    {
        (trumpCardType, hasTrumpShown, highestBidder, highestBid) = (record.trumpCardType, record.hasTrumpRevealed, record.topBidderIndex, record.heighestBid);
        (allTeamData, gameChallenges, marriageHolderIndex, dealerIndex) =
            (record.teamData, record.gameChallanges, record.MarriageHolderIndex, record.lastDealerIndex);
        // Older records don't know the bid before a marriage: then the bid stays as it is.
        (IsUndo, lastHB, trumpCardSeenState, seventhCardOfDeal) =
            (record.IsUndo, record.lastHB > 0 ? record.lastHB : highestBid, record.trumpCardSeenState, record.seventhCardOfDeal);
        AskedBy = record.trumpAskedBy;
        seventhCard = record.seventhCardOfPlayers.Values.FirstOrDefault(static card => card is not null);
        seventhCardOfDeal ??= seventhCard;   // older records don't know it
        for (int seat = 0; seat < 4; seat++) Hands[seat] = hands[seat];
        while (roundCount < record.PreviousRoundData.Count) trumpCardSeenState.Add(hasTrumpShown);
        var against = record.PreviousRoundData.Append(record.CurrentRoundData).SelectMany(static trick => trick.playedCards)
            .Where(played => !AreTeam(played.Key, highestBidder)).SelectMany(static played => played.Value);
        noTrumpInATeam = trumpCardType != TNCardType.NONE && !against.Concat(Hands[Before]).Concat(Hands[Behind]).Any(card => card.CardType == Trump);
        Ask(DealStep.Play, FirstLeader);
    }
}

namespace TwentyNine;

using System.Globalization;
using System.Numerics;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.TrickGames;

/// <summary>What the table shows beside the cards: the auction, the trump, both teams, calls and announcements. It knows no rules; the deal asks.</summary>
public sealed class TwentyNineUIManager : TrickUIManager
{
    // ---- parts of the scene

    public required BidPlate[] BidPlates { get; init; }
    public required DuelSign Duel { get; init; }
    public required TwentyNineTeamScoreView TopDownTeamScoreView { get; init; }
    public required TwentyNineTeamScoreView LeftRightTeamScoreView { get; init; }
    public required TrumpPlace Trumpcard { get; init; }
    public required BidSign BidSign { get; init; }
    public required TwentyNineNewBidPanel NewBidPanel { get; init; }
    public required TwentyNineNewCommonPanel NewCommonPanel { get; init; }
    public required TrumpChoice TrumpPanel { get; init; }
    public required LastHandPanel LastHandPanel { get; init; }
    public required Caption Caption { get; init; }
    public Announcement Announcement { get; set; } = null!;
    /// <summary>Holds the buttons below the hand.</summary>
    public Node Controls { get; } = new Node("Controls").Fill();
    public Button LastHandButton { get; set; } = null!;
    public Button UndoButton { get; set; } = null!;
    public Button SkipButton { get; set; } = null!;
    public Button EmojiButton { get; set; } = null!;

    /// <summary>One for each seat: the bid at the ring of its bidder, the rings of a marriage.</summary>
    public required Node[] MarriageIcons { get; init; }

    /// <summary>The player's own; a watched table has none.</summary>
    public TurnSeat? TurnSeat { get; set; }

    /// <summary>The light round the player's face while a bid or an answer is waited for; in the tricks the turn indicator has its own.</summary>
    public Node? OwnGlow { get; set; }

    RoundData? lastTrick;

    public override bool Bids => false;
    protected override string TextOfDeal(int deal) =>
        deal == 0 ? "High: J, 9, A, 10" : $"{TwentyNineDeal.MatchPoints} wins, -{TwentyNineDeal.MatchPoints} loses";
    public override void ShowAllBidInUI() { }

    bool IsPlayer(int seat) => seat == 0 && !IsWatched;
    string NameOf(int seat) => IsPlayer(seat) ? "You" : View(seat).AvatarName!.Text;

    /// <summary>"You pass", but "Zane passes".</summary>
    string Does(int seat, string verb) => $"{NameOf(seat)} {verb}{(IsPlayer(seat) ? "" : "s")}";

    string TeamOf(int seat) => IsWatched ? $"{NameOf(seat % 2)} and {NameOf(seat % 2 + 2)}" : seat % 2 == 0 ? "Your team" : "Opponents";

    public override void NameBoards()
    {
        base.NameBoards();
        TopDownTeamScoreView.Team = TeamOf(0);
        LeftRightTeamScoreView.Team = TeamOf(1);
    }

    // ---- the table between two deals

    public void ClearTable(TwentyNineDeal deal)
    {
        ClearAuction();
        foreach (var holder in AvatarPos) holder.GetBelow<AvatarUI>()?.HideScorePanel();
        Trumpcard.Clear();
        BidSign.Hide();
        SetLastHandData(null);
        foreach (var icon in MarriageIcons) icon.Active = false;
        for (int seat = 0; seat < AvatarPos.Length; seat++)
        {
            Loader(seat)?.ShowDealer(seat == deal.dealerIndex);
            Loader(seat)?.ShowGlow(false);
            Loader(seat)?.SetIndicator(false);
        }
        SetTeamScoresInUI(deal);
        ShowGamePoints(deal.GamePoints);
    }

    void SetTeamScoresInUI(TwentyNineDeal deal)
    {
        TopDownTeamScoreView.ShowDeal(deal.allTeamData.TopDownTeamData.score);
        LeftRightTeamScoreView.ShowDeal(deal.allTeamData.LeftRightTeamData.score);
        SetGamePlayState(deal);
    }

    /// <summary>What the round is worth, beside the team that bid for it.</summary>
    void SetGamePlayState(TwentyNineDeal deal)
    {
        var called = deal.gameChallenges;
        string? state = called.playSingleHand
            ? "Single Hand"
            : called.callset ? "Full-Set Round" : called.callredouble ? "Re-Double Round" : called.calldouble ? "Double Round" : null;
        bool isOwn = deal.highestBidder % 2 == 0;
        TopDownTeamScoreView.SetState(isOwn ? state : null);
        LeftRightTeamScoreView.SetState(isOwn ? null : state);
    }

    public void ShowGamePoints((int TopDown, int LeftRight) points)
    {
        TopDownTeamScoreView.SetTeamPointInUI(points.TopDown, isLoud: false);
        LeftRightTeamScoreView.SetTeamPointInUI(points.LeftRight, isLoud: false);
    }

    // ---- the auction

    /// <param name="speaker">the seat that has just answered</param>
    public void ShowAuction(TwentyNineCallSystem auction, int speaker = -1)
    {
        int holder = auction.largestCallData.playerIndex, next = auction.IsOver ? -1 : auction.currentCallingPlayerIndex;
        for (int seat = 0; seat < BidPlates.Length; seat++)
        {
            BidPlates[seat].Active = true;
            BidPlates[seat].Show(auction.Calls[seat], isHighest: seat == holder, seat != next ? "--" : IsPlayer(seat) ? "---" : "...");
            Dim(seat, auction.Calls[seat] == TwentyNineCallSystem.Passed);
        }
        if (speaker >= 0 && auction.Calls[speaker] > 0) BidPlates[speaker].Pulse();
        Duel.Active = holder >= 0 && next >= 0 && next != holder;
        if (Duel.Active) duel = (BidPlates[holder], BidPlates[next]);
        PlaceSigns();
    }

    (Node One, Node Other)? duel;

    /// <summary>Puts the signs where the seats and their bids are now.</summary>
    public void PlaceSigns()
    {
        if (duel is var (one, other)) Duel.At((one.Position + other.Position) / 2);
        BidSign.Place();
        Trumpcard.StayAloft();
    }

    void ClearAuction()
    {
        foreach (var plate in BidPlates) plate.Active = false;
        for (int seat = 0; seat < AvatarPos.Length; seat++) Dim(seat, false);
        Duel.Active = false;
    }

    /// <summary>Who has passed steps back into the shade.</summary>
    void Dim(int seat, bool on)
    {
        foreach (var part in (Image?[])[View(seat).AvatarImage, View(seat).BorderImage])
            if (part is not null) part.Colour = on ? Palette.Of(0x8C7F9C) : SkiaSharp.SKColors.White;
    }

    public void AskForBid(TwentyNineCallSystem auction, Action<int> answer)
    {
        var (holder, highest) = auction.largestCallData;
        ShowOwnTurn(true, "Points to take");
        NewBidPanel.ShowNewBidPanel(auction.LeastBid, holder >= 0 ? View(holder) : null, holder, highest, bid =>
        {
            ShowOwnTurn(false);
            answer(bid);
        });
    }

    /// <summary>The panels on which the player answers take the place of the buttons.</summary>
    void ShowOwnTurn(bool asks, string words = "Your turn")
    {
        if (OwnGlow is not null) OwnGlow.Active = asks;
        Controls.Active = !asks && !IsWatched;
        TurnSeat?.State = asks ? words : "";
    }

    public override void SetTurnIndicator(bool on)
    {
        base.SetTurnIndicator(on);
        TurnSeat?.State = on ? "Your turn" : "";
    }

    // ---- trump

    public void AskForTrump(Action<TNCardType> answer)
    {
        ClearAuction();
        ShowOwnTurn(true);
        TrumpPanel.Open("Trump: which suit beats all?", suit =>
        {
            ShowOwnTurn(false);
            answer((TNCardType)suit);
        });
    }

    public IEnumerator<Wait> AnnounceSeventhCard(int bidder)
    {
        Tell(IsPlayer(bidder) ? "Your seventh card is trump" : NameOf(bidder) + ": the seventh card is trump", 2.2);
        yield return Wait.Seconds(1);
    }

    /// <summary>Shows the player which card has become trump.</summary>
    public IEnumerator<Wait> SetSeventhCardInPanel(ICard card) =>
        Announce(Pictures.Get(CardBuilder.NameOf(card.CardType, card.Value) + "-large"), card.CardType + " TRUMP", "", 3);

    public void OfferTrump(Action ask)
    {
        Trumpcard.Offer(ask);
        TurnSeat?.State = "Play or tap trump";
    }

    public IEnumerator<Wait> RevealTrump(TwentyNineDeal deal, int asking)
    {
        if (asking != deal.highestBidder) Tell(Does(asking, "ask") + " for the trump", 1.6, isTrickOpen: true);
        return Trumpcard.Reveal(deal.trumpCardType, () =>
        {
            AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.TRUMP_BREAK);
            ShakeController.instance?.SetRippleEffect(default, 1);
            TwentyNineSounds.TRUMP_REVEAL.Play();
        });
    }

    public IEnumerator<Wait> ShowMarriage(TwentyNineDeal deal)
    {
        int seat = deal.marriageHolderIndex;
        var clips = CommonCardGameAudioClipDB.instance;
        AudioManager.instance?.PlayAudioClip(seat % 2 == 0 ? clips?.MATCH_WIN : clips?.LOSE_MATCH);
        string bid = (deal.highestBid == deal.lastHB ? "Bid Stays at "
            : TwentyNineDeal.AreTeam(seat, deal.highestBidder) ? "Bid Reduced to " : "Bid Increased to ") + deal.highestBid;
        return Announce(Pictures.Get("twentynine/marriage"),
            (IsWatched ? NameOf(seat) : ((string[])["You've", "opponent (RIGHT)", "Your Partner", "opponent (LEFT)"])[seat]) + " got Marriage !", bid, 2.6);
    }

    // ---- calls

    public void AskForCall(DealStep step, bool isLastChance, Action<bool> answer)
    {
        (string question, string call) = step switch
        {
            DealStep.Double => ("Will they fail? Double the deal's worth.", "DOUBLE"),
            DealStep.Redouble => ("Your bid was doubled. Double again?", "REDOUBLE"),
            DealStep.Set => ("They redoubled. Make it six points?", "SET"),
            _ => (isLastChance ? "Without a point of trump there are new cards, unless you play alone." : "Alone, without trump, for every trick?", "SINGLE"),
        };
        ShowOwnTurn(true);
        NewCommonPanel.Ask(question, call, yes =>
        {
            ShowOwnTurn(false);
            answer(yes);
        });
    }

    public IEnumerator<Wait> ShowCaller(int seat, DealStep step)
    {
        string call = step switch { DealStep.Double => "double", DealStep.Redouble => "redouble", _ => "call" };
        Tell(Does(seat, call) + (step == DealStep.Set ? " a full set" : ""), 1.6);
        Loader(seat)?.ShowGlow(true);
        yield return Wait.Seconds(0.9);
        Loader(seat)?.ShowGlow(false);
    }

    public IEnumerator<Wait> ShowBidResult(TwentyNineDeal deal)
    {
        var called = deal.gameChallenges;
        (string art, string title, int worth) = called.callset
            ? ("full-set", "FULL SET ROUND", 6)
            : called.callredouble ? ("redouble", "RE-DOUBLE ROUND", 4) : ("double", "DOUBLE ROUND", 2);
        SetInfoInUI(deal);
        return Announce(Pictures.Get("twentynine/" + art), title, $"Round is worth {worth} points", 2.4);
    }

    public IEnumerator<Wait> AnnounceSingleHand(int seat) =>
        Announce(Pictures.Get("twentynine/single-hand"), "Single Hand", Does(seat, "play") + " alone, without trump", 2.6);

    public IEnumerator<Wait> ShowLostSingleHand() => Announce(Pictures.Get("twentynine/single-hand"), "Single Hand Lost !", "Proceed to next Game.", UntilRead);

    /// <param name="why">empty when nobody has bid: that is seen on the table</param>
    public IEnumerator<Wait> ShowDismissal(string why)
    {
        if (why.Length > 0) return Announce(Pictures.Get("twentynine/redeal"), "GAME DISMISSED !", why, UntilRead);
        ClearAuction();
        Tell("Nobody bids: new cards", 1.6);
        return Rest(0.8);
    }

    /// <summary>What ends a deal waits for the player; a watched table goes on by itself.</summary>
    double UntilRead => IsWatched ? 4 : double.PositiveInfinity;

    /// <summary>Says something on the empty cloth, or below the cards that lie there.</summary>
    void Tell(string text, double seconds, bool isTrickOpen = false)
    {
        Caption.At(360, isTrickOpen ? 682 : 646).Wide(640, isTrickOpen ? 382 : 250);
        Caption.Say(text, seconds);
    }

    static IEnumerator<Wait> Rest(double seconds) { yield return Wait.Seconds(seconds); }

    /// <summary>Tells something, and waits until it was read or tapped away.</summary>
    IEnumerator<Wait> Announce(Picture picture, string title, string text, double seconds)
    {
        bool isOver = false;
        Announcement.Show(picture, title, text, () => isOver = true, seconds);
        yield return Wait.Until(() => isOver);
    }

    // ---- play

    /// <summary>Trump, bid, points and marriage as they stand.</summary>
    public void SetInfoInUI(TwentyNineDeal deal)
    {
        ClearAuction();
        Trumpcard.AssignTrumpCard(deal.trumpCardType, deal.hasTrumpShown);
        Trumpcard.IsOwn = IsPlayer(deal.highestBidder);
        BidSign.Show(deal.highestBid, AvatarPos[deal.highestBidder]);
        for (int seat = 0; seat < AvatarPos.Length; seat++)
        {
            Loader(seat)?.SetIndicator(seat == deal.highestBidder);
            Loader(seat)?.ShowDealer(seat == deal.dealerIndex);
            MarriageIcons[seat].Active = seat == deal.marriageHolderIndex;
        }
        SetTeamScoresInUI(deal);
    }

    public void ShowTurnControls(bool mayUndo, bool maySkip)
    {
        UndoButton.Enabled = mayUndo;
        SkipButton.Active = maySkip;
        EmojiButton.Active = !maySkip;
    }

    public void HideTurnControls()
    {
        Trumpcard.Withdraw();
        LastHandPanel.Active = false;   // whoever plays under it wants to see the table again
        (UndoButton.Enabled, SkipButton.Active, EmojiButton.Active) = (false, false, true);
    }

    public void SetLastHandData(RoundData? trick)
    {
        lastTrick = trick;
        LastHandButton.Enabled = trick is not null;
        if (trick is null) LastHandPanel.Active = false;
    }

    public void SetLastHandPanel()
    {
        if (lastTrick is not null) LastHandPanel.SetPanel(lastTrick);
    }

    /// <summary>The deal has ended or was thrown away: nothing is asked any more.</summary>
    public void StopAsking()
    {
        NewBidPanel.Close();
        NewCommonPanel.Close();
        TrumpPanel.Close();
        HideTurnControls();
        Announcement.Close();
        ShowOwnTurn(false);
    }

    // ---- the end of a deal

    public IEnumerator<Wait> ShowDealScore(TwentyNineDeal deal, bool hasGained)
    {
        bool isOwn = deal.highestBidder % 2 == 0;
        int taken = deal.allTeamData.Of(deal.highestBidder).score;
        Tell($"{TeamOf(deal.highestBidder)}: {(deal.gameChallenges.playSingleHand ? "Single Hand" : $"{taken} of {deal.highestBid}, the bid is")} "
            + $"{(deal.IsBidMade ? "made" : "lost")}", 2.6);
        var clips = CommonCardGameAudioClipDB.instance;
        AudioManager.instance?.PlayAudioClip(hasGained ? clips?.MATCH_WIN : clips?.LOSE_MATCH);
        (isOwn ? TopDownTeamScoreView : LeftRightTeamScoreView).SetTeamPointInUI(isOwn ? deal.GamePoints.TopDown : deal.GamePoints.LeftRight, isLoud: true);
        yield return Wait.Seconds(2.4);
    }
}

/// <summary>The bid twice: in a pill below the trump, and as a coin at the face of the bidder.</summary>
public sealed class BidSign : Node
{
    readonly Plate pill = new() { Radius = 20 };
    readonly Label word = new("Bid", 22, 700), number = new("", 32, 800, Palette.Gold), coinNumber = new("", 22, 800, Palette.Marigold.Label);
    readonly Node coin = new Coin();

    public BidSign() : base("Bid sign")
    {
        this.Fill();
        TakesInput = false;
        Active = false;
        Add(pill).Sized(106, 44).At(360, 196).Wide(806, 494);
        pill.Add(word).At(32, 22);
        pill.Add(number).At(76, 22);
        Add(coin).Sized(42, 42);
        coin.Add(coinNumber).At(21, 20);
    }

    Node? bidder;

    public void Place() => coin.At((bidder?.Position ?? default) + new Vector2(34, -34));

    public void Show(int bid, Node face)
    {
        string text = bid.ToString(CultureInfo.InvariantCulture);
        bool isNew = Active && text != number.Text;
        (number.Text, coinNumber.Text) = (text, text);
        bidder = face;
        Place();
        if (isNew) foreach (var part in (Node[])[pill, coin]) { part.FinishMotion(); part.Punch(0.4f, 0.5, 1); }
        Active = true;
    }

    public void Hide() => Active = false;

    sealed class Coin : Node
    {
        protected override void Draw(Painter painter)
        {
            painter.Circle(21, 22.5f, 21, Palette.Marigold.Lip);
            painter.Circle(21, 20.5f, 20.5f, Palette.Marigold.Light);
            painter.Circle(21, 20.5f, 17.5f, Palette.Of(0xFFBE3E));
        }
    }
}

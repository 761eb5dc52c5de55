namespace Zolo.CardKit.Tests;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// The smallest game on the kit, and so a guide to it: four seats, five cards each, the highest card takes the trick,
/// three deals make a match. Every seat bids how many aces it holds.
/// </summary>
sealed class HighCardScene(int seed) : Scene
{
    public HighCardMatch Match { get; private set; } = null!;
    public HighCardDeal Deal { get; private set; } = null!;
    public HighCardDeck Deck { get; private set; } = null!;
    public HighCardSeats Seats { get; private set; } = null!;

    protected override void Build(Stage stage)
    {
        var table = stage.Add(new Node("Table"));
        Deal = table.Attach(new HighCardDeal { m_Round = table.Attach(new HighCardTrick()), m_CallSystemObject = table.Attach(new AceBids()) });
        Match = table.Attach(new HighCardMatch { m_Game = Deal, gameDataController = table.Attach(new HighCardRecords()), m_saveFilename = "highcard" });
        Deck = table.Attach(new HighCardDeck { Seed = seed, Match = Match });
        Seats = table.Attach(new HighCardSeats());
        table.Attach(new CardBuilder());
        table.Attach(new GameManager { m_Deck = Deck, m_PlayerPool = Seats, m_GameController = Match });
    }
}

sealed class HighCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

sealed class HighCardDeck : Deck
{
    public required int Seed { get; init; }
    public required HighCardMatch Match { get; init; }

    public override List<ICard> Build() =>
        [.. from suit in Enumerable.Range(0, 4) from value in Enumerable.Range(2, 13) select new HighCard { CardType = (CardType)suit, Value = value }];

    /// <summary>The same cards for the same deal of the same match, so that a resumed match can be compared.</summary>
    public override void ShuffleCards()
    {
        cards.Sort((a, b) => (a.CardType, a.Value).CompareTo((b.CardType, b.Value)));
        Util.Shuffle(cards, new Random(Seed * 10 + Match.mGameData.AllGameData.Count));
    }
}

sealed class HighCardSeats : PlayerPool
{
    public override void InitAllPlayers()
    {
        for (int seat = 0; seat < 4; seat++)
            AddPlayer(typeof(HighCardSeat), seat == 0 ? PlayerType.CLIENT : PlayerType.AI, Node.Add(new Node("Hand " + seat)).Attach(new CardPool()));
    }
}

sealed class HighCardSeat : Player, IPlayerCall
{
    public int Call { get; set; }

    public override void OnCardsSet() => distributedCards.Sort((a, b) => (a.Value, a.CardType).CompareTo((b.Value, b.CardType)));

    public void BidCall(Action onCallComplete)
    {
        Call = distributedCards.Count(card => card.Value == 14);
        After(1, onCallComplete);
    }

    /// <summary>Wins as cheaply as it can, else throws its lowest card.</summary>
    public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed)
    {
        int best = currentRoundData.CardsInOrder.Select(card => card.Value).DefaultIfEmpty(0).Max();
        var chosen = distributedCards.Find(card => card.Value > best) ?? distributedCards[0];
        After(World.Random.Next(3, 6), () => cardsPlayed([chosen]));
    }

    public override void OnCardsPlayed(List<ICard> playedCards, Action finishCallback)
    {
        distributedCards.RemoveAll(playedCards.Contains);
        cardPool.PlayCards(playedCards, finishCallback);
    }
}

sealed class AceBids : Call
{
    public int Rounds { get; private set; }

    public override void StartCallIteration(List<IPlayerCall?> callablePlayers, int gameCount, Action callIterationComplete)
    {
        Rounds++;
        Ask(0);
        void Ask(int bids)
        {
            if (bids == callablePlayers.Count) callIterationComplete();
            else callablePlayers[(gameCount + bids) % callablePlayers.Count]!.BidCall(() => Ask(bids + 1));
        }
    }
}

sealed class HighCardTrick : Round
{
    public override int GetWinnerPlayerIndex() => currentRoundData.playedCards.MaxBy(play => play.Value[0].Value).Key;
}

sealed class HighCardDeal : Game
{
    public Action? PlayerGoesOn { get; private set; }
    public bool StaysAtScoreboard { get; set; }
    /// <summary>Runs when a deal is over and its result is not there yet.</summary>
    public Action? BeforeScore { get; set; }

    public override void OnGameInitialized()
    {
        base.OnGameInitialized();
        After(1, StartGame);
    }

    public override void DistributeCards()
    {
        foreach (var player in players) player.SetCards(cards.GetRange(player.indexInPlayerPool * 5, 5));
    }

    public override bool ProceedToNextRound() => previousRoundData.Count < 5;

    /// <summary>A point for every trick, and ten for a bid that is met.</summary>
    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        BeforeScore?.Invoke();
        return players.ToDictionary(player => player.indexInPlayerPool, player =>
        {
            int won = allRoundDatas.Count(trick => trick.winnerPlayerIndex == player.indexInPlayerPool);
            return won + (won == ((IPlayerCall)player).Call ? 10 : 0);
        });
    }

    public override void ShowScoreboard(Action callback)
    {
        if (!StaysAtScoreboard) After(2, callback);
    }
}

sealed class HighCardState : MatchRecord;

sealed class HighCardRecords : GameDataController
{
    public override IGameData PrepareData() => new HighCardState();

    public override RecordCatalog Records() =>
        base.Records().Add<HighCard>("HighCard.HighCard", "HighCard").Add<HighCardState>("HighCard.HighCardState", "HighCard");
}

sealed class HighCardMatch : GameController
{
    /// <summary>The final scores, once the match is over.</summary>
    public int[]? Totals { get; private set; }
    public bool Resumes { get; set; } = true;

    public override void PromptPreviousGameDataLoaded(Action<bool> answer) => answer(Resumes);

    public override bool IsMatchOver() => mGameData.AllGameData.Count >= 3;

    public override bool ProceedToNextGame() => !IsMatchOver();

    public override void FinalScoreCalculation() =>
        Totals = [.. Enumerable.Range(0, 4).Select(seat => mGameData.AllGameData.Sum(deal => deal.scoreOfAllPlayers[seat]))];
}

namespace IndianRummy;

/// <summary>A game: the piles, the seats in the order of play, and whose turn it is.</summary>
public sealed class IndianRummyTable
{
    /// <summary>What every seat puts into the pot.</summary>
    public const int Ante = 10;

    /// <param name="seats">three to five, the player first</param>
    public IndianRummyTable(int seats, Random random)
    {
        Deck = new(random);
        players = [new IndianRummyPlayer(0), .. Enumerable.Range(1, seats - 1).Select(seat => new IndianRummyBot(seat))];
        currentPlayer = random.Next(seats);
    }

    public IndianRummyDeck Deck { get; }
    public IReadOnlyList<IndianRummyPlayer> players { get; }

    /// <summary>The seat that plays next.</summary>
    public int currentPlayer { get; private set; }

    public IndianRummyPlayer Current => players[currentPlayer];

    /// <summary>Somebody has won: from now on no hand changes any more.</summary>
    public bool isGameOver { get; private set; }
    public void GameOverNow() => isGameOver = true;

    /// <summary>Three seats come up twice as often as four or five.</summary>
    public static int DrawSeats(Random random) => random.Next(4, 8) switch { 4 => 4, 5 => 5, _ => 3 };

    /// <summary>Every seat gets its whole hand before the next one, beginning with the seat that starts.</summary>
    public void CardDistribution()
    {
        for (int i = 0; i < players.Count; i++)
        {
            var seat = players[(currentPlayer + i) % players.Count];
            seat.SetCards([.. Enumerable.Range(0, IndianRummyPlayer.HandSize).Select(_ => Deck.GetHideDeckCard()!)]);
            if (seat is IndianRummyBot bot) bot.AI_CreateGroup();
        }
        Deck.AddCardOpenDeck(Deck.GetHideDeckCard()!);
    }

    /// <summary>Turns the joker up. What the player holds is worth something else from now on.</summary>
    public void SetJokerCard()
    {
        Deck.MakeJokerCard();
        players[0].CheckCard();
    }

    /// <param name="isDragged">the rest of the hand stays as it lies</param>
    public void Discard(IndianRummyPlayer seat, IndianRummyCard card, bool isDragged = false)
    {
        if (isDragged || seat is IndianRummyBot) seat.RemoveCard(card);
        else seat.Discard(card);
        Deck.AddCardOpenDeck(card);
        if (seat is IndianRummyBot bot) bot.AI_CreateGroup();
    }

    public void NextPlayer() => currentPlayer = (currentPlayer + 1) % players.Count;

    /// <summary>The seats by what they have left to pay; of equals the one that sits first.</summary>
    public List<IndianRummyPlayer> Standings() => [.. players.OrderBy(static seat => seat.Score)];

    /// <summary>The player's place among them, the winner's being 1.</summary>
    public int Position => Standings().IndexOf(players[0]) + 1;
}

namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>Three seats owe five, three and two tricks. Who took more in the last deal pulls cards from those who took less.</summary>
public static class VoradAroRaviRules
{
    public const int MAX_GAME_COUNT = 6, FirstCards = 5;

    static readonly int[] targets = [5, 3, 2];

    /// <summary>Without a trump, which each deal chooses.</summary>
    public static readonly TrickRules Tricks = new(Trump: CardType.NONE)
    {
        Seats = 3, HandSize = 10, Mending = HandMending.None,
        Cards = [.. TrickRules.CardsFrom(8), (CardType.HEART, 7), (CardType.SPADE, 7)],
    };

    /// <summary>The tricks that each seat owes; they move round the table from deal to deal.</summary>
    public static int[] TargetsOf(int deal) => [.. targets.Select((_, seat) => targets[(seat + deal) % targets.Length])];

    /// <summary>Who owes five chooses the trump and leads.</summary>
    public static int GetPlayerIndexWithMaxTrick(int deal) => Array.IndexOf(TargetsOf(deal), targets[0]);

    public static List<ICard> LegalCards(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick) =>
        trick.Count > 0 && hand.OfSuit(trick[0].CardType) is { Count: > 0 } following ? following : [.. hand];

    /// <summary>A hand as it is held: clubs, diamonds, hearts, spades, each from the lowest up.</summary>
    public static List<ICard> SortCard(IEnumerable<ICard> hand) => [.. hand.OrderBy(static card => card.CardType).ThenBy(static card => card.Value)];

    /// <summary>Who takes a card from whom, in this order. What one won too much others won too little.</summary>
    public static List<(int Puller, int Giver)> GetExchangeDatas(IReadOnlyList<int> owed, IReadOnlyList<int> won)
    {
        int[] missing = [.. owed.Select((target, seat) => Math.Max(0, target - won[seat]))];
        var pulls = new List<(int, int)>();
        for (int puller = 0; puller < owed.Count; puller++)
        {
            var givers = new List<int>();
            for (int surplus = won[puller] - owed[puller]; surplus > 0 && missing.Sum() > 0;)
                for (int giver = 0; giver < owed.Count; giver++)
                {
                    if (missing[giver] == 0 || surplus == 0) continue;
                    missing[giver]--;
                    surplus--;
                    givers.Add(giver);
                }
            pulls.AddRange(givers.Order().Select(giver => (puller, giver)));
        }
        return pulls;
    }

    /// <summary>The highest total; of equal ones the later seat.</summary>
    public static int Winner(IReadOnlyList<int> totals) => totals.ToList().LastIndexOf(totals.Max());
}

namespace TeenPattie;

using FENNIK_KIT;
using Zolo.TeenPatti;

/// <summary>What the seats hold, for those who ask by seat number.</summary>
public sealed partial class TeenPattieGame
{
    public string GetPlayerCardRank(int index) => Table.Seats[index].Rank.Name;
    public int GetCardStrength(int index) => Table.Seats[index].Rank.Strength;
    public int GetWinnerIndex() => Table.Outcome?.Winner ?? 0;

    // ---- given

    public int GetSortedCardTotalValue(int index) => Table.Seats[index].Rank.Key;
    public int GetCardTotalStrength(int index) => GetCardStrength(index) + GetSortedCardTotalValue(index);
    public int GetCardTotalValue(int index) => Table.Seats[index].Cards.Sum(static card => card.Value);
    public int GetTheHighestPickCardValue(int index) => Table.Seats[index].Cards.Max(static card => card.Value);
    public bool IsAllCardsHighCard() => Table.Seats.All(static seat => seat.IsPacked || seat.Rank.Class == HandClass.HighCard);

    /// <summary>The first other seat still in the hand whose cards are worth the same, or -1.</summary>
    public int CheckIsThereAnySameCardHolder(int index) =>
        Table.Seats.FirstOrDefault(seat => seat.Index != index && !seat.IsPacked && seat.Rank == Table.Seats[index].Rank)?.Index ?? Outcome.Nobody;

    /// <summary>The fewest points first.</summary>
    public static void SortPlayersByTotalPoints(ref List<Player> players) => players = [.. players.OrderBy(static player => ((TeenPattiePlayer)player).total)];

    static int[] Values(List<ICard> cards) => [.. cards.Select(static card => card.Value).OrderDescending()];

    public static bool IsSameSuit(List<ICard> playerCards) => HandRank.IsSameSuit(playerCards);
    public static bool IsSameRank(List<ICard> playerCards) => Values(playerCards) is [var first, _, var last] && first == last;
    public static bool IsConsecutiveCard(List<ICard> playerCards) => HandRank.IsRun(Values(playerCards));
    public static bool IsPair(List<ICard> playerCards) => HandRank.IsPair(Values(playerCards));

    /// <summary>How strong a pack is where spades are trumps.</summary>
    public int GetCardPackStrength(List<ICard> cards)
    {
        List<ICard> Of(CardType suit) => cards.FindAll(card => card.CardType == suit);
        return TeenPattieUtility.GetCardPackStrength(Of(CardType.CLUB), Of(CardType.DIAMOND), Of(CardType.HEART), Of(CardType.SPADE), World.Random);
    }

    /// <summary>The strongest first.</summary>
    public List<List<ICard>> SortCardListByStrength(List<List<ICard>> packs) => [.. packs.OrderByDescending(GetCardPackStrength)];
}

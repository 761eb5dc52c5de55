using FENNIK_KIT;

/// <summary>What a deal costs and who wins the match.</summary>
public static class SevenRules
{
    /// <summary>The penalty for the cards left in a hand.</summary>
    public static int GetCurrentScore(IEnumerable<ICard> hand) => hand.Sum(static card => ((SevenCard)card).CardFaceValue);

    /// <summary>The result of a deal: each seat's penalty, and its total so far.</summary>
    /// <param name="hands">what every seat has left, in seat order</param>
    public static GameData Score(IReadOnlyList<IReadOnlyList<ICard>> hands, GameData? before)
    {
        var result = new GameData { extraDataOfAllPlayers = [] };
        for (int seat = 0; seat < hands.Count; seat++)
        {
            int score = result.scoreOfAllPlayers[seat] = GetCurrentScore(hands[seat]);
            result.extraDataOfAllPlayers[seat] = score + (before?.extraDataOfAllPlayers?.GetValueOrDefault(seat) ?? 0);
        }
        return result;
    }

    /// <summary>The lowest total wins; the player also if it is shared.</summary>
    public static bool IsWon(GameData last) => last.extraDataOfAllPlayers![0] <= last.extraDataOfAllPlayers.Values.Min();

    /// <summary>The computer plays any card that fits; none if it must pass.</summary>
    public static SevenCard? GetNextCardToPlay(IEnumerable<ICard> hand, SevenDB board, Random random)
    {
        var playable = hand.Cast<SevenCard>().Where(board.IsUnlocked).ToList();
        return playable.Count == 0 ? null : playable[random.Next(playable.Count)];
    }
}

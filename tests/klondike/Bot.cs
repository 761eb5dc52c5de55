namespace Zolo.Klondike.Tests;

using ClassicSolitaire;
using Zolo.Patience;

/// <summary>Plays sensibly, though not well: up to the foundations, then whatever turns a card or empties the waste, else it draws.</summary>
static class Bot
{
    /// <summary>The next move; none means that a card is drawn.</summary>
    public static (Pile From, int Place, Pile To)? Choose(ClassicSolitaire.Klondike game)
    {
        var moves = game.GenerateHint()
            .Select(hint => (From: game.GetPile(hint.src, hint.srcIndex), Place: hint.srcChildId, To: game.GetPile(hint.dst, hint.dstIndex)));
        foreach (var move in moves.OrderByDescending(move => game.IsUpperSlot(move.To)))
            if (game.IsUpperSlot(move.To) || move.From == game.emptyDeck || move.Place > 0 && move.Place == move.From.Hidden) return move;
        return null;
    }

    /// <summary>The first seed with which it wins.</summary>
    public static int WinningSeed()
    {
        for (int seed = 0; ; seed++)
        {
            var game = new ClassicSolitaire.Klondike(Deal.GetRedNBlack52RandCheckerCards(new Random(seed), true));
            game.AddCardsToLowerSlots();
            game.TurnUpDealtCards();
            game.TakeDealtAces();
            for (int i = 0; i < 250 && !game.IsGameWin && !game.CanFinish; i++)
                if (Choose(game) is { } move) game.SnapTo(move.From, move.Place, move.To);
                else if (!game.AddTopMostDeckCardToEmptyDeck()) game.SwapAllCardsFromemptyDeckToDeck();
            if (game.CanFinish) return seed;
        }
    }
}

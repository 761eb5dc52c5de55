namespace Zolo.Spider.Tests;

using Zolo.Patience;
using global::Spider;

/// <summary>Joins runs, the least buried ones first, and brings others to empty columns before it deals.</summary>
static class Bot
{
    /// <summary>The next move; none means a deal.</summary>
    public static (Pile From, int Place, Pile To)? Choose(SpiderTable game, Random luck)
    {
        var runs = game.Tableaus.Where(static pile => pile.Count > 0)
            .Select(pile => (From: pile, Place: Enumerable.Range(pile.Hidden, pile.Count - pile.Hidden).First(place => game.CanLift(pile, place)))).ToList();
        var joins = runs.SelectMany(run => game.Tableaus.Where(to => to.Count > 0 && game.CanDrop(run.From, run.Place, to))
            .Select(to => (run.From, run.Place, to))).ToList();
        if (joins.Count > 0) return joins.MinBy(join => join.From.Hidden - (join.Place == join.From.Hidden ? 5 : 0) + luck.NextDouble() * 8);
        if (game.Tableaus.FirstOrDefault(static pile => pile.Count == 0) is not { } empty) return null;
        var (source, place) = runs.Where(static run => run.Place > 0).OrderBy(run => run.Place + luck.NextDouble() * 6).FirstOrDefault();
        return source is null ? null : (source, place, empty);
    }

    /// <summary>A pack, and the luck with which the bot wins it.</summary>
    public static (List<SpiderCard> Pack, int Luck) WonGame()
    {
        var pack = SpiderPack.InitRainbowShuffle(new Random(1));
        for (int seed = 0; seed < 1000; seed++)
        {
            var game = new SpiderTable(pack);
            var luck = new Random(seed);
            game.Push54CardsToTableaus();
            for (int i = 0; i < 300 && !game.IsGameWin; i++)
                if (Choose(game, luck) is { } move) game.SnapTo(move.From, move.Place, move.To);
                else if (!game.Push10CardsToTableau()) break;
            if (game.IsGameWin) return (pack, seed);
        }
        throw new InvalidOperationException("The bot wins no more.");
    }
}

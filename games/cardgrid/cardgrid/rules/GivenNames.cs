// What both card grids share, under the names by which this one speaks of it.
global using MatchBonus = Zolo.CardLines.LineKind;
global using Matches = Zolo.CardLines.ScoredLine;
global using ScoreCardData = Zolo.CardLines.ScoreRow;

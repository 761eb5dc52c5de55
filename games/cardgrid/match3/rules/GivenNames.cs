// What both card grids share, under the name by which this one speaks of it.
global using SCORE_RULES = Zolo.CardLines.LineKind;

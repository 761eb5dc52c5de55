namespace Zolo.Arrange;

/// <summary>What three cards can be. A hand's value begins with the number of its kind, so that a better kind always wins.</summary>
public enum CardCombination
{
    HIGH_CARD = 100,
    PAIR = 1000,
    COLOR = 10000,
    RUN = 1000000,
    COLOR_RUN = 10000000,
    TROY = 100000000,
}

public enum SortType { BY_COLOR, BY_RANK }

public enum SortOrder { ASCENDING, DESCENDING }

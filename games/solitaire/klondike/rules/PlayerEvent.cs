namespace ClassicSolitaire;

/// <summary>What happened: E is the waste, U a foundation, L a column, D the stock.</summary>
public enum PLAYER_EVENTS_TYPE { E2U, E2L, U2U, U2L, L2L, L2U, D2E, E2D, FLIP2L, NAH }

/// <summary>A change that can be taken back.</summary>
/// <param name="srcIndex">number of the pile from which the card came; -1 for stock and waste</param>
/// <param name="srcChildId">the card's place in it</param>
/// <param name="doAnotherStep">it followed by itself from the change before, and both are taken back together</param>
/// <param name="fives">how often it has brought five points; that goes with it, and can be earned again</param>
public readonly record struct PlayerEvent(PLAYER_EVENTS_TYPE type, int srcIndex,
    int dstIndex, int srcChildId, int dstChildId, bool doAnotherStep = false, int fives = 0);

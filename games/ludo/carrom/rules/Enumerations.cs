namespace CARROM;

/// <summary>A puck's colour.</summary>
public enum PawnType { NONE = 0, RED = 1, BLACK = 2, WHITE = 3 }

public enum CarromGameType { NONE = 0, VS_AI = 1, PVP = 2 }

/// <summary>The red counts only once its taker has pocketed an own puck right after it: its cover.</summary>
public enum RedCoverType { NOT_COVERED = 0, PENDING = 1, COVERED = 2 }

/// <summary>The four pockets, as seat 0 sees them.</summary>
public enum PotType { LEFT_TOP = 0, LEFT_BOT = 1, RIGHT_TOP = 2, RIGHT_BOT = 3, INVALID = 4 }

namespace VuzoVuzovo;

/// <summary>Whether a car has a pad, or only has to get out of the way.</summary>
public enum CarType { NON_DESTINATION_TYPE, DESTINATION_TYPE }

/// <summary>The roles that things in the yard play for each other.</summary>
public enum Tag { COIN, GROUND, CAR, START, DESTINATION, WALL, BOX, ROAD_BLOCKER, NOTHING }

namespace VuzoVuzovo;

/// <summary>What becomes of a car that touches something.</summary>
public enum Meeting { DrivesOn, Stops, Crashes }

public static class Meetings
{
    /// <param name="isRaised">of a post in the road: sunk, it harms nobody</param>
    public static Meeting Of(CarType car, Tag other, bool isRaised = false) => other switch
    {
        Tag.CAR => Meeting.Crashes,
        Tag.WALL => Meeting.Stops,
        // Who has nowhere to go may push them away.
        Tag.BOX when car == CarType.DESTINATION_TYPE => Meeting.Crashes,
        Tag.ROAD_BLOCKER when isRaised => Meeting.Crashes,
        _ => Meeting.DrivesOn,
    };
}

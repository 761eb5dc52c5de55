namespace Zolo.Arrange;

using System.Numerics;

/// <summary>Where the cards of a seat lie on one of the two canvases, and how large they are there.</summary>
public sealed record HandPlaces
{
    /// <summary>Where the pack lies.</summary>
    public required Vector2 Pack { get; init; }
    /// <summary>The slots before play.</summary>
    public required (CardSlotUI Slots, float Scale) Arranging { get; init; }
    /// <summary>The same while the rounds are played.</summary>
    public required (CardSlotUI Slots, float Scale) Playing { get; init; }
    /// <summary>Where a hand is shown that is played.</summary>
    public required Vector2 Spot { get; init; }
    public required float PlayedScale { get; init; }

    /// <summary>The middle of the player's row when it isn't parted into hands, and the radius when it is an arc.</summary>
    public Vector2 Middle { get; init; }
    public float Radius { get; init; } = 2000;
}

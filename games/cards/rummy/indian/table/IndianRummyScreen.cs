namespace IndianRummy;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;

/// <summary>What the game shows and what the player can press.</summary>
public sealed class IndianRummyScreen : TableDialogs
{
    public required RummyTable Table { get; init; }
    public required GroupedHand Hand { get; init; }
    public required Node[] Seats { get; init; }
    public required Figure Pot { get; init; }
    public required Figure Balance { get; init; }
    public required Caption Caption { get; init; }
    public required IndianRummyStandings Standings { get; init; }
    public required PushButton DropButton { get; init; }
    public required PushButton GroupButton { get; init; }
    public required PushButton ShowButton { get; init; }
    public required PushButton DiscardButton { get; init; }

    public RummyOwnSeat OwnSeat => Seats[0].GetAllBelow<RummyOwnSeat>().Single();

    public AvatarUI View(int seat) => Seats[seat].GetBelow<AvatarUI>()!;
    public AvatarLoader Loader(int seat) => Seats[seat].GetBelow<AvatarLoader>()!;
    public Vector2 PlaceOf(int seat) => View(seat).AvatarImage!.CanvasCentre;

    /// <summary>The strip under each group.</summary>
    public static GroupName? NameOf(ComboType combo) => combo switch
    {
        ComboType.NotCorrect => new("Not Correct", "loose"),
        ComboType.FirstLifeNeeded => new("1st Life Needed", "done"),
        ComboType.SecondLifeNeeded => new("2nd Life Needed", "done"),
        ComboType.FirstLife => new("1st Life", "pure-run"),
        ComboType.SecondLife => new("2nd Life", "run"),
        ComboType.Set => new("Set", "set"),
        ComboType.ImpureSequence => new("Impure Sequence", "run"),
        ComboType.PureSequence => new("Pure Sequence", "pure-run"),
        _ => null,
    };
}

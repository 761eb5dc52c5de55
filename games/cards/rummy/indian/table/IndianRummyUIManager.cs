namespace IndianRummy;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;

/// <summary>What the game shows and what the player can press.</summary>
public sealed class IndianRummyUIManager : RummyScreen
{
    public required Figure Pot { get; init; }
    public required Figure Balance { get; init; }
    public required Caption Caption { get; init; }
    public required IndianRummyStandings Standings { get; init; }
    public required PushButton DropButton { get; init; }
    public required PushButton GroupButton { get; init; }
    public required PushButton ShowButton { get; init; }

    /// <summary>A chip goes from a seat to the pot, or back.</summary>
    public IEnumerator<Wait> FlyChip(Vector2 from, Vector2 to)
    {
        var chip = Table.Add(new Image("table/chips/chip-10")).Sized(50, 50);
        chip.CanvasPosition = from;
        chip.MoveOnCanvas(to, 0.5).Ease(Ease.InOutCubic);
        yield return Wait.Seconds(0.5);
        chip.Destroy();
    }

    /// <summary>The seat is marked until its card lies there.</summary>
    public void MarkTurn(int seat, bool isOn)
    {
        Loader(seat).ShowGlow(isOn);
        Loader(seat).SetIndicator(isOn);
    }

    /// <summary>The strips under the groups of a hand.</summary>
    public static List<GroupName?> NamesOf(IndianRummyPlayer seat) => [.. seat.allCards.Select((group, i) => NameOf(seat.comboTypes[i], group))];

    static GroupName? NameOf(ComboType combo, IReadOnlyList<IndianRummyCard> group) => combo switch
    {
        ComboType.NotCorrect => new("Not Correct", "loose"),
        ComboType.FirstLifeNeeded => new("1st Life Needed", "needed"),
        ComboType.SecondLifeNeeded => new("2nd Life Needed", "needed"),
        ComboType.FirstLife => new("1st Life", "pure-run"),
        ComboType.SecondLife => new("2nd Life", "run"),
        ComboType.Set => new("Set", "set"),
        // The score tells the later sequences apart by their order; here stands what they are.
        ComboType.ImpureSequence or ComboType.PureSequence => IndianRummyUtility.GetCardGroupCombo(group) == ComboType.FirstLife
            ? new("Pure Sequence", "pure-run") : new("Impure Sequence", "run"),
        _ => null,
    };
}

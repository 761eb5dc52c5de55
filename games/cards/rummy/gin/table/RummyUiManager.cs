namespace Rummy;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;

/// <summary>What the table shows and what the player can press.</summary>
public sealed class RummyUiManager : RummyScreen
{
    public required Label[] Totals { get; init; }
    public required RummyOppCall OppCall { get; init; }
    public required RummyEndPanel EndPanel { get; init; }
    public required BasicFinalScoreBoard m_FinalScoreboard { get; init; }
    public required PushButton SortButton { get; init; }
    public required PushButton passButton { get; init; }
    public required PushButton knockButton { get; init; }
    public required PushButton ginButton { get; init; }

    /// <summary>The strips under the melds and under what is left.</summary>
    public static GroupName? NameOf(IReadOnlyList<RummyCard> group, bool isMeld) => group.Count == 0 ? null
        : !isMeld ? new("Not Correct", "loose")
        : new("Correct", group[0].CardType == group[^1].CardType ? "run" : "set");
}

/// <summary>The opponent ends the deal, plain for everybody to see.</summary>
public sealed class RummyOppCall : Node
{
    readonly Label text = new("", 44, 800, Palette.Ivory) { Lip = (Palette.Of(0x4A0F3E), 3) };

    public RummyOppCall() : base("Call")
    {
        Size = new(640, 128);
        Add(new Image("ginrummy/call-banner")).Sized(640, 128).At(Size / 2);
        Add(text).At(320, 48);
    }

    public void Show(int melded)
    {
        text.Text = melded == RummyPlayer.HandSize ? "Gin" : "Knock";
        Active = true;
        this.PopIn();
    }
}

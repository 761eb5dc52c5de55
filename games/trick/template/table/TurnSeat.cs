namespace Zolo.TrickGames;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's own seat, which says when it is one's turn.</summary>
public sealed class TurnSeat : OwnSeat
{
    public TurnSeat(float size = 108, float width = 400) : base(size, width) => State = Below.Add(new Label("", 20, 600, Palette.Rose) { Align = Align.Left }).Sized(150, 24).At(Below.Size / 2);

    public Label State { get; }
}

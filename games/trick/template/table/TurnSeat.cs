namespace Zolo.TrickGames;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's own seat, which says when it is one's turn.</summary>
public sealed class TurnSeat : OwnSeat
{
    readonly Label state;

    public TurnSeat(float size = 108, float width = 400) : base(size, width)
    {
        state = Below.Add(new Label("", 20, 600, Palette.Rose) { Align = Align.Left }).Sized(150, 24).At(Below.Size / 2);
        State = "";
    }

    /// <summary>Stands under the name, which has the plate to itself when there is nothing to say.</summary>
    public string State
    {
        set
        {
            state.Text = value;
            Get<AvatarUI>()!.AvatarName!.Y = Height / 2 - (value.Length > 0 ? 14 : 0);
        }
    }
}

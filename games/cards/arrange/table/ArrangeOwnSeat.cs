namespace Zolo.Arrange;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's plate between the buttons.</summary>
public sealed class ArrangeOwnSeat : OwnSeat
{
    const float size = 92, width = 340;

    public ArrangeOwnSeat() : base(size, width)
    {
        float middle = Height / 2;
        Add(new Label("Score", 20, 600, Palette.Rose)).At(Width - 62, middle - 17);
        Get<AvatarUI>()!.ScoreText!.Sized(96, 38).At(Width - 62, middle + 13);
        this.Pivoted(size / 2 / width, 0.5f);
    }
}

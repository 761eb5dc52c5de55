namespace CARROM;

using Zolo.Engine;

/// <summary>The seat's puck on its badge. Once the seat has covered the red, the two lie there side by side.</summary>
public sealed class SeatPucks : Node
{
    const float width = 46;

    readonly Disc middlePuck, sidePuck, redPuck = new("disc-red", width);

    public SeatPucks(PawnType type)
    {
        middlePuck = Add(new Disc(Disc.ArtOf(type), width)).Anchored(0.5f, 0.5f);
        sidePuck = Add(new Disc(Disc.ArtOf(type), width)).Anchored(0.5f, 0.5f).At(-28, 0).Hidden();
        Add(redPuck).Anchored(0.5f, 0.5f).At(6, 0).Hidden();
    }

    public void ShowRed()
    {
        middlePuck.Active = false;
        sidePuck.Active = redPuck.Active = true;
        redPuck.PopIn();
    }
}

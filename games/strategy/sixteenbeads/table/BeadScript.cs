namespace SixteenBeads;

using Zolo.Engine;

/// <summary>A bead of the lower player (0) or the upper one (1).</summary>
public sealed class BeadScript : Image
{
    readonly int seat;

    public BeadScript(int seat) : base(Look(seat))
    {
        this.seat = seat;
        TakesInput = false;
    }

    public static Picture Look(int seat, string state = "") => Pictures.Get($"sixteenbeads/bead-{(seat == 0 ? "ruby" : "mint")}{state}");

    /// <param name="state">"-selected", "-movable" or none</param>
    public void Show(string state) => Art = Look(seat, state);
}

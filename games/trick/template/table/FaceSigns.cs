namespace Zolo.TrickGames;

using System.Numerics;
using Zolo.Engine;

/// <summary>A sign on the ring of every face that needs one, for how a seat stands with its bid. It pops up when it changes.</summary>
/// <param name="side">from the middle of the face, in face widths</param>
public sealed class FaceSigns(Vector2 side, float size)
{
    readonly Dictionary<AvatarUI, Image> signs = [];

    public void Show(AvatarUI seat, Picture? art)
    {
        if (!signs.TryGetValue(seat, out var sign))
        {
            if (art is null) return;
            var face = seat.AvatarImage!;
            sign = signs[seat] = face.Parent!.Add(new Image(art)).Sized(size, size).At(face.Position + face.Size * side);
            sign.TakesInput = false;
            sign.PopIn();
        }
        sign.Active = art is not null;
        if (art is not null && sign.Art != art) sign.PopIn();
        sign.Art = art ?? sign.Art;
    }
}

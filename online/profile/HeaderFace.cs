namespace NewProfileMenu;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The way to the profile in the lobby's header: the player's face in a ring, or a sign for guests.</summary>
public sealed class HeaderFace : RoundButton
{
    readonly Node framed = new("Framed");
    readonly Image face = new((Picture?)null, "Face");

    public HeaderFace() : base("person", name: "Profile")
    {
        Add(framed).Sized(Width, Height);
        framed.Add(face).Sized(Width * 0.8f, Height * 0.8f).At(Size / 2);
        (face.Clips, face.ClipRadius) = (true, face.Width / 2);
        framed.Add(new Image("table/seat/ring-brass")).Sized(Width, Height).At(Size / 2);
        framed.Active = false;
    }

    public Picture? Picture
    {
        get => face.Art;
        set
        {
            face.Art = value;
            framed.Active = value is not null;
        }
    }

    protected override void Draw(Painter painter)
    {
        if (!framed.Active) base.Draw(painter);
        framed.Position = new(Width / 2, Height / 2 + 3 * Depth);
    }
}

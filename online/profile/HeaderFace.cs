namespace NewProfileMenu;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;

/// <summary>The way to the profile in the lobby's header: the player's face in a ring, or a sign for guests.</summary>
public sealed class HeaderFace : RoundButton
{
    readonly Portrait portrait = new(30);

    public HeaderFace() : base("person", name: "Profile") => Add(portrait).Active = false;

    public Picture? Picture
    {
        set
        {
            portrait.Show(value);
            portrait.Active = value is not null;
        }
    }

    protected override void Draw(Painter painter)
    {
        if (!portrait.Active) base.Draw(painter);
        portrait.Position = new(Width / 2, Height / 2 + 3 * Depth);
    }
}

namespace Zolo.Engine;

/// <summary>
/// The drawing of a widget that looks different at times. It is asked for again only when what it depends on has changed,
/// so that a steady frame makes neither names nor closures.
/// </summary>
public struct KeptPicture<T>
{
    T look;
    Picture? picture;

    public Picture Of(T look, Func<T, Picture> make)
    {
        if (picture is not null && EqualityComparer<T>.Default.Equals(look, this.look)) return picture;
        this.look = look;
        return picture = make(look);
    }
}

namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The icon of a game, from the game's own art: its subject on a ground of its own colours. Lobby tiles draw the ground
/// themselves and show the subject alone.
/// </summary>
/// <param name="Room">whose art has <c>icon/whole.svg</c> and <c>icon/subject.svg</c></param>
public sealed record GameIcon(string Room, Tone Ground)
{
    static readonly GameIcon plain = new("hub", Palette.Amethyst);

    public GameIcon(string room, uint light, uint main, uint lip) : this(room, new Tone(light, main, lip, 0xFFFFFF)) { }

    /// <summary>The finished icon.</summary>
    public Picture Whole => Pictures.Get(Room + "/icon/whole");

    /// <summary>The subject without its ground.</summary>
    public Picture Subject => Pictures.Get(Room + "/icon/subject");

    /// <summary>Zolo's own for a game that brings none.</summary>
    public static GameIcon Of(Game? game) => game?.Icon ?? plain;
}

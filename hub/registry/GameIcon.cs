namespace ZoloKit.GameManagementSystem;

using SkiaSharp;
using Zolo.Engine;

/// <summary>
/// The icon of a game: its subject on a ground of its own colours. Lobby tiles draw the ground themselves and show the
/// subject alone.
/// </summary>
public sealed record GameIcon(string Name, SKColor Light, SKColor Main, SKColor Lip)
{
    static readonly Dictionary<string, GameIcon> all = new GameIcon[]
    {
        new("teen-patti", 0xFF6A7E, 0xB3123F, 0x6E0A2C),
        new("call-break", 0x57DCC8, 0x0C7C84, 0x064E57),
        new("call-bridge", 0xFFD3E0, 0xEE7DA6, 0xA83A68),
        new("spades", 0xFFE27A, 0xF39A16, 0xB45F06),
        new("hearts", 0xB277F2, 0x5A27A8, 0x371470),
        new("sevens", 0xD2F07E, 0x5FA31E, 0x37690C),
        new("twenty-nine", 0x69BDFF, 0x1F58C8, 0x123A86),
        new("two-three-five", 0xA9F5E4, 0x1FA8A2, 0x0B6468),
        new("hazari", 0xE98BE6, 0x8A2499, 0x571062),
        new("nine-card", 0xFFA38C, 0xDE4433, 0x8F1E1F),
        new("indian-rummy", 0x7BE08C, 0x148A5C, 0x0A573C),
        new("gin-rummy", 0xB9EEFF, 0x3C9BEA, 0x1C5FA8),
        new("poker", 0x5F74D8, 0x26307F, 0x131A4E),
        new("blackjack", 0x6B5580, 0x21102C, 0x0C0512),
        new("solitaire", 0x62D394, 0x0C7A55, 0x064B37),
        new("spider", 0xE9CBFF, 0xA05FE0, 0x5E2A9C),
        new("card-grid", 0xFFC46B, 0xEE7A1C, 0x96450A),
        new("match3", 0xF28BB8, 0xB02068, 0x6E0F40),
        new("card-memory", 0x8FB8FF, 0x5646C8, 0x2E2280),
        new("ludo", 0x69BDFF, 0x1F58C8, 0x123A86),
        new("rush-ludo", 0xFF9C84, 0xD8352F, 0x8A1620),
        new("snakes-and-ladders", 0xFFE58A, 0xF2A01E, 0xB5650A),
        new("carrom", 0xFFB36B, 0xD9561E, 0x8A2F0C),
        new("chess", 0x7BE08C, 0x148A5C, 0x0A573C),
        new("royal-chess", 0xD98BF2, 0x7A23A8, 0x4A0F6E),
        new("16-beads", 0x8FF0DC, 0x149A93, 0x085C5E),
        new("3-beads", 0xFFC1DA, 0xD8468C, 0x8A1F58),
        new("tic-tac-toe", 0x9DB8FF, 0x4A58D8, 0x27308F),
        new("connect-four", 0xFFE08A, 0xF5A01E, 0xB0600A),
        new("dots-and-boxes", 0xD9F7C0, 0x6CBF4A, 0x357A22),
        new("bubble-shooter", 0xB9EEFF, 0x3C9BEA, 0x1C5FA8),
        new("candy", 0xFFC1DA, 0xEE4F96, 0x9C1F5C),
        new("stealth-hunter-3d", 0x5A78D0, 0x1B2068, 0x0D1040),
        new("stealth-hunter-2d", 0xFFD98A, 0xF0921E, 0xA8560C),
        new("parking-puzzle", 0xB8EE8A, 0x3FA640, 0x1E6B2C),
        new("bead-sort", 0xD9C0FF, 0x8A58DC, 0x4F2A9A),
        new("2048", 0x8FF0DC, 0x149A93, 0x085C5E),
        new("polygon-merge", 0xFF9C84, 0xD8352F, 0x8A1620),
        new("trick-puzzles", 0xE98BE6, 0x8A2499, 0x571062),
        new("pull-the-pin", 0x9FE4FF, 0x2F8FE0, 0x1A5AA8),
        new("pillars", 0xFFC98A, 0xF07A2A, 0x9A420C),
    }.ToDictionary(static icon => icon.Name);

    GameIcon(string name, uint light, uint main, uint lip) : this(name, Colour(light), Colour(main), Colour(lip)) { }

    static SKColor Colour(uint rgb) => new(0xFF000000 | rgb);

    /// <summary>The finished icon, for <see cref="Game.Icon"/>.</summary>
    public Picture Whole => Pictures.Get("hub/icons/" + Name);

    /// <summary>The subject without its ground.</summary>
    public Picture Subject => Pictures.Get($"hub/icons/{Name}-art");

    /// <summary>By the name of its picture: "teen-patti".</summary>
    public static GameIcon Of(string name) => all[name];

    /// <summary>The icon that a game's picture belongs to; a plum one for a picture of its own.</summary>
    public static GameIcon Of(Game game) =>
        game.Icon is { } picture && all.TryGetValue(picture.Name[(picture.Name.LastIndexOf('/') + 1)..], out var icon) ? icon
            : new("app-icon", 0xB268E4, 0x6C2BA6, 0x4C1B7C);
}

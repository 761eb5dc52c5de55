/*
 * Holds ready-made colour sets for tile grounds, each built once by Of from a light, a main and a
 * lip colour.
 */
namespace PavrikImproved;

using Zolo.Look;

/// <summary>The grounds of the tiles in lobby and store.</summary>
static class Tones
{
    public static readonly Tone
        Raspberry = Of(0xF28BB8, 0xB02068, 0x6E0F40), Orchid = Of(0xE98BE6, 0x8A2499, 0x571062), Lilac = Of(0xE9CBFF, 0xA05FE0, 0x5E2A9C),
        Indigo = Of(0x8FB8FF, 0x5646C8, 0x2E2280), Midnight = Of(0x5F74D8, 0x26307F, 0x131A4E), Sky = Of(0xB9EEFF, 0x3C9BEA, 0x1C5FA8),
        Lagoon = Of(0x57DCC8, 0x0C7C84, 0x064E57), Jade = Of(0x62D394, 0x0C7A55, 0x064B37), Emerald = Of(0x7BE08C, 0x148A5C, 0x0A573C),
        Amber = Of(0xFFC46B, 0xEE7A1C, 0x96450A);

    /// <summary>
    /// White is the fourth colour of all these tones; one that needs another has to call the Tone
    /// constructor directly.
    /// </summary>
    static Tone Of(uint light, uint main, uint lip) => new(light, main, lip, 0xFFFFFF);
}

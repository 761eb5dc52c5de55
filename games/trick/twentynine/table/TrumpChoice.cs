namespace TwentyNine;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>The four suits, and two ways to leave it to chance: the seventh card, or no trump at all.</summary>
public sealed class TrumpChoice : TrumpSelector
{
    public TrumpChoice()
    {
        Height = 420;
        Caption.Wide(403, 32);
        AddTile("seventh", (CardType)TNCardType.SEVENTH, 209, 302, "7th card").Wide(596, 140);   // beside the suits
        AddTile("joker", (CardType)TNCardType.NONE, 338, 302, "No trump").Wide(725, 140);
    }
}

namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>The pack that the rules name: <c>class SpadesDeck : TrickDeck&lt;SpadesCard&gt;;</c></summary>
public abstract class TrickDeck<TCard> : Deck where TCard : ICard, new()
{
    public override List<ICard> Build()
    {
        Log.Info("Building Deck");
        return TrickTableScene.GameOf(this).Rules.Pack<TCard>();
    }
}

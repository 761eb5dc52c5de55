namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A mark that is hung on a card.</summary>
public sealed class TTFMark : Component
{
    public void HookUp(CardVisual card)
    {
        Node.MoveUnder(card, keepPlace: false);
        (Node.Position, Node.Scale) = (card.Size / 2, System.Numerics.Vector2.One);
    }
}

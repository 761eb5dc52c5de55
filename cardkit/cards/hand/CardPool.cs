namespace FENNIK_KIT;

using System.Numerics;
using Zolo.Engine;

/// <summary>A seat's hand on the table: for now only the waits of its motions, which the course of a trick relies on.</summary>
public class CardPool : Component
{
    public virtual void SimulatePlayedCards(List<ICard> cards) { }

    public virtual void PlayCards(List<ICard> cards, Action finishCallback) => After(0.25, finishCallback);

    public void PopPlayedCard(Action callback, float duration, float delay) => After(delay + duration, callback);

    public Vector2 getTargetPosition() => Node.CanvasPosition;

    public void TakeAwayPlayedCards(Vector2 position, Action? finishCallback) => After(1.5, () => finishCallback?.Invoke());

    public void ResetPool(Action? finishCallback) => After(0.25, () => finishCallback?.Invoke());
}

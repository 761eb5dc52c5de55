/*
 * Fades its node from half opacity to nothing while scaling it to 1; the scaling is awaited.
 */
namespace TicTacToe;

using Zolo.Engine;

/// <summary>Grows and fades away.</summary>
public sealed class BGAnim02 : BGAnim
{
    protected override Awaited Motion()
    {
        Node.Opacity = 0.5f;
        Node.FadeTo(0, duration);
        return Node.ScaleTo(1, duration);
    }
}

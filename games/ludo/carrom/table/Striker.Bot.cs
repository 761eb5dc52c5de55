namespace CARROM;

using System.Numerics;
using Zolo.Engine;

/// <summary>What a computer player's hand does with the striker, so that one can follow it.</summary>
public sealed partial class Striker
{
    Tween? mCurrentMoveTween;

    public void ClearCurrentTween() => mCurrentMoveTween?.Stop();

    Tween Slide(Vector2 place, double seconds) => Node.Tween(() => Board.StrikerPosition, at => Board.StrikerPosition = at, place, seconds);

    /// <summary>Slides to and fro as if it were looking for the right place; with no moves it just waits.</summary>
    public void AnimateToRandomPositions(int count, float totalTime)
    {
        ClearCurrentTween();
        var moves = new Sequence(Node);
        float share = Chance(), seconds = share * totalTime;
        for (int left = count; left > 0; left--)
        {
            moves.Append(Slide(GetPosByPercentage(share), seconds));
            share = Chance();
            seconds += left == 2 ? MathF.Abs(totalTime - seconds) : share * totalTime;
        }
        mCurrentMoveTween = moves;

        float Chance() => 0.1f + 0.9f * World.Random.NextSingle();
    }

    public Tween AnimateToPosition(Vector2 place, float seconds)
    {
        ClearCurrentTween();
        return mCurrentMoveTween = Slide(new(MathF.Round(place.X), place.Y), seconds);
    }

    /// <summary>Pulls back like a finger. The strike comes before the pull has ended.</summary>
    public void AnimateStrikerDragArea(Vector2 direction)
    {
        ShowAim();
        var pull = Vector2.Normalize(direction) * m_MaxScaleAllowed;
        mCurrentMoveTween = Node.Tween(1.5, share => { if (didDragBegin) Aim(pull * share); });
    }
}

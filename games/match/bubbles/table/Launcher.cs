namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The cannon with its bubble, and the bubble that waits beside it.</summary>
public sealed class Launcher : Node
{
    public static readonly Vector2 Place = new(360, 1078);
    static readonly Vector2 waiting = new(512, 1146);

    /// <summary>On the button that swaps the two, wherever that is.</summary>
    Vector2 Waiting => Scene!.Root.IsWide ? wideWaiting : waiting;

    readonly Vector2 wideWaiting;

    const float wide = 139.5f, ball = 62;
    const double reload = 0.2;

    readonly Image cannon, current, next;

    public Launcher(Vector2 wideWaiting) : base("Launcher")
    {
        this.wideWaiting = wideWaiting;
        this.Fill();
        TakesInput = false;
        Add(new Image("bubbles/turntable")).Sized(wide, wide).Pivoted(0.5f, 0.48f).At(Place);
        cannon = Add(new Image("bubbles/cannon")).Sized(wide, wide).Pivoted(0.5f, 0.69f).At(Place);
        next = Add(new Image()).Sized(ball, ball).At(waiting).Wide(wideWaiting.X, wideWaiting.Y, 81, 81);
        current = Add(new Image()).Sized(ball, ball).At(Place);
    }

    /// <summary>Where the cannon points.</summary>
    public Vector2 Direction { set => cannon.Rotation = MathF.Atan2(value.X, -value.Y) * 180 / MathF.PI; }

    public void Show(BubbleMatch match)
    {
        current.Art = Balls.Of(match);
        next.Art = Balls.Of(match.NextThrowingBubble);
        current.Active = match.currentLevelBubbleCounter > 0 && match.winLoseStatus == WinLoseStatus.None;
        next.Active = match.CanSwap;
    }

    /// <summary>The shot has left.</summary>
    public void Fire()
    {
        current.Active = false;
        cannon.Punch(0.12f, 0.2);
    }

    /// <summary>The waiting bubble rolls into the cannon, and another comes.</summary>
    public Tween CurrentbubbleReposition(BubbleMatch match)
    {
        Show(match);
        next.PopIn();
        current.Position = Waiting;
        return current.MoveTo(Place, reload).Ease(Ease.OutCubic);
    }

    /// <summary>The two change places.</summary>
    public Tween Swap(BubbleMatch match)
    {
        Show(match);
        (current.Position, next.Position) = (Waiting, Place);
        next.MoveTo(Waiting, reload).Ease(Ease.OutCubic).Then(() => next.Position = Waiting);   // the window may have turned
        return current.Jump(Place, -40, reload);
    }
}

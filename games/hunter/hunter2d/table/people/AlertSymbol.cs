namespace Duzuvaro2D;

using SkiaSharp;
using Zolo.Engine;

/// <summary>The mark over a guard's head: a question while he searches, a call while he shoots.</summary>
public sealed class AlertSymbol : Node
{
    const float size = 46;

    readonly Picture search = Pictures.Get("hunter2d/figures/mark-search"), alert = Pictures.Get("hunter2d/figures/mark-alert");

    public AlertSymbol() : base("Alarm mark")
    {
        Size = new(size);
        Active = false;
    }

    public EnemyEntity? Guard { get; set; }

    public void Show(bool isAttack)
    {
        Active = true;
        this.FinishMotion();
        this.Punch(isAttack ? 0.5f : 0.25f, 0.3);
    }

    public void Hide()
    {
        this.FinishMotion();
        Active = false;
    }

    protected override void Draw(Painter painter) =>
        painter.Picture(Guard?.enemyState == EnemyEntity.State.Attacking ? alert : search, new SKRect(0, 0, Width, Height));
}

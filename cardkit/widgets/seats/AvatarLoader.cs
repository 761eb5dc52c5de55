using Zolo.Engine;

/// <summary>The living part of a seat: the turn's clock, glow, dealer badge and the crown of the highest score.</summary>
public class AvatarLoader : Component
{
    public const float TurnSeconds = 15;

    Tween? myTween;

    public TurnRing? loader { get; init; }
    public Node? Border2 { get; init; }
    public Node? Glow { get; init; }
    public Node? Dealer { get; init; }
    public Node? StarImage { get; init; }

    /// <summary>Starts the clock of a turn afresh; the callback comes only when the time runs out.</summary>
    public virtual void StartLoad(Action? _endCallback) => StartLoad(_endCallback, TurnSeconds);

    /// <summary>A clock of any length.</summary>
    /// <param name="isOwn">the person at the screen must act before it has run out</param>
    public void StartLoad(Action? _endCallback, float seconds, bool isOwn = false)
    {
        StopLoad();
        if (loader is not null) loader.Filled = 1;
        myTween = (loader?.RunOut(seconds, isOwn) ?? Node.Tween(seconds, static _ => { })).Then(() =>
        {
            StopLoad();
            _endCallback?.Invoke();
        });
    }

    public virtual void StopLoad()
    {
        myTween?.Stop();
        if (loader is not null) loader.Filled = 0;
    }

    public virtual void SetIndicator(bool _state) { if (Border2 is not null) Border2.Active = _state; }

    public virtual void ShowGlow(bool _state)
    {
        Show(Glow, _state);
        if (_state && Glow is { } glow && glow.Opacity == 1) glow.FadeTo(0.4f, 0.6).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
    }

    public virtual void ShowDealer(bool _state) => Show(Dealer, _state);

    /// <param name="_isOnRight">the crown sits on the left of the face instead of its right</param>
    public virtual void ShowTopScorerIndication(bool _state, bool _isOnRight)
    {
        if (StarImage is { Parent: { } seat } star)
        {
            float middle = loader?.X ?? seat.Width / 2, aside = Math.Abs(star.X - middle);
            star.X = _isOnRight ? middle - aside : middle + aside;
            star.Rotation = _isOnRight ? -14 : 14;
        }
        Show(StarImage, _state);
    }

    static void Show(Node? badge, bool shown)
    {
        if (badge is null || badge.Active == shown) return;
        badge.Active = shown;
        badge.StopMotion();
        badge.Opacity = 1;
        if (shown) badge.PopIn();
    }
}

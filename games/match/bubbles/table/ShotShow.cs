namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;

/// <summary>Shows what a shot has done: it flies, bubbles pop outwards from it, and then it rains.</summary>
public sealed class ShotShow(BubbleField field)
{
    /// <summary>Canvas units a second.</summary>
    const float speed = 1920, fireSpeed = 1300;

    const double betweenPops = 0.03, beforeRain = 0.06;

    public IEnumerator<Wait> Show(ShotOutcome shot) => shot.Type == ShootBubbleType.FIRE ? Burn(shot) : Land(shot);

    IEnumerator<Wait> Land(ShotOutcome shot)
    {
        var art = shot.Type == ShootBubbleType.BOMB ? Balls.Bomb : Balls.Of(shot.Color);
        Play(shot.Type == ShootBubbleType.BOMB ? "whoosh" : "card-slide", 0.9f);
        yield return Fly(shot.Path.Dots, art, speed);
        if (shot.Path.Cell is not { } cell)
        {
            // It reached nothing, and is lost.
            yield return Fly([shot.Path.Dots[^1], shot.Path.Dots[^1] with { Y = BubbleMatch.Launcher.Y + 600 }], art, speed);
            field.Shot = null;
            yield break;
        }
        field.Shot = null;
        field.Put(cell, new(BubbleType.NORMAL, shot.Color));
        if (!shot.HasMatched) Play("wood-soft", 0.7f);
        if (shot.BlackHole is { } hole)
        {
            field.Put(cell, null);
            Play("whoosh", 1);
            var (from, to) = (cell.Place, hole.Place);
            yield return field.Tween(0.35, part => field.Shot = (art, field.On(Vector2.Lerp(from, to, part)), Balls.Size * (1 - part))).Ease(Ease.InQuad);
            field.Shot = null;
        }
        else if (shot.Type == ShootBubbleType.BOMB)
        {
            Play("boom", 0.7f);
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        }
        field.ShakeCells(shot.Shaken);
        foreach (var type in shot.Heard) Speak(type);

        int link = 0;
        foreach (var change in Near(shot, cell.Place))
        {
            if (change.Kind == Change.Popped)
            {
                if (link > 0) yield return Wait.Seconds(betweenPops);
                field.DestroyBubbleWithPerticle(change.Cell, change.Before);
                AudioManager.instance?.PlayLink("pop", 0.8f, link++);
            }
            else field.Put(change.Cell, change.After);
        }
        Rain(shot);
        if (link > 0) yield return Wait.Seconds(beforeRain);
    }

    static IEnumerable<CellChange> Near(ShotOutcome shot, Vector2 hit) =>
        shot.Changes.Where(static change => change.Kind is Change.Popped or Change.Altered).OrderBy(change => Vector2.DistanceSquared(change.Cell.Place, hit));

    /// <summary>Everything pops as the fire comes by.</summary>
    IEnumerator<Wait> Burn(ShotOutcome shot)
    {
        Play("whoosh", 1);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        foreach (var type in shot.Heard) Speak(type);
        var flight = Fly(shot.Path.Dots, Balls.Fire, fireSpeed);
        var from = shot.Path.Dots[0];
        float flown = 0;
        int link = 0;
        foreach (var change in shot.Changes.Where(static change => change.Kind != Change.Fell))
        {
            float way = Vector2.Distance(from, change.Cell.Place);
            if (way > flown) yield return Wait.Seconds((way - flown) / fireSpeed);
            flown = MathF.Max(way, flown);
            if (change.Kind == Change.Popped)
            {
                field.DestroyBubbleWithPerticle(change.Cell, change.Before);
                AudioManager.instance?.PlayLink("pop", 0.8f, link++);
            }
            else field.Put(change.Cell, change.After);
        }
        if (!flight.IsDone) yield return flight;
        field.Shot = null;
        Rain(shot);
    }

    void Rain(ShotOutcome shot)
    {
        int fallen = 0;
        foreach (var change in shot.Changes)
        {
            if (change.Kind != Change.Fell) continue;
            field.Drop(change.Cell, change.Before);
            fallen++;
        }
        if (fallen == 0) return;
        Play("wood", 0.8f);
        for (int i = 0; i < Math.Min(fallen, 10); i++)
        {
            int link = i;
            field.After(0.32 + 0.045 * i, () => AudioManager.instance?.PlayLink("pocket", 0.5f, link));
        }
        if (fallen > 11) VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
    }

    Tween Fly(List<Vector2> dots, Picture art, float speed)
    {
        float length = 0;
        for (int i = 1; i < dots.Count; i++) length += Vector2.Distance(dots[i - 1], dots[i]);
        field.Shot = (art, field.On(dots[0]), Balls.Size);
        return field.Tween(length / speed, part => field.Shot = (art, field.On(At(dots, part * length)), Balls.Size)).Ease(Ease.Linear);
    }

    static Vector2 At(List<Vector2> dots, float way)
    {
        for (int i = 1; i < dots.Count; i++)
        {
            float step = Vector2.Distance(dots[i - 1], dots[i]);
            if (way <= step) return Vector2.Lerp(dots[i - 1], dots[i], step > 0 ? way / step : 1);
            way -= step;
        }
        return dots[^1];
    }

    static void Speak(BubbleType type) => Play(type switch
    {
        BubbleType.CHAINED or BubbleType.DOUBLE_CHAINED => "chips",
        BubbleType.COUNTER_BUBBLE => "tick",
        BubbleType.WATER_BUBBLE => "splash",
        BubbleType.SLIME => "pocket",
        BubbleType.ICE => "coin",
        _ => "",
    }, 0.7f);

    public static void Play(string sound, float volume)
    {
        if (sound.Length > 0) AudioManager.instance?.PlayAudioClip(sound, volume);
    }
}

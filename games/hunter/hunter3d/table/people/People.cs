namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Shows what the hunt does: who walks, who sees, who falls; with the sounds and sparks that belong to it.</summary>
sealed class People(SpaceView view, Outlook outlook, Hunt hunt, Particles effects) : Component
{
    const float room = 0.75f;

    static readonly Spray
        flash = Spray.Sparks with { Count = 12, Speed = (160, 420), Seconds = (0.12f, 0.3f) },
        blow = Spray.Sparks with { Count = 18, Colours = [Palette.Of(0xFFFFFF), Palette.Of(0xFFE07A)] },
        clash = Spray.Sparks with { Count = 22, Speed = (200, 520), Colours = [Palette.Of(0xFFFFFF), Palette.Of(0xBFE8FF)] };

    readonly List<Guard> guards = [];
    readonly GardenLook garden = new(view.Space, hunt.Level, outlook);
    HunterLook hunter = null!;
    Label? advice;

    protected override void Awake() => hunter = new(view.Space, hunt.Player);

    protected override void Start()
    {
        LevelManager.levelManager!.OnLevelLoaded += Build;
        Scene.Root.Turned += garden.Build;
        hunt.Level.EntryClosed += Close;
        hunt.Player.Struck += Strike;
        hunt.Player.Hurt += () =>
        {
            Play(HunterSounds.Hurt);
            effects.Burst(flash with { Colours = [Palette.Of(0xFF5A5A), Palette.Of(0xFFD0C0)] }, At(hunt.Player.Position));
        };
    }

    void Build()
    {
        foreach (var guard in guards) guard.Remove();
        guards.Clear();
        for (int i = 0; i < hunt.Level.enemyList.Count; i++)
        {
            var guard = new Guard(view, outlook, hunt.Level, hunt.Level.enemyList[i], i);
            guards.Add(guard);
            guard.Enemy.Fired += () =>
            {
                Play(HunterSounds.Shot);
                effects.Burst(flash, At(guard.Muzzle));
            };
        }
        garden.Build();
    }

    void Close(Block block)
    {
        garden.Close(block);
        Play(HunterSounds.Gate);
    }

    void Strike(Enemy guard, bool falls)
    {
        Play(falls ? HunterSounds.Strike : HunterSounds.Shield);
        var place = At(guard.Position + new Vector3(0, 0.7f, 0));
        effects.Burst(falls ? blow : clash, place);
        if (!falls) Advise(place - new Vector2(0, 120));
    }

    /// <summary>Over a shield that has held.</summary>
    void Advise(Vector2 place)
    {
        const float room = 170, header = 150;
        advice?.Destroy();
        advice = effects.Add(new Label("From behind!", 46, 800, Palette.Gold) { Outline = (Palette.Plum, 5) });
        advice.At(Math.Clamp(place.X, room, effects.Width - room), MathF.Max(place.Y, header)).TakesInput = false;
        advice.PopIn();
        advice.FadeTo(0, 0.3).After(1.8).Then(advice.Destroy);
    }

    Vector2 At(Vector3 place) => view.Position + view.ToView(place);
    static void Play(string clip) => AudioManager.instance?.PlayAudioClip(clip, 1);

    /// <summary>Guards who meet make room for each other, to be seen as two.</summary>
    Vector3 Sidestep(Guard guard)
    {
        var step = Vector3.Zero;
        foreach (var other in guards)
        {
            if (other == guard || !other.Enemy.isActive) continue;
            var way = guard.Enemy.Position - other.Enemy.Position;
            float distance = way.Length();
            if (distance < room) step += (distance > 0.01f ? way / distance : Headings.Way(guards.IndexOf(guard) * 77)) * (room - distance) / 2;
        }
        return step;
    }

    protected override void LateUpdate()
    {
        float time = (float)Scene.LoopNow;
        garden.Fit(view.Width > Scene.Root.Width + 1, view.Height > Scene.Root.Height + 1);
        hunter.Update(time, World.Delta);
        foreach (var guard in guards) guard.Sidestep = Vector3.Lerp(guard.Sidestep, Sidestep(guard), MathF.Min(1, World.Delta * 10));
        for (int i = guards.Count - 1; i >= 0; i--)
        {
            guards[i].Update(time, World.Delta);
            if (!guards[i].IsOver) continue;
            guards[i].Remove();
            guards.RemoveAt(i);
        }
    }
}

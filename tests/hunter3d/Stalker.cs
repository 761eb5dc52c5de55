namespace Zolo.Tests;

using System.Numerics;
using Hunter;
using static Hunter.Enemy.EnemyState;

/// <summary>
/// Hunts by taps alone, and knows only what a player sees: who stands where, where each guard looks, and how far. It waits
/// behind blocks, strikes when the way is out of sight, and takes shields from behind.
/// </summary>
sealed class Stalker(Hunt hunt, int seed)
{
    const float frame = 1 / 60f, pace = 5, reaction = 0.25f;

    readonly Random luck = new(seed);
    double waiting;

    PlayerController Player => hunt.Player;
    LevelController Garden => hunt.Level;
    IReadOnlyList<Enemy> Guards => Garden.enemyList;

    public double Time => hunt.Now;
    public float Health => Player.playerHealth;
    public bool IsAlive => Player.isAlive;

    public static Stalker In(GridData data, int index, int seed)
    {
        var hunt = new Hunt(new Random(seed)) { lastLevelNumber = index };
        hunt.Level.BuildLevel(data, static (_, _, _, _) => { });
        hunt.Level.LoadPlayerAndEnemy();
        return new(hunt, seed);
    }

    /// <summary>Says whether the level was won.</summary>
    public bool Play(double most = 240)
    {
        double next = 1.5;
        while (Player.isAlive && Guards.Count > 0 && hunt.Now < most)
        {
            hunt.Step(frame);
            foreach (var person in Guards.Append<Person>(Player))
                Assert.True(Garden.GetGridCellFromWorldPos(person.Position) is { isWalkable: true }
                    || !person.isActive, $"{person} stands in a block at {person.Position}");
            if (hunt.Now < next || Guards.Count == 0) continue;
            next = hunt.Now + reaction;
            Decide();
        }
        return Player.isAlive && Guards.Count == 0;
    }

    void Decide()
    {
        if (Player.playerState == PlayerState.attacking && Player.target is { } prey)
        {
            // A shield that has turned to him is no use.
            if (!IsShieldBefore(prey, Player.Position) || Vector3.Distance(prey.Position, Player.Position) > 3) return;
            Hide();
            return;
        }
        if (Player.playerState == PlayerState.walking && !IsSeen(Player.Position, 0)) { waiting = 0; return; }
        waiting += reaction;
        var best = Guards.Select(guard => (Guard: guard, Risk: Risk(guard))).MinBy(static choice => choice.Risk);
        // The fewer shots he can still take, the more patient he is.
        if (best.Risk < 0.1 + 0.15 * Player.playerHealth / Player.healthAmount + waiting * 0.03) Tap(best.Guard.Position);
        else if (IsSeen(Player.Position, 0.4f) || waiting > 5) Hide();
    }

    void Tap(Vector3 place)
    {
        waiting = 0;
        Player.HandleInput(place);
    }

    bool IsShieldBefore(Enemy guard, Vector3 place) =>
        guard.data.enemyType == EnemyType.guard && Vector3.Dot(Vector3.Normalize(place - guard.Position), guard.Forward) > 0.6f;

    /// <summary>Whether anybody's cone lies over a place, or nearly so.</summary>
    bool IsSeen(Vector3 place, float margin) => Guards.Any(guard => Sees(guard, place, margin));

    bool Sees(Enemy guard, Vector3 place, float margin)
    {
        var way = place - guard.Position;
        float turn = MathF.Abs(Headings.Between(guard.Heading, Headings.Of(way)));
        return way.Length() < guard.data.sightRange + margin && turn < guard.data.viewAngle / 2 + margin * 40 && Garden.IsClear(guard.Position, place);
    }

    /// <summary>Seconds in somebody's sight on the way to a guard.</summary>
    double Risk(Enemy guard)
    {
        if (Garden.FindPath(Player.Position, guard.Position, false) is not { Count: > 0 } path) return 100;
        // Whoever is on his way here is best awaited behind a corner.
        double risk = guard.enemyState switch { shooting => 0.2, petrol => 0,
            _ => Vector3.Distance(guard.Position, Player.Position) > 3 ? 0.1 : -0.2 }, length = 0;
        var last = Player.Position;
        foreach (var corner in path)
        {
            var point = corner + new Vector3(0.5f, 0, 0.5f);
            float step = Vector3.Distance(last, point);
            length += step;
            if (IsSeen(point, 0.3f)) risk += step / pace;
            last = point;
        }
        var before = path.Count > 1 ? path[^2] + new Vector3(0.5f, 0, 0.5f) : Player.Position;
        if (IsShieldBefore(guard, before)) risk += 5;
        return risk + length * 0.012;
    }

    /// <summary>To the nearest place out of sight; after a long wait to any other one.</summary>
    void Hide()
    {
        bool isBored = waiting > 5;
        var place = Garden.wayPoints.Where(point => !IsSeen(point, 0.6f))
            .OrderBy(point => isBored ? luck.NextSingle() : Vector3.Distance(point, Player.Position) + luck.NextSingle()).FirstOrDefault(Player.Position);
        if (isBored) waiting = 2;
        Player.HandleInput(place);
    }
}

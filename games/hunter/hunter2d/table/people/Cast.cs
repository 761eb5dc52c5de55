namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Brings on who plays, each with all that belongs to him, and keeps the layers of the ground in order.</summary>
sealed class Cast
{
    const float guardSize = 98, hunterSize = 106;

    static readonly SKColor calm = Palette.Of(0xFFC21A), searching = Palette.Of(0xFF8A1F), shooting = Palette.Of(0xF5294A);

    /// <summary>What tells the kinds of guards apart, besides their hats.</summary>
    readonly record struct Kind(string Figure, float Sight, Vector2 March, Vector2 Alarmed, float Delay, float FireRate);

    static readonly Kind[] kinds =
    [
        new("guard-a", 2.4f, new(0.7f, 1), new(1.6f, 2), 0.36f, 0.55f),
        new("guard-b", 2.75f, new(0.8f, 1.15f), new(1.8f, 2.3f), 0.3f, 0.45f),
        new("guard-c", 3.1f, new(0.9f, 1.25f), new(2, 2.6f), 0.22f, 0.35f),
    ];

    readonly Node cones = new("Cones"), fallen = new("Fallen"), figures = new Node("Figures").With(new DepthOrder());
    readonly Node world;
    readonly RouteLine route = new();
    readonly TargetMark target = new();

    public Cast(Node world)
    {
        world.Add(Ground.Meadow).Yard = () => Ground.Bounds;
        world.Add(Ground);
        world.Add(cones);
        world.Add(route);
        world.Add(Ground.Blocks);
        world.Add(fallen);
        world.Add(Coins);
        world.Add(target);
        world.Add(figures);
        // Nothing of it is touched by itself: the finger means a place on the ground.
        foreach (var layer in world.Children) layer.TakesInput = false;
        this.world = world;
    }

    /// <summary>The window has turned, and the yard with it.</summary>
    public void Turn()
    {
        foreach (var layer in world.Children)
        {
            layer.Position = Duzuvaro2D.Ground.Turned(layer.Position);
            foreach (var child in layer.Children) child.Position = Duzuvaro2D.Ground.Turned(child.Position);
        }
    }

    public GroundView Ground { get; } = new();
    public Node Coins { get; } = new("Coins");

    /// <param name="grace">so many seconds later than his kind he shoots</param>
    public EnemyEntity AddGuard(EnemyEntity.EnemyType type, Vector2 place, float heading, bool isActive = true, float grace = 0)
    {
        var kind = kinds[(int)type];
        var animation = new AvatarAnimationSystem(kind.Figure, guardSize) { Pace = 0.6f };
        var mark = new AlertSymbol();
        var guard = new EnemyEntity
        {
            enemyType = type, activeOnStart = isActive, position = place, heading = heading, animationSystem = animation, alertSymbolSR = mark,
            marchMoveSpeed = kind.March, alertMoveSpeed = kind.Alarmed, initialShootDelay = kind.Delay + 2 * grace, fireRate = kind.FireRate + grace,
        };
        guard.fovSystem = new FieldOfView { enemyEntity = guard, viewRadius = kind.Sight, meshResolution = 2,
            edgeDistanceThreshold = 0.25f, idleColor = calm, searchingColor = searching, foundColor = shooting };
        mark.Guard = guard;
        animation.Mover = guard;

        var figure = Figure(kind.Figure, guardSize).Tagged(InputManager.EnemyTag);
        figure.Add(mark).At(guardSize / 2, -16);
        figure.Attach(animation);
        figure.Attach(guard);
        figures.Add(figure);
        cones.Add(new Node("Cone").With(guard.fovSystem));
        return guard;
    }

    public Player AddHunter(Vector2 place)
    {
        var animation = new AvatarAnimationSystem(AvatarAnimationSystem.HunterFigure, hunterSize);
        var health = new PlayerHealthSystem { bodySprite = animation };
        var hunter = new Player
        {
            position = place, heading = 90, playerHealthSystem = health, animationSystem = animation, lr = route, attackSpriteTransform = target,
            moveSpeed = 5.5f, hitboxSize = new(0.9f, 0.75f),
        };
        animation.Mover = hunter;
        var figure = Figure("Hunter", hunterSize);
        figure.Attach(animation);
        figure.Attach(hunter);
        figure.Attach(health);
        figures.Add(figure);
        return hunter;
    }

    static Node Figure(string name, float size) => new Node(name).Sized(size, size).Pivoted(0.5f, 0.95f);

    /// <summary>Who has fallen lies there, tilted one way or the other, but never on his head.</summary>
    public void LeaveBehind(Mover mover, float turn, float scale)
    {
        var art = mover is EnemyEntity guard
            ? AvatarAnimationSystem.Of(kinds[(int)guard.enemyType].Figure, "fallen")
            : Blush.Of(AvatarAnimationSystem.Of(AvatarAnimationSystem.HunterFigure, "hurt"), 1);
        var body = fallen.Add(new Image(art) { Mirrored = turn >= 180 });
        float tilt = turn % 180 / 3 - 30;
        body.Sized(guardSize * 0.9f, guardSize * 0.9f).At(Duzuvaro2D.Ground.ToLayer(mover.position)).Turned(mover is Player ? tilt + 80 : tilt);
        body.Scale = new(scale * 0.7f);
        body.ScaleTo(scale, 0.18).Ease(Ease.OutBack);
    }

    /// <summary>Who stands lower on the screen stands in front.</summary>
    sealed class DepthOrder : Component
    {
        protected override void LateUpdate()
        {
            var all = Node.Children;
            for (int i = 1; i < all.Count; i++)
                for (int j = i; j > 0 && all[j].Y < all[j - 1].Y; j--) all[j].SetIndex(j - 1);
        }
    }
}

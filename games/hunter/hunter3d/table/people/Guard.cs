namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Enemy.EnemyState;
using static Zolo.Look.Palette;

enum Mood { Calm, Searching, Alarmed }

/// <summary>A guard as one sees him: the figure, what he sees, and the signs over his head.</summary>
sealed class Guard
{
    const float fall = 0.55f, vanish = 0.3f, recoil = 0.12f;

    static readonly SKColor alarmed = Of(0xFFB4A8);

    readonly Figure figure;
    readonly FeildOfView cone;
    readonly Node exclamation, question, crosshair;
    float fallen, fired = 1;

    public Guard(SpaceView view, Outlook outlook, LevelController level, Enemy enemy, int number)
    {
        Enemy = enemy;
        figure = new(view.Space, enemy.data.enemyType == EnemyType.guard ? Cast.Shieldman : number % 2 == 0 ? Cast.Rifleman : Cast.Musketeer);
        cone = new(view.Space, level, enemy);
        exclamation = Mark("hunter3d/mark-alert", 64);
        question = Mark("hunter3d/mark-search", 56);
        crosshair = view.Pin(new Image("hunter3d/crosshair").Sized(96, 96), () => enemy.Position + new Vector3(0, 0.7f, 0)).Hidden();
        enemy.Fired += () => fired = 0;

        Node Mark(string art, float size) => view.Pin(new Image(art).Sized(size, size), () => enemy.Position + outlook.Seen(0, 2.25f, 0.6f)).Hidden();
    }

    public Enemy Enemy { get; }

    /// <summary>He has fallen and is gone.</summary>
    public bool IsOver => fallen > fall + vanish;

    /// <summary>Where he is shown beside others who stand on the same spot.</summary>
    public Vector3 Sidestep { get; set; }

    /// <summary>The mouth of his gun.</summary>
    public Vector3 Muzzle => Enemy.Position + Enemy.Forward * 0.75f + new Vector3(0, 0.75f, 0);

    Mood Mood => Enemy.enemyState switch { shooting => Mood.Alarmed, chasing or hardChase => Mood.Searching, _ => Mood.Calm };

    public void Update(float time, float passed)
    {
        if (!Enemy.isActive) fallen += passed;
        fired += passed;
        float speed = (Enemy as EnemyController)?.movementSpeed ?? Enemy.speed;
        figure.Act = !Enemy.isActive ? Act.Fall : Enemy.enemyState == shooting ? Act.Aim : speed > 0 ? Act.Run : Act.Stand;
        figure.Pace = speed;
        figure.Colour = Enemy.isChaseColor ? alarmed : SKColors.White;
        figure.ToolGlow = Enemy is EnemyController { isShieldGlowing: true } ? 2 : 0;
        figure.Size = 1 - Math.Clamp((fallen - fall) / vanish, 0, 1);
        // The shot throws him back a little.
        figure.Position = Enemy.Position + Sidestep - Enemy.Forward * recoil * MathF.Max(0, 1 - fired * 5);
        figure.Heading = Enemy.Heading;
        figure.Pose(time, passed);
        cone.Visible = Enemy.isActive;
        if (Enemy.isActive) cone.DrawFieldOfView(Mood);

        exclamation.Active = Enemy.isActive && (Enemy.exclamation || Mood == Mood.Alarmed);
        question.Active = Enemy.isActive && !exclamation.Active && Mood == Mood.Searching;
        crosshair.Active = Enemy.targetCrooshair;
        crosshair.Rotation = time * 60;
    }

    public void Remove()
    {
        figure.Remove();
        cone.Remove();
        exclamation.Destroy();
        question.Destroy();
        crosshair.Destroy();
    }
}

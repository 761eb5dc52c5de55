namespace Hunter;

using Zolo.Engine;

/// <summary>The hunter as one sees him, with the way he has before him. The more he is wounded, the redder he grows.</summary>
sealed class HunterLook
{
    const float strike = 0.22f, hit = 0.2f, vanish = 0.9f;

    readonly PlayerController player;
    readonly Blush blush = new(Cast.Hunter);
    readonly Figure figure;
    readonly Route route;
    float struck = 1, hurt = 1, gone;

    public HunterLook(Space space, PlayerController player)
    {
        this.player = player;
        figure = new(space, blush.Costume);
        route = new(space);
        player.Struck += (_, _) => struck = 0;
        player.Hurt += () => hurt = 0;
    }

    public void Update(float time, float passed)
    {
        struck += passed;
        hurt += passed;
        gone = player.isActive ? 0 : gone + passed;
        figure.Act = !player.isAlive ? Act.Fall : struck < strike ? Act.Strike : hurt < hit ? Act.Hit : player.isRunning ? Act.Run : Act.Stand;
        figure.Pace = player.speed;
        blush.Redness = 1 - Math.Clamp(player.playerHealth / player.healthAmount, 0, 1);
        figure.Position = player.Position;
        figure.Heading = player.Heading;
        // Before play he waits at the gate; a fallen one vanishes after a while.
        figure.Visible = player.isActive || !player.isAlive && gone < vanish || player.isWaiting;
        figure.Pose(time, passed);
        route.Show(player.Line, time);
    }
}

namespace TicTacToe;

using Zolo.Engine;

/// <summary>A sign that appears somewhere in its parent, plays its motion, and appears again somewhere else.</summary>
public abstract class BGAnim : Component
{
    readonly Image image = new();

    public required IReadOnlyList<Picture> sprites { get; init; }

    /// <summary>Seconds; each one takes up to half as long again, so that they do not move in step.</summary>
    public float duration { get; set; } = 1;

    protected override void Start()
    {
        Node.Add(image).Fill();
        duration += World.Random.NextSingle() * duration / 2;
        Run(Life());
    }

    IEnumerator<Wait> Life()
    {
        while (true)
        {
            image.Art = sprites[World.Random.Next(sprites.Count)];
            Node.Scale = new(0);
            Node.Position = Node.Parent!.Size * new System.Numerics.Vector2(World.Random.NextSingle(), World.Random.NextSingle());
            yield return Motion();
        }
    }

    protected abstract Awaited Motion();
}

/// <summary>Grows, turns a little, and shrinks again.</summary>
public sealed class BGAnim01 : BGAnim
{
    /// <summary>Degrees a second, to either side.</summary>
    public float rotSpeed { get; set; } = 2;

    protected override void Awake() => rotSpeed *= World.Random.Next(2) * 2 - 1;

    Tween? motion;

    protected override void Update()
    {
        // It rests like endless motions, though each of its own has an end.
        if (World.LoopsRest)
        {
            motion?.Pause();
            return;
        }
        motion?.Play();
        Node.Rotation += rotSpeed * World.Delta;
    }

    protected override Awaited Motion() => motion = Node.ScaleTo(1, duration).Repeat(2, Loop.ThereAndBack);
}

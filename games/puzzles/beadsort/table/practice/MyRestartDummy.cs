using Zolo.Engine;

/// <summary>Makes its button open the scene afresh.</summary>
public sealed class MyRestartDummy : Component
{
    protected override void Start() => ((Button)Node).Clicked = () =>
    {
        var (world, old) = (World, Scene);
        world.Close(old);
        world.Open((Scene)Activator.CreateInstance(old.GetType())!);
    };
}

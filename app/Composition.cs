using Zolo.Engine;

namespace Zolo.App;

/// <summary>What makes a bare world into Zolo. The program, <c>./stage</c> and the tests all use it.</summary>
public static class Composition
{
    /// <summary>Adds what stays loaded for the whole run.</summary>
    public static void Compose(World world)
    {
    }

    /// <summary>What a player sees first.</summary>
    public static Scene FirstScene() => new LogoScene();
}

using Zolo.Engine;
using Zolo.Look;

namespace Zolo.App;

/// <summary>The room with the house's sign, until the lobby opens.</summary>
public sealed class LogoScene : Scene
{
    public LogoScene() => Name = "logo";

    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new Image("look/logo").Anchored(0.5f, 0.5f).Sized(440, 220));
    }
}

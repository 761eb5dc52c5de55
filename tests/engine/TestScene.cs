namespace Zolo.Tests;

using Zolo.Engine;

/// <summary>A scene whose content a test gives as a few lines.</summary>
sealed class TestScene(Action<Stage>? build = null) : Scene
{
    protected override void Build(Stage stage) => build?.Invoke(stage);
}

/// <summary>Writes down which of its hooks ran, in order.</summary>
class Diary(string name, List<string> lines, int order = 0) : Component
{
    public override int Order => order;
    protected override void Awake() => lines.Add(name + " awake");
    protected override void OnEnable() => lines.Add(name + " on");
    protected override void Start() => lines.Add(name + " start");
    protected override void OnDisable() => lines.Add(name + " off");
    protected override void OnDestroy() => lines.Add(name + " gone");
}

namespace QueltLobby;

using MatchMakingAnimation;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Shown when a game for coins opens: the draw of its players.</summary>
public sealed class MatchmakingScene : Scene
{
    public const string Path = "match_making_lobby_scene";

    public MatchmakingScene() => Name = Path;

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["online/faces/*", "hub/effects/ray-wheel@640", "online/versus"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        var menu = stage.Add(new MatchMakingMenu());
        stage.Turned += menu.FollowLight;
        stage.Attach(new MatchmakingLobby(menu));
    }
}

namespace ZoloLobbyV2;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The games that are played over the network; a tap opens one without touching the main lobby's lists.</summary>
public sealed class NewMultiplayerLobby : Component
{
    readonly Label title = Texts.Title("Online games");
    readonly RoundButton back = new("back", static () => GameManager.Instance?.GoToLobby(null));
    readonly Grid grid = new(3, new(GameButton.TileWidth, GameButton.TileHeight), 20) { Pivot = Vector2.Zero };
    ScrollView scroll = null!;

    protected override void Start()
    {
        foreach (var game in (GameManager.Instance?.AllGames ?? []).Where(static game => game.GameType == Game.Type.ONLINE))
        {
            var button = new GameButton { OnGameButtonClicked = _ => GameManager.Instance?.OpenGame(game) };
            button.SetGame(game);
            grid.Add(button);
        }
        scroll = Node.Add(new ScrollView(grid) { FadeEdge = 26 });
        Node.Add(title);
        Node.Add(back);
        World.Screen.Resized += Arrange;
        Arrange();
    }

    protected override void OnDestroy() => World.Screen.Resized -= Arrange;

    void Arrange()
    {
        const float bar = 112;
        var page = new Page(Node.Size);
        title.Position = new(page.Size.X / 2, 56);
        back.Position = new(page.Margin + 34, 56);
        grid.Columns = page.Columns;
        scroll.Pivot = Vector2.Zero;
        scroll.Position = new(page.Margin - 20, bar);
        scroll.Size = new(page.Room + 40, page.Size.Y - bar);
        grid.X = 20;
    }
}

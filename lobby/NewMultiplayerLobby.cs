namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The games that are played over the network; a tap opens one without touching the main lobby's lists.</summary>
public sealed class NewMultiplayerLobby : Component
{
    protected override void Start()
    {
        var page = new Page(Node.Size);
        var grid = new Grid(page.Columns, new(GameButton.TileWidth, GameButton.TileHeight));
        foreach (var game in (GameManager.Instance?.AllGames ?? []).Where(static game => game.GameType == Game.Type.ONLINE))
        {
            var button = new GameButton { OnGameButtonClicked = _ => GameManager.Instance?.OpenGame(game) };
            button.SetGame(game);
            grid.Add(button);
        }
        Node.Add(grid).At(page.Size.X / 2, 140 + grid.Height / 2);
        Node.Add(Texts.Title("Online games")).At(page.Size.X / 2, 56);
        Node.Add(new RoundButton("back", static () => GameManager.Instance?.GoToLobby(null))).At(page.Margin + 34, 56);
    }
}

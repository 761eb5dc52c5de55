namespace QueltLobby;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>The lobby of the games for coins: the player and free coins above, one tile for each game.</summary>
public sealed class CoinLobbyScene(IReadOnlyList<Game>? games = null) : Scene
{
    public override Orientation Orientation => Orientation.Landscape;

    protected override void Build(Stage stage)
    {
        stage.Room();
        // Wider than the tiles, so that their shadows aren't cut.
        var page = new Column(0, 20) { FitsContent = true, Width = 1256 };
        var tiles = page.Add(new Grid(5, new(227, 268), 20));
        stage.Add(new ScrollView(page) { FadeEdge = 20 }.Fill(12, 114, 12, 0));

        stage.Add(new RoundButton("back", static () => GameManager.Instance?.GoToLobby(null)).At(66, 57));
        var purse = stage.Add(new PlayerPlate()).Pivoted(0, 0).At(124, 15);

        var offer = stage.Add(new Inset { Radius = 30, Depth = 0.5f }.Named("Free coins")).Pivoted(0, 0).Sized(475, 91).At(526, 15);
        var chest = offer.Add(new Image("table/chips/chest-open", "Chest")).Sized(90, 88).At(81, 43);
        var film = offer.Add(PushButton.Primary("Free Coin", sign: "film")).Sized(300, 77).At(314, 46);

        var settings = stage.Add(new RoundButton("gear", name: "Settings").At(1214, 57));
        var share = AndroidShare.IsPossible ? stage.Add(new RoundButton("share", name: "Share").At(1134, 57)) : null;
        string community = OnlineSettings.Current.CommunityURL;
        var group = community.Length > 0 ? stage.Add(new RoundButton("people", name: "Community").At(share is null ? 1134 : 1054, 57)) : null;

        var reward = new CoinRewardMenu(purse.Coin);
        stage.Attach(new LobbyManager
        {
            AllGames = games ?? [], Tiles = tiles, Purse = purse, m_CoinRewardMenu = reward, m_VideoAdsButton = film, FreeCoinIcon = chest,
            m_SettingButton = settings, m_ShareButton = share, m_JoinFbGroupButton = group, CommunityURL = community,
        });
        stage.Host(reward);
    }
}

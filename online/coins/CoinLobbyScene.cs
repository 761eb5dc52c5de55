namespace QueltLobby;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>The lobby of the games for coins: the player and free coins above, one tile for each game.</summary>
public sealed class CoinLobbyScene(IReadOnlyList<Game>? games = null) : Scene
{
    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        var page = new Column(0, 20) { FitsContent = true };
        var tiles = page.Add(new Grid(5, new(227, 268), 20)).Pivoted(0.5f, 0);
        stage.Add(new ScrollView(page) { FadeEdge = 20 }).Pivoted(0, 0).Sized(720, 1074).At(0, 206).Wide(12, 114, 1256, 606);
        stage.Turned += Arrange;
        Arrange();

        stage.Add(new RoundButton("back", static () => GameManager.Instance?.GoToLobby(null)).At(62, 57).Wide(66, 57));
        var purse = stage.Add(new PlayerPlate()).Pivoted(0, 0).At(116, 15).Wide(124, 15);

        var offer = stage.Add(new Inset { Radius = 30, Depth = 0.5f }.Named("Free coins")).Pivoted(0, 0).Sized(475, 91).At(122, 114).Wide(526, 15);
        var chest = offer.Add(new Image("table/chips/chest-open", "Chest")).Sized(90, 88).At(81, 43);
        var film = offer.Add(PushButton.Primary("Free Coin", sign: "film")).Sized(300, 77).At(314, 46);

        var settings = stage.Add(new RoundButton("gear", name: "Settings").At(658, 57).Wide(1214, 57));
        var share = AndroidShare.IsPossible ? stage.Add(new RoundButton("share", name: "Share").At(578, 57).Wide(1134, 57)) : null;
        string community = OnlineSettings.Current.CommunityURL;
        var group = community.Length > 0 ? stage.Add(new RoundButton("people", name: "Community").At(658, 159).Wide(share is null ? 1134 : 1054, 57)) : null;

        var reward = new CoinRewardMenu(purse.Coin);
        stage.Attach(new LobbyManager
        {
            AllGames = games ?? [], Tiles = tiles, Purse = purse, m_CoinRewardMenu = reward, m_VideoAdsButton = film, FreeCoinIcon = chest,
            m_SettingButton = settings, m_ShareButton = share, m_JoinFbGroupButton = group, CommunityURL = community,
        });
        stage.Host(reward);

        void Arrange()
        {
            page.Width = stage.IsWide ? 1256 : 720;   // wider than the tiles, so that their shadows aren't cut
            tiles.Columns = stage.IsWide ? 5 : 3;
            tiles.Scale = new(stage.IsWide ? 1 : 0.92f);
        }
    }
}

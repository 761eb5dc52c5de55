namespace Zolo.Showcase;

using MatchMakingAnimation;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The draw of a match's players, again and again with one more, up to six.</summary>
public sealed class DrawScene : Scene
{
    static readonly PlayerData[] people =
    [
        .. new[] { ("Riya Sen", "fox"), ("Malik", "man-headphones"), ("Zuri", "woman-curls"),
            ("Pim", "panda"), ("Maximiliane Featherstonehaugh", "woman-blonde"), ("Olive", "owl") }
            .Select(static (one, i) => new PlayerData(one.Item1, (12 + 3 * i).ToString(), Pictures.Get("hub/faces/" + one.Item2))),
    ];

    public DrawScene() => Name = "showcase_draw";

    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        var menu = stage.Add(new MatchMakingMenu { BottomText = "Win UPTO 1200" });
        stage.Turned += menu.FollowLight;
        stage.Attach(new Rounds(menu));
    }

    sealed class Rounds(MatchMakingMenu menu) : Component
    {
        protected override void Start() => Begin(2);

        void Begin(int players)
        {
            menu.CoinImage.Filled = 0;
            menu.MatchStartCountDown(60, null);
            menu.SetPlayersWithSpawnCoin([.. people[..players]], () => After(1.5, () => Begin(players == people.Length ? 2 : players + 1)));
        }
    }
}

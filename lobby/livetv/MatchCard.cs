namespace ZOLOTV;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>How a match looks in the TV lobby: the players in a row on the colours of their game.</summary>
public sealed class MatchCard : Button
{
    public const float CardHeight = 268;

    const float band = 62, seatsWide = 568;

    readonly Tone ground;
    readonly Node foot;

    public MatchCard(Game? game) : base("Live match")
    {
        var icon = GameIcon.Of(game);
        ground = icon.Ground;
        foot = Add(new Node("Foot")).Anchored(0.5f, 1);
        foot.Add(new Image(icon.Subject)).Sized(50, 50).Anchored(0, 0.5f).At(52, 0);
        var name = foot.Add(new Label("", 28, 800)).Pivoted(0, 0.5f).Anchored(0, 0.5f).At(88, 0);
        var live = foot.Add(new LivePlate()).Anchored(1, 0.5f).At(-110, 0);
        Info = Attach(new MatchInfo
        {
            MainButton = this, GameName = name, Views = live.Views, TeamConfig = Teams,
            TwoPlayerConfig = static () => Seats(2), ThreePlayerConfig = static () => Seats(3),
            FourPlayerConfig = static () => Seats(4), FivePlayerConfig = static () => Seats(5),
        });
    }

    public MatchInfo Info { get; }

    protected override void Resized()
    {
        if (foot is not null) foot.Size = new(Width, band);
    }

    protected override void Draw(Painter painter)
    {
        GameTile.DrawGround(painter, ground, Width, Height, band, Depth);
        foot.Position = new(0, -GameTile.Lip - band / 2 + (Depth > 0.5f ? 5 : 0));
    }

    static Node Layout() => new Node("Players").Sized(seatsWide, 180).Anchored(0.5f, 0).At(0, 106);

    static Node Seats(int count)
    {
        var row = Layout();
        float scale = Math.Min(1, seatsWide / count / 142);
        for (int seat = 0; seat < count; seat++)
        {
            var view = row.Add(new SeatView()).Scaled(scale).At(seatsWide / 2 + (seat - (count - 1) / 2f) * Math.Min(190, seatsWide / count), 52);
            view.Avatar.ScoreText!.Tag = MatchInfo.SCORE_TAG;
        }
        return row;
    }

    /// <summary>Two against two, with one score for both teams. Partners sit opposite each other at the table, and beside each other here.</summary>
    static Node Teams()
    {
        var row = Layout();
        foreach (float x in (float[])[66, 368, 200, 502])
        {
            var view = row.Add(new SeatView()).At(x, 60);
            view.Avatar.HideScorePanel();
        }
        // Down in the band, between the name and the viewers.
        row.Add(new Label("", 24, 800, Palette.Gold).Tagged(MatchInfo.SCORE_TAG)).At(seatsWide / 2 + 34, 213);
        return row;
    }
}

namespace ZOLOTV;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloLobbyV2;

/// <summary>How a match looks in the TV lobby: the players in a row on the colours of their game.</summary>
public sealed class MatchCard : Button
{
    public const float CardHeight = 300;

    const float seatsWide = 540, seatsMiddle = 150;

    readonly GameIcon icon;

    public MatchCard(Game? game) : base("Live match")
    {
        icon = game is null ? GameIcon.Of("call-break") : GameIcon.Of(game);
        Add(new Image(icon.Subject)).Sized(64, 64).At(56, 48);
        var name = Add(Texts.Title("", 32)).Pivoted(0, 0.5f).At(98, 46);
        name.Lip = (icon.Lip, 3);
        var live = Add(new LivePlate()).Anchored(1, 0).At(-124, 46);
        Info = Attach(new MatchInfo
        {
            MainButton = this, GameName = name, Views = live.Views, TeamConfig = Teams,
            TwoPlayerConfig = static () => Seats(2), ThreePlayerConfig = static () => Seats(3), FourPlayerConfig = static () => Seats(4), FivePlayerConfig = static () => Seats(5),
        });
    }

    public MatchInfo Info { get; }

    protected override void Draw(Painter painter) => GameTile.Draw(painter, icon, Width, Height, 0, Depth);

    static Node Layout() => new Node("Players").Sized(seatsWide, 180).Anchored(0.5f, 0).At(0, seatsMiddle + 35);

    static Node Seats(int count)
    {
        var row = Layout();
        float scale = Math.Min(1, seatsWide / count / 140);
        for (int seat = 0; seat < count; seat++)
        {
            var view = row.Add(new SeatView()).Scaled(scale).At(seatsWide * (seat + 0.5f) / count, 50);
            view.Avatar.ScoreText!.Tag = MatchInfo.SCORE_TAG;
        }
        return row;
    }

    /// <summary>Two against two; players who sit across from each other are a team.</summary>
    static Node Teams()
    {
        var row = Layout();
        foreach (float x in (float[])[50, 160, 360, 470])
        {
            var view = row.Add(new SeatView()).Scaled(0.84f).At(x, 50);
            view.Avatar.HideScorePanel();
        }
        row.Add(Texts.Title("", 32).Tagged(MatchInfo.SCORE_TAG)).At(seatsWide / 2, 150);
        return row;
    }
}

namespace Match3;

using Zolo.CardKit;
using Zolo.CardLines;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A wide table between the player and the bot.</summary>
public sealed class Match3Scene : Scene
{
    const string rules = """
        Drag a card onto a free cell, or click both. Each line of three that it completes is yours: across, up or slanting, whoever laid the others.

        <b>Combo:</b> two lines with one card pay three times as much, three lines four times.

        You have 30 seconds a turn. When the table is full, the higher score wins.
        """;

    const float left = 143, right = 1137;

    public Match3Scene() => Name = "match3_game_scene";

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["cardlines/*", "cards/*@86", "table/seat/*", "hub/faces/*@80"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new GridCardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Attach(new ProfileLoader { ProfileSlots = [] });
        stage.AddWholeTable(Felt.Peacock);
        stage.Add(new RoundButton("back", M3UIManager.ShowExitWindow, name: "Back")).At(62, 56).Wide(66, 57);
        stage.Add(new RoundButton("gear", M3UIManager.ShowSettingMenu, name: "Settings")).At(658, 56).Wide(1214, 57);
        stage.Host(new M3Deck());
        stage.Add(new Node("Table")).At(360, 655).Scaled(0.907f).Wide(640, 360, scale: 1).Attach(new M3Table());

        M3Player[] players = [stage.AddSeat(left, PLAYER_TYPE.MAIN), stage.AddSeat(right, PLAYER_TYPE.AI)];
        var darkness = stage.Add(new Darkness());
        stage.Host(new M3Mask { Darkness = darkness });
        stage.Host(new M3Notifier { Lines = stage.Host(new LineShow(darkness)) });
        stage.Host(new M3InputManager { Player = players[0] });
        stage.Host(new M3UIManager
        {
            RulesPanel = stage.Host(new LinesRules { Title = "Match3", Text = rules }),
            scoreCard = stage.Host(new ScoreCard { PlayAgain = M3UIManager.ReloadScene, Leave = M3UIManager.GoBackToMainMenu }),
        });
        stage.Host(new M3gameManager { players = players });
    }
}

static class Seats
{
    public static M3Player AddSeat(this Stage stage, float x, PLAYER_TYPE type)
    {
        bool isOwn = type == PLAYER_TYPE.MAIN;
        var seat = stage.Add(new Node(isOwn ? "Own seat" : "Bot").Fill());
        var plate = seat.Add(new SeatPlate("Plate")).AtSeat(isOwn, x);
        var (place, reach) = (SeatPlaces.UprightPlate(isOwn), SeatPlaces.HandReach(isOwn));
        var hand = seat.Add(new Node("Hand")).At(place.X + reach.X, place.Y).Wide(x, 274 + reach.Y);
        var slots = isOwn ? HandSlot.Open(hand) : HandSlot.Closed(hand);
        return seat.Attach(new M3Player { View = plate, playerType = type, playerPool = seat.Attach(new M3PlayerPool { Places = slots }) });
    }
}

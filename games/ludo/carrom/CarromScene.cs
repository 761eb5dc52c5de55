namespace CARROM;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

public sealed class CarromScene : BoardGameScene
{
    readonly Question players = Question.WhoPlays("carrom/icon/subject");
    readonly Node table = new("Board");
    readonly BoardManager board = new();
    readonly FrontUIManager front;

    public CarromScene()
    {
        Name = "carrom_game_scene";
        front = new(this);
    }

    public override IEnumerable<string> Art => ["carrom/icon/subject@460", $"carrom/board@{Measures.Drawing}", "carrom/*"];

    protected override BoardTable Lay()
    {
        table.Attach(new AudioManager());
        table.Attach(new MyGizmos());
        table.Attach(front);
        table.Attach(board);
        var screens = new UIManager(this, board);
        table.Attach(screens);
        return new("Carrom") { Board = table, HasScores = true, Controls = [screens.Meters], Arranged = board.Align };
    }

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);
        bool computer = players.Answer == 0;
        Seat(computer, new Side("", Palette.Of(0xF3E3C0)), new Side("", Palette.Of(0x4A3A52)));
        SystemAnalyticsHandler.OnGameStarted(computer ? GameModes.GMODE_1P : GameModes.GMODE_2P, -1);
        board.InitializeBoard(computer ? CarromGameType.VS_AI : CarromGameType.PVP);
    }

    /// <summary>A covered red counts as well, so the loser may have gathered as many, and sooner.</summary>
    public void End(int winner) => base.End(winner, story: "Whoever clears their colour first wins");
}

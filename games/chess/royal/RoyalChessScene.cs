/*
 * Lays the table for quick chess and connects it to GameManager, which holds the running game.
 * Match asks who plays, seats both sides and starts the game; it then ends, while the manager
 * carries on with routines of its own and reports the result through End.
 */
namespace Zolo.RoyalChess;

using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>Chess for ten minutes: no levels, nothing taken back, a quick answer.</summary>
public sealed class RoyalChessScene : BoardGameScene
{
    static readonly Side white = new("White", Palette.Ivory), black = new("Black", Palette.CardBlack);

    readonly GameManager game = new();
    readonly Question players = Question.WhoPlays("royalchess/icon/subject");
    BasicSettingsPanel settings = null!;

    public override IEnumerable<string> Art => ["royalchess/icon/subject@460", "hub/effects/ray-wheel@1000", "royalchess/board-emerald@698", "chess/*"];

    /// <summary>
    /// The manager's constructor makes its Table, so the board can be laid here without waiting for
    /// Awake.
    /// </summary>
    protected override BoardTable Lay() => new("Royal Chess")
    {
        Board = game.Table, Trays = [game.KilledBlackPiecesHolder, game.KilledWhitePiecesHolder], Arranged = game.Arrange,
    };

    protected override bool IsMatchRunning => game.IsMatchRunning;

    protected override void Build(Stage stage)
    {
        base.Build(stage);
        stage.Host(game);
        settings = stage.Add(new Node("Settings panel")).Attach(new BasicSettingsPanel());
    }

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);
        Seat(players.Answer == 0, white, black);
        // Answer 0 means a game against the computer; Seat above gets the same test, and the two
        // must agree.
        game.StartGame(players.Answer == 0);
    }

    /// <param name="how">"Checkmate" and the like</param>
    public void End(int winner, string how) => End(winner, 0.6f, how);

    public override void ShowSettings()
    {
        if (IsPlaying) settings.LoadSettingsPanel();
        else base.ShowSettings();   // there is nothing to restart yet
    }
}

namespace Zolo.Snakes;

using System.Numerics;
using Zolo.DiceTable;
using Zolo.Engine;
using ZoloUI;

public sealed class SnakesScene : BoardGameScene
{
    const double afterDie = 0.5, drain = 0.08;

    readonly Question players = DiceQuestions.WhoPlays("snakes/icon/subject"), limit = DiceQuestions.HowMany(), colour = DiceQuestions.WhichColour();
    readonly SnakesBoard board;
    readonly DiceHand dice = new();
    Side[] sides = [];

    public SnakesScene() => board = new() { Home = HomeOf };

    public override IEnumerable<string> Art => ["snakes/icon/subject@460", "hub/effects/ray-wheel@1000", "snakes/board@698", "dicetable/*"];

    protected override BoardTable Lay()
    {
        var table = new BoardTable("Snakes and Ladders", players: 4) { Board = board, Controls = [dice.Tray], HasTallControls = false };
        table.Arranged = () =>
        {
            dice.Arrange(table);
            board.PlaceWaiting();
        };
        table.Add(dice);
        return table;
    }

    /// <summary>Beside the face of a seat, at its lower edge.</summary>
    Vector2 HomeOf(int seat)
    {
        var plate = Table.Seats[seat];
        float along = plate.Height - 2;
        return plate.ToCanvas(new(plate.IsLeft ? along : plate.Width - along, plate.Height * 0.96f));
    }

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);
        var gameType = players.Answer switch { DiceQuestions.People => GameType.PvP, DiceQuestions.Quick => GameType.Online, _ => GameType.Computer };
        yield return gameType == GameType.Computer ? Ask(limit, colour) : Ask(limit);

        var game = new SnakeLudoGame(gameType, limit.Answer + 2, new(World.Random.Next()));
        Seat(game);
        while (!game.IsOver)
        {
            var seat = game.Current;
            ShowTurn(seat.PlayerNo);
            if (gameType != GameType.PvP && !seat.AI) Table.Header.Subtitle = "Your turn";
            dice.Give(seat.PlayerNo);
            if (seat.AI) yield return Wait.For(Hesitate(seat.PlayerNo));
            else
            {
                AudioManager.instance?.PlayAudioClip("your-turn", 0.5f);
                if (seat.PlayerNo == 0) VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_HIGH);
                yield return dice.Asked();
            }
            var turn = game.Play(dice.Typed);
            yield return Wait.For(dice.Roll(turn.Eyes));
            yield return Wait.Seconds(afterDie);
            if (turn.Throw == Throw.Walks) yield return Wait.For(board.Walk(turn));
            ShowNote(game, seat);
            if (turn.Throw == Throw.Walks) yield return Wait.Seconds(turn.Finishes ? 0.1 : turn.Passage == PointType.none ? 0.3 : 0.5);
        }
        dice.Give(-1);
        Table.ShowTurn(-1);
        Table.Header.Subtitle = "";
        yield return Wait.Seconds(0.6);
        foreach (var player in game.PlayerList) ShowNote(game, player);
        End(game.Ranking.Select(static player => player.PlayerNo), isAmongPeople: gameType == GameType.PvP,
            playing: game.PlayerList.Count(static player => player.remPoint > 0));
    }

    void Seat(SnakeLudoGame game)
    {
        sides = Colours.Round(game.gameType == GameType.Computer ? colour.Answer : 0);
        Seat([.. game.PlayerList.Select((player, i) =>
        {
            int seat = player.PlayerNo;
            var face = seat > 0 ? AvatarManager.Instance?.GetAvatarProfile() : null;
            string name = game.gameType switch { GameType.Computer => sides[seat].Name, GameType.PvP => $"Player {i + 1}", _ => face?.Name ?? "" };
            return new Sitter(seat, sides[seat], name, face);
        })]);
        board.Lay(game.PlayerList.Select(player => (player.PlayerNo, sides[player.PlayerNo])));
        foreach (var player in game.PlayerList) ShowNote(game, player);
    }

    void ShowNote(SnakeLudoGame game, SnakeLudoPlayer player)
    {
        string note = player switch
        {
            { moveActive: false } => "Roll a 1",
            { remPoint: 0 } => BoardGameProfile.Places[game.Ranking.TakeWhile(other => other != player).Count()],
            { remPoint: < 6 } when !game.IsOver => $"{player.remPoint} to go",   // a higher throw moves nobody
            _ => "",
        };
        Table.Seats[player.PlayerNo].SetNote(note);
        // A token that waits stands in the place of the sign.
        Table.Seats[player.PlayerNo].SetBadge(player.moveActive || game.IsOver ? sides[player.PlayerNo].Piece : null);
    }

    /// <summary>A computer player lets its clock run for a moment before it throws.</summary>
    IEnumerator<Wait> Hesitate(int seat)
    {
        var clock = ClockOf(seat);
        double seconds = 0.15 * World.Random.NextDouble() / drain;
        yield return clock.Tween(seconds, time => clock.Filled = 1 - (float)(time * seconds * drain)).Ease(Ease.Linear);
        clock.Filled = 0;
    }
}

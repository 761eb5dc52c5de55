namespace Zolo.RoroVaru;

using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.Utility;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>A race round a ring against the clock. It is the second scene of Ludo.</summary>
public sealed class RoroVaruScene : BoardGameScene
{
    const string aim = "Take the most pawns", lastTurn = "Last turn";
    const float drain = 0.08f, personsLimit = 0.1f;
    const double botRolls = 1, afterMove = 0.3;

    readonly Question players = DiceQuestions.WhoPlays("rorovaru/icon/subject"), limit = DiceQuestions.HowMany(), colour = DiceQuestions.WhichColour();
    readonly RushLudoBoard board = new();
    readonly DiceHand dice = new();
    readonly ChatManagerLudo reactions = new() { AlwaysAnswers = true };
    readonly PushButton BotActiveButton;
    RushLudoGameManager match = null!;

    public RoroVaruScene()
    {
        BotActiveButton = PushButton.Primary("Play on", BotDeactive, "hand-pointing");
        board.Caught = ShowPlaces;
    }

    public override IEnumerable<string> Art => ["rorovaru/icon/subject@460", "hub/effects/ray-wheel@1000", "rorovaru/board-ring@698", "dicetable/*"];

    protected override BoardTable Lay()
    {
        var table = new BoardTable("Roro Varu", players: 4) { Board = board, Controls = [dice.Tray], HasTallControls = false };
        table.Add(dice);
        table.Add(BotActiveButton).Hidden();
        table.Host(reactions);
        table.Arranged = () =>
        {
            dice.Arrange(table);
            reactions.Arrange();
            // In a wide window where the person would throw, in a tall one below the plates.
            BotActiveButton.Sized(258, 84).Position = table.Width > table.Height ? dice.RollPlace : new(360, 1200);
        };
        return table;
    }

    /// <summary>Back to the classic game, whose first screen leads here.</summary>
    protected override void Leave()
    {
        if (Hub.Instance is { CurrentGame: not null } hub) hub.LoadGameScene(0);
    }

    protected override IEnumerator<Wait> Match()
    {
        BotActiveButton.Active = false;
        yield return Ask(players);
        var type = players.Answer switch { DiceQuestions.People => GameType.PvP, DiceQuestions.Quick => GameType.Online, _ => GameType.Computer };
        if (type == GameType.Online && !InternetChecker.InternetAvailable)
        {
            Log.Info("Error. Check internet connection!");
            ToastNotification.Instance?.Show("Error!\nCheck Internet Connection!", true, 3);
        }
        yield return type == GameType.Computer ? Ask(limit, colour) : Ask(limit);

        match = new(type, limit.Answer + 2, new(World.Random.Next()));
        var gameMode = (GameModes)match.ActivePlayerList.Count;
        Seat(Colours.Round(type == GameType.Computer ? colour.Answer : 0));
        if (type == GameType.Online) yield return Wait.For(WaitingFunction());
        SystemAnalyticsHandler.OnGameStarted(gameMode, -1);

        var clock = Table.Run(RunClock());
        while (match.Clock.IsRunning) yield return Wait.For(Turn());
        clock.Stop();

        dice.Give(-1);
        BotActiveButton.Active = false;
        Table.ShowTurn(-1);
        Table.Header.Subtitle = "";
        var ranked = match.PlayerScoreList;
        int rank = ranked.TakeWhile(static player => player.playerNo != 0).Count() + 1;
        if (type != GameType.PvP) SystemAnalyticsHandler.OnGameComplete(rank, gameMode, -1);
        yield return Wait.Seconds(0.6);
        End(ranked.Select(static player => player.playerNo), isAmongPeople: type == GameType.PvP,
            scores: [.. ranked.Select(static player => $"{player.KillCount} taken")]);
    }

    void Seat(Side[] colours)
    {
        Seat([.. match.ActivePlayerList.Select((player, i) =>
        {
            var face = i > 0 ? AvatarManager.Instance?.GetAvatarProfile() : null;
            string name =
                match.gameType switch { GameType.Computer => colours[player.playerNo].Name, GameType.PvP => $"Player {i + 1}", _ => face?.Name ?? "" };
            return new Sitter(player.playerNo, colours[player.playerNo], name, face);
        })]);
        foreach (var player in match.ActivePlayerList)
        {
            Table.Seats[player.playerNo].SetBadge(colours[player.playerNo].Piece);
            Table.Seats[player.playerNo].SetNote("");
        }
        board.Lay(match, colours);
        board.Clock.Show(match.Clock);
        reactions.Begin(Table, match.gameType != GameType.PvP, match.ActivePlayerList.Select(static player => player.playerNo));
    }

    /// <summary>The others of a quick table sit down one after another.</summary>
    IEnumerator<Wait> WaitingFunction()
    {
        Table.Header.Subtitle = "Waiting for players...";
        var coming = match.ActivePlayerList.Skip(1).Select(static player => player.playerNo).ToList();
        foreach (int seat in coming) Table.Seats[seat].Opacity = 0;
        for (double pause = 0.5 + 0.5 * World.Random.NextDouble(); coming.Count > 0; pause = 0.8 + 0.7 * World.Random.NextDouble())
        {
            yield return Wait.Seconds(pause);
            int seat = coming[World.Random.Next(coming.Count)];
            coming.Remove(seat);
            Table.Seats[seat].FadeTo(1, 0.2);
            AudioManager.instance?.PlayAudioClip("pop", 0.5f);
        }
    }

    IEnumerator<Wait> RunClock()
    {
        var lastSeconds = new LastSeconds();
        for (double last = Now; match.Clock.IsRunning; last = Now)
        {
            yield return Wait.Frame;
            match.Clock.Advance((float)(Now - last));
            lastSeconds.Listen(match.Clock.Left);
            board.Clock.Show(match.Clock);
        }
        // The turn in progress is still played.
        if (Table.Header.Subtitle == aim) Table.Header.Subtitle = lastTurn;
    }

    // ---- a turn

    IEnumerator<Wait> Turn()
    {
        var player = match.Current;
        int seat = player.playerNo;
        SayTurn(seat);
        dice.Give(seat);
        AudioManager.instance?.PlayAudioClip("your-turn", 0.5f);
        if (seat == 0) VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_HIGH);

        if (match.gameType == GameType.Online) yield return Wait.For(WaitingActive(player));
        else if (player.AI) yield return Wait.Seconds(botRolls);
        else yield return dice.Asked();

        var (eyes, isPlayed) = match.GetDiceNumber(dice.Typed);
        yield return Wait.For(dice.Roll(eyes));
        if (isPlayed)
        {
            RushLudoBead? bead = null;
            if (!player.AI)
            {
                bool isNear = player.beadList.Any(own => RushLudoRing.isSave((own.currentPoint + eyes) % RushLudoRing.Points));
                Table.Header.Subtitle = isNear ? "Choose: corners are safe" : "Choose a pawn";
                yield return board.Choose(player, chosen => bead = chosen);
                SayTurn(seat);
            }
            var move = match.BeadMove(bead ?? match.AI_Decision(eyes), eyes);
            yield return Wait.For(board.Show(move, match));
            After(player, move);
        }
        yield return Wait.Seconds(afterMove);
    }

    /// <summary>The lit plate with the die on it tells whose turn it is; the line under the title tells what to play for.</summary>
    void SayTurn(int seat)
    {
        Table.ShowTurn(seat);
        Table.Header.Subtitle = match.Clock.IsRunning ? aim : lastTurn;
    }

    void After(RushLudoPlayer player, RushLudoMove move)
    {
        if (player.playerNo == 0 && RushLudoRing.isSave(move.Bead.currentPoint))
        {
            AudioManager.instance?.PlayAudioClip("right", 0.5f);
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        }
        if (move.Victim is not null && match.gameType == GameType.Online && player.AI && World.Random.Next(3) is var mood and < 2)
            reactions.ShowEmoji(player.playerNo, mood == 0 ? "Laugh" : "Wink");
    }

    /// <summary>Who has taken as many shares the place, as in the result.</summary>
    void ShowPlaces()
    {
        foreach (var player in match.PlayerScoreList)
            Table.Seats[player.playerNo].SetNote(BoardGameProfile.Places[match.PlayerScoreList.Count(other => other.KillCount > player.KillCount)]);
    }

    /// <summary>
    /// The clock of a quick table's turn. A person who lets it run out is replaced by the computer, and may take the seat back
    /// at any time: in their own turn the clock then starts again.
    /// </summary>
    IEnumerator<Wait> WaitingActive(RushLudoPlayer player)
    {
        var ring = ClockOf(player.playerNo);
        bool isPerson = !player.AI;
        Awaited? asked = isPerson ? dice.Asked() : null;
        float fill = 1, timeLimit = LimitOf(player);
        var lastSeconds = new LastSeconds();
        for (double last = Now; fill > timeLimit && asked is not { IsDone: true }; last = Now)
        {
            ring.Filled = fill;
            if (isPerson) lastSeconds.Listen((fill - timeLimit) / drain);
            yield return Wait.Frame;
            fill -= (float)(Now - last) * drain;
            if (player.AI || isPerson) continue;
            (isPerson, asked, fill, timeLimit) = (true, dice.Asked(), 1, personsLimit);
        }
        ring.Filled = 0;
        if (!isPerson || asked is { IsDone: true }) yield break;
        player.AI = true;
        BotActiveButton.Active = true;
        BotActiveButton.PopIn();
    }

    float LimitOf(RushLudoPlayer player)
    {
        float chance = World.Random.NextSingle();
        return player.playerNo > 0 ? 0.85f + 0.15f * chance : player.AI ? 0.75f + 0.2f * chance : personsLimit;
    }

    /// <summary>The person plays again.</summary>
    public void BotDeactive()
    {
        BotActiveButton.Active = false;
        match.ActivePlayerList[0].AI = false;
    }
}

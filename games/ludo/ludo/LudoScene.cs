namespace Zolo.Ludo;

using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Classic Ludo. Its first screen also leads to the timed race, the second scene of the same game.</summary>
public sealed class LudoScene : BoardGameScene
{
    const double thinks = 0.5, afterDie = 0.5;

    /// <summary>The answer that leads to the other scene.</summary>
    const int timedRace = 2;

    /// <summary>In the order of <see cref="ColorType"/>.</summary>
    static readonly Side[] sides = [Colours.Red, Colours.Yellow, Colours.Green, Colours.Blue];

    readonly Question players =
        new("", new("Play the computer", "robot"), new("Play together", "people"), new("Roro Varu", "clock")) { Art = "ludo/icon/subject" };
    readonly Question limit = DiceQuestions.HowMany(), colour = DiceQuestions.WhichColour();
    readonly LudoBoardManager board = new();
    readonly DiceHand dice = new();
    readonly ChatManagerLudo reactions = new();
    readonly LudoThemes themes = new();
    readonly ThemeGround ground = new();
    readonly PushButton themeButton;
    readonly HomePlaces[] places = [.. Enumerable.Range(0, LudoRoad.Seats).Select(static _ => new HomePlaces())];
    LudoGameManager match = null!;
    Side[] colours = RoundTable(ColorType.RED);

    public LudoScene() => themeButton = PushButton.Secondary("Themes", ShowThemes, "board");

    public override IEnumerable<string> Art =>
        ["ludo/icon/subject@460", "hub/effects/ray-wheel@1000", themes.Selected.boardSprite.Name + "@698", "dicetable/*"];

    protected override BoardTable Lay()
    {
        var table = new BoardTable("Ludo", players: 4) { Board = board, Counts = places, Controls = [dice.Tray], HasTallControls = false };
        table.Insert(0, ground).Fill();
        table.Add(dice);
        table.Add(themeButton).Sized(280, 76);
        table.Host(reactions);
        table.Arranged = () =>
        {
            dice.Arrange(table);
            reactions.Arrange();
            for (int seat = 0; seat < places.Length; seat++) places[seat].BeginsLeft = table.Width < table.Height && table.Seats[seat].IsLeft;
            themeButton.Position = table.Width > table.Height ? new(1027, 620) : new(360, 1180);
        };
        SetBoardTheme();
        return table;
    }

    void SetBoardTheme() => (board.Art, ground.Art) = (BoardColours.Of(themes.Selected.boardSprite, colours), themes.Selected.gamePlayBgSprite);

    void ShowThemes() => Table.Add(new ThemeMenu(themes, SetBoardTheme)).Open();

    protected override IEnumerator<Wait> Match()
    {
        themeButton.Active = !SystemAnalyticsHandler.OneClickGamePlayMode;
        yield return Ask(players);
        themeButton.Active = false;
        if (players.Answer == timedRace)
        {
            Hub.Instance?.LoadGameScene(1);
            yield break;
        }
        var type = players.Answer == 0 ? GameType.COMPUTER : GameType.PVP;
        yield return type == GameType.COMPUTER ? Ask(limit, colour) : Ask(limit);
        PawnSelection(type == GameType.COMPUTER ? Array.IndexOf(sides, Colours.All[colour.Answer]) : (int)ColorType.RED);
        var gameMode = (GameModes)match.AllPlayers.Count;
        SystemAnalyticsHandler.OnGameStarted(gameMode, -1);
        while (!match.isGameOver) yield return Wait.For(Turn());

        dice.Give(-1);
        Table.ShowTurn(-1);
        Table.Header.Subtitle = "";
        if (type == GameType.COMPUTER) SystemAnalyticsHandler.OnGameComplete(match.Ranking.TakeWhile(static player => player.IsAI).Count() + 1, gameMode, -1);
        yield return Wait.Seconds(0.6);
        End(match.Ranking.Select(static player => player.boardPosition), isAmongPeople: type == GameType.PVP,
            playing: match.AllPlayers.Count(static player => !player.IsHome));
    }

    /// <param name="pawnIndex">a <see cref="ColorType"/></param>
    public void PawnSelection(int pawnIndex)
    {
        Log.Info("_pawnIndex  " + pawnIndex);
        SetPlayerColor((ColorType)pawnIndex);
    }

    /// <summary>Seats the table round the person's colour: the others' follow from it.</summary>
    void SetPlayerColor(ColorType color)
    {
        match = new(players.Answer == 0 ? GameType.COMPUTER : GameType.PVP, limit.Answer + 2, new(World.Random.Next()), color);
        colours = RoundTable(color);
        SetBoardTheme();
        Seat();
    }

    static Side[] RoundTable(ColorType person) => [.. LudoRoad.GetBoardColorType(person).Select(static type => sides[(int)type])];
    static Side ColourOf(LudoPlayer player) => sides[(int)player.mColorTpye];

    void Seat()
    {
        bool computer = match.mGameType == GameType.COMPUTER;
        Seat([.. match.AllPlayers.Select((player, i) =>
        {
            var face = i > 0 ? AvatarManager.Instance?.GetAvatarProfile() : null;
            return new Sitter(player.boardPosition, ColourOf(player), !computer ? $"Player {i + 1}" : face?.Name ?? "", face);
        })]);
        foreach (var player in match.AllPlayers)
        {
            Table.Seats[player.boardPosition].SetBadge(ColourOf(player).Piece);
            ShowHome(player);
        }
        board.Lay(match, ColourOf);
        reactions.Begin(Table, computer, match.AllPlayers.Select(static player => player.boardPosition));
    }

    /// <summary>How many pawns are at home; whoever has brought all there shows the rank.</summary>
    void ShowHome(LudoPlayer player)
    {
        int rank = player.IsHome ? match.Ranking.ToList().IndexOf(player) : -1;
        places[player.boardPosition]
            .Show(ColourOf(player), player.pawns.Count(static pawn => pawn.mStatus == PawnStatus.HOME), rank < 0 ? "" : BoardGameProfile.Places[rank]);
    }

    IEnumerator<Wait> Turn()
    {
        var player = match.Current;
        ShowTurn(player.boardPosition);
        dice.Give(player.boardPosition);
        if (player.IsAI) yield return Wait.Seconds(thinks);
        else
        {
            if (LudoHints.WaitsFor(player) is { Length: > 0 } hint) Table.Header.Subtitle += ": " + hint;
            AudioManager.instance?.PlayAudioClip("your-turn", 0.5f);
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
            yield return dice.Asked();
        }
        var (eyes, playable) = match.Roll(dice.Typed);
        yield return Wait.For(dice.Roll(eyes));
        yield return Wait.Seconds(afterDie);
        if (playable.Count == 0) yield break;

        LudoPawn pawn = playable[0];
        if (player.IsAI) pawn = LudoBot.AiPawnSelection(match, player, playable, eyes, World.Random, Log.Info);
        else if (playable.Count > 1)
        {
            Table.Header.Subtitle = LudoHints.Choose(playable, eyes);
            yield return board.ActivePawns(playable, chosen => pawn = chosen);
            ShowTurn(player.boardPosition);
        }
        var move = match.Move(pawn, eyes);
        yield return Wait.For(board.Show(move, caught: () => Rejoice(player)));
        ShowHome(player);
        React(player, move);
    }

    void Rejoice(LudoPlayer player)
    {
        if (player.IsAI) reactions.Feel(player.boardPosition, isHappy: true);
    }

    void React(LudoPlayer player, LudoMove move)
    {
        if (move.IsHome || move.EntersColumn) Rejoice(player);
        if (move.Victim is { mPlayer: { IsAI: true } victim }) reactions.Feel(victim.boardPosition, isHappy: false);
        if (!player.IsAI && !move.IsHome && move.Pawn.IsSafePoint)
        {
            AudioManager.instance?.PlayAudioClip("right", 0.5f);
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        }
    }
}

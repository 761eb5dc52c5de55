namespace Zolo.Patience;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;
using Orientation = Zolo.Engine.Orientation;

/// <summary>What every patience finds round its table.</summary>
public sealed record Surroundings(SettingsManager Statistics, MessageManager Messages, SoundManager Sounds);

/// <summary>
/// The table of a patience: garnet cloth to the edges of the window. In a wide one the buttons stand on the left, else above and
/// below the cards. A game adds its piles.
/// </summary>
public abstract class PatienceScene : Scene
{
    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["cards/column/*@112"];

    public bool enableSound { get; init; } = true;

    /// <summary>The page of rules.</summary>
    protected abstract string TextOfRules { get; }

    /// <summary>The name under which the statistics are stored.</summary>
    protected abstract string StatisticsKey { get; }

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new TableCardBuilder { CardSize = new(112, 157) });
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.AddWholeTable(Felt.Garnet);
        var statistics = new SettingsManager(StatisticsKey);
        var messages = new MessageManager(TextOfRules, statistics, PlaceOfWayBack);
        stage.Add(new RoundButton("back", ShowExitWindow, name: "Back")).At(62, 56).Wide(66, 60);
        stage.Add(new RoundButton("gear", static () => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_NO_RULE), name: "Settings")).At(658, 56).Wide(66, 146);
        stage.Add(new RoundButton("question", messages.rulesPanel.ShowPanel, name: "Rules")).At(572, 56).Wide(66, 232);
        stage.Add(new RoundButton("trophy", messages.scoreBoardPanel.ShowScoreBoard, name: "Statistics")).At(486, 56).Wide(66, 318);
        var game = MakeGame(stage, new(statistics, messages, new() { enableSound = enableSound }));
        AddButton("restart", "New", 0, game.StartAgain);
        AddButton("hint", "Hint", 1, game.StartHintAnimation);
        game.UndoButton = AddButton("undo", "Undo", 2, game.ExecuteUndo);
        stage.Add(new Node("Counters").Sized(360, 70)).At(208, 1184).Wide(PlaceOfCounters).Attach(game.Counters);
        // On an upright canvas the cards are smaller, so that the widest row finds room.
        stage.Add(new Node("Table").Sized(720 / UprightScale, 1280 / UprightScale)).At(360, 640).Scaled(UprightScale).Wide(640, 360, 1280, 720, 1).Attach(game);
        messages.AddTo(stage);

        Button AddButton(string sign, string word, int place, Action clicked)
        {
            stage.Add(Texts.Small(word)).At(470 + 94 * place, 1239).Wide(66, 462 + 112 * place);
            return stage.Add(new RoundButton(sign, clicked, name: word)).At(470 + 94 * place, 1184).Wide(66, 407 + 112 * place);
        }
    }

    /// <summary>How large the cards are on the upright canvas; on the wide one 1.</summary>
    protected abstract float UprightScale { get; }

    /// <summary>On the wide canvas.</summary>
    protected abstract System.Numerics.Vector2 PlaceOfCounters { get; }

    /// <summary>On the wide canvas, of the button from the board back to "Game over": no card comes there.</summary>
    protected abstract System.Numerics.Vector2 PlaceOfWayBack { get; }

    /// <summary>The piles with their places, and the course of the game.</summary>
    protected abstract PatienceManager MakeGame(Stage stage, Surroundings around);

    public static void ShowExitWindow() => ConfirmationPanel.AskToExit(LoadMainScene);

    public static void LoadMainScene() => Hub.Instance?.CloseGame();
}

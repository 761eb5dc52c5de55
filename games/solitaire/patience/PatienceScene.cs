namespace Zolo.Patience;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using Orientation = Zolo.Engine.Orientation;

/// <summary>What every patience finds round its table.</summary>
public sealed record Surroundings(SettingsManager Statistics, MessageManager Messages, SoundManager Sounds);

/// <summary>
/// The table of a patience: garnet cloth to the edges of a wide window, buttons on the left, a column of counters beside them.
/// A game adds its piles and says what its buttons do.
/// </summary>
public abstract class PatienceScene : Scene
{
    public override Orientation Orientation => Orientation.Landscape;
    public override IEnumerable<string> Art => ["cards/column/*@112"];

    protected static readonly System.Numerics.Vector2 CardSize = new(112, 157);

    public bool enableSound { get; init; } = true;

    /// <summary>The page of rules.</summary>
    protected abstract string TextOfRules { get; }

    /// <summary>The name under which the statistics are stored.</summary>
    protected abstract string StatisticsKey { get; }

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new TableCardBuilder { CardSize = CardSize });
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.AddWholeTable(Felt.Garnet);
        var statistics = new SettingsManager(StatisticsKey);
        var messages = new MessageManager(TextOfRules, statistics);
        stage.Add(new RoundButton("back", ShowExitWindow, name: "Back")).At(66, 60);
        stage.Add(new RoundButton("gear", static () => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_NO_RULE), name: "Settings")).At(66, 146);
        stage.Add(new RoundButton("question", messages.rulesPanel.ShowPanel, name: "Rules")).At(66, 232);
        stage.Add(new RoundButton("trophy", messages.scoreBoardPanel.Show, name: "Statistics")).At(66, 318);
        AddGame(stage, new(statistics, messages, new() { enableSound = enableSound }));
        messages.AddTo(stage);
    }

    /// <summary>The piles, the cards, and what belongs to this game alone.</summary>
    protected abstract void AddGame(Stage stage, Surroundings around);

    /// <summary>A round button with its word below it.</summary>
    protected static void AddButton(Stage stage, string sign, string word, float y, Action clicked)
    {
        stage.Add(Texts.Small(word)).At(66, y + 55);
        stage.Add(new RoundButton(sign, clicked, name: word)).At(66, y);
    }

    public static void ShowExitWindow() => ConfirmationPanel.AskToExit(LoadMainScene);

    public static void LoadMainScene() => Hub.Instance?.CloseGame();

    /// <summary>A new game on a fresh table.</summary>
    public static void ReloadScene() => Hub.Instance?.RestartCurrentGameLevel();
}

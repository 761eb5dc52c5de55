namespace VuzoVuzovo;

using System.Globalization;
using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>The screens round a level: coins, the undo button with its hint, the first lesson, and what comes at the end.</summary>
public sealed class UIManager(LevelFrame frame, SpaceView view) : Component
{
    const float bottom = -58;
    const double patience = 3;

    public static UIManager? instance => World.Published<UIManager>();

    public Label coinText { get; } = new("0", 30, 800, Palette.Gold);
    public LevelEndPanel gameCompletePanel => frame.EndPanel;
    public LevelEndPanel coomingSoonPanel { get; } = new();
    public Lesson tutorialPanel { get; } = new();

    /// <summary>With what each of them has to say.</summary>
    public IReadOnlyList<LevelReader.Sheet> Levels { get; init; } = [];
    public RoundButton undoButton { get; } = new("undo", static () => instance?.OnUndoClick(), 88, name: "Undo");

    readonly Image purse = new Image("parking/coin").Sized(46, 46);

    protected override void Awake()
    {
        Publish();
        var plate = frame.Insert(0, new Plate { Radius = 30 }.Sized(150, 60)).Anchored(0, 1).At(103, bottom).Wide(1089, -660);
        plate.Add(purse).At(34, 30);
        plate.Add(coinText).At(92, 30);
        frame.Insert(1, undoButton).Anchored(0.5f, 1).At(0, bottom).Wide(574, -64);
        undoButton.Insert(0, new UndoHint().Hidden());
        LetUndo(false);
        frame.Insert(2, tutorialPanel).Plate.Wide(0, -44);
        frame.Add(coomingSoonPanel);
        if (Build.IsDevelopment) frame.Insert(3, new DebugPanel()).Anchored(1, 1).Wide(-1210, -40);
    }

    /// <summary>Called when a level stands there.</summary>
    /// <param name="stopped">stands where a line that begins at it does nothing</param>
    public void Teach(int level, CarPack? stopped = null)
    {
        if (level < 0 || level >= Levels.Count || Levels[level] is not { Words.Length: > 0, Solution: [var first, ..] } sheet) return;
        var line = stopped is null ? first
            : sheet.Solution.FirstOrDefault(line => GameController.instance?.Cars.ElementAtOrDefault(line.Car) == stopped, first);
        var start = sheet.Level.allCars[line.Car].startTransform.position;
        var way = new Way();
        way.Lay([start with { Y = 0 }, .. line.Places.Select(static place => new Vector3(place.X, 0, place.Y))]);
        tutorialPanel.Teach(stopped is not null ? "Draw again from the ring" : sheet.Words, part => view.Position + view.ToView(way.At(part)));
    }

    public void UpdateCoinText(int _totalCoin) => coinText.Text = _totalCoin.ToString(CultureInfo.InvariantCulture);

    /// <summary>Where coins fly to, on the canvas.</summary>
    public Vector2 Purse => purse.CanvasCentre;

    public void Receive() => purse.Punch(0.25f, 0.25);

    public void HideTutorial()
    {
        if (!tutorialPanel.Active) return;
        tutorialPanel.Active = false;
        After(patience, TeachAgain);
    }

    /// <summary>Who only tapped about still has to learn it.</summary>
    void TeachAgain()
    {
        if (GameController.instance is not { IsComplete: false } game) return;
        var stopped = game.Cars.FirstOrDefault(static car => car.destructed);
        if (stopped is null && game.Cars.Any(static car => car.path.CanBeDriven)) return;
        if (game.Cars.Any(static car => car.IsDrawing)) After(patience, TeachAgain);
        else Teach(game.PlayedLevel, stopped);
    }

    /// <summary>After a crash the button blinks.</summary>
    public void ShowUndoHint(bool isShown) => undoButton.Children[0].Active = isShown && GameController.instance is not { IsComplete: true };

    /// <summary>There is nothing to take back before a car has set out.</summary>
    public void LetUndo(bool isPossible) => undoButton.Enabled = isPossible;

    /// <summary>Nor is there in a won level.</summary>
    public void HideUndo()
    {
        ShowUndoHint(false);
        undoButton.Active = false;
    }

    public void OnUndoClick()
    {
        if (GameController.instance is not { } game) return;
        game.ResetLevel(false);
        // With the cars at their starts no ring is left to draw from.
        if (tutorialPanel.Active) Teach(game.PlayedLevel);
    }

    public void ShowComingSoon()
    {
        gameCompletePanel.Hide();
        coomingSoonPanel.Show(LevelEnd.AllWon(static () => GameController.instance?.ReloadGame()));
        coomingSoonPanel.ShowButtons(0);
    }

    // ---- given

    public Label levelText => frame.CaptionText;

    /// <summary>No level has a hint yet, so no button asks for one.</summary>
    public void OnHintClick() { }
    public void ShowExitWindow() => frame.Back();
    public void ShowSettingMenu() => frame.Settings();
}

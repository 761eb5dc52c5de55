namespace BeadSort;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>The screens of a level: its title, the colours to choose from, how far it is, and the word at its end.</summary>
public sealed class UiManager : Component
{
    const float least = 0.12f, widest = 640;
    static readonly Vector2 fingertip = new(0.4f, 0.06f);

    readonly SpaceView view;
    readonly LevelFrame frame;
    readonly List<SelectionButton> selectionPanel = [];
    readonly Label levelendText = Texts.Big("", 84);
    readonly ProgressBar slider = new(520, least);
    readonly Node gameStartPanel = new Node("Start").Sized(640, 200).Hidden();
    readonly Image hand = Texts.Sign("hand-pointing", 84);

    public UiManager(SpaceView view, LevelFrame frame)
    {
        (this.view, this.frame) = (view, frame);
        frame.Add(slider).Anchored(0.5f, 1).At(0, -258).Wide(387, -572, scale: 0.85f).Hidden();
        frame.Add(gameStartPanel).Anchored(0.5f, 0.5f).At(0, 300).Wide(-188, 262);
        gameStartPanel.TakesInput = false;
        var words = Texts.Title("Hold to pick up beads, let go over their tray", 28);
        gameStartPanel.Add(new Plate { Radius = 34 }.Sized(words.Width + 64, 72)).At(320, 150).Add(words).Anchored(0.5f, 0.5f);
        gameStartPanel.Add(hand).At(320, 54);
        retryButton = frame.Add(new RoundButton("restart", OnRetryLevel, name: "Retry"));
        retryButton.Anchored(1, 0).At(-62, 138).Wide(-150, 60).Hidden();
        // It stands on beads of every colour.
        levelendText.Outline = (Palette.Plum, 10);
        frame.Add(levelendText).Anchored(0.5f, 0).At(0, 164).Wide(-188, 150).Hidden();
    }

    public IReadOnlyList<string> levelCompleteText { get; init; } =
        ["COOL", "AWESOME", "SPLENDID", "TREMENDOUS", "FABULOUS", "EXCEPTIONAL", "AMAZING", "STUPENDOUS", "LEGENDARY", "ASTOUNDING"];

    /// <summary>Of a board that is no level.</summary>
    public string? Title { get; init; }

    /// <summary>One for each tray, in their order.</summary>
    public IReadOnlyList<SelectionButton> SelectionButtons => selectionPanel;
    public float SliderValue => slider.Value;
    public RoundButton retryButton { get; }
    public string EndWord => levelendText.Active ? levelendText.Text : "";

    static GameManager Game => GameManager.instance!;

    protected override void Start()
    {
        Game.onLevelLoaded += OnLevelLoaded;
        Game.onBeadSelectionChange += OnBeadSelectionChange;
        Game.onLevelComplete += OnLevelComplete;
    }

    public void OnLevelLoaded()
    {
        SetBeadSucker(true);
        if (Title is not null) frame.Caption = Title;
        CreateSelectionButton();
        retryButton.Active = true;
        // Told once: from the second level on everybody knows.
        SetGameStartPanel(Game.currentLevelNumbr == 0);
        gameStartPanel.Opacity = 0;
        gameStartPanel.FadeTo(1, 0.3);
        demonstrated = 0;
    }

    float demonstrated;

    /// <summary>The hand goes to and fro, and the sucker with it.</summary>
    void Demonstrate()
    {
        demonstrated += World.Delta;
        hand.X = 320 + 130 * MathF.Sin(demonstrated * 2.2f);
        MyGameManager.Instance!.Move(view.Get<BoardCamera>()!.Under(hand.ToCanvas(fingertip * hand.Size), Bead.Lying));
    }

    public static void SetBeadSucker(bool isEnable) => MyGameManager.Instance!.Show(isEnable);

    void CreateSelectionButton()
    {
        var level = Game.levelManager;
        foreach (var holder in level.currentBeadHolders)
            selectionPanel.Add(new(view, holder.beadType, level.Shape, selectionPanel.Count, level.currentBeadHolders.Count));
        selectionPanel[0].OnSelectionButtonClick();
    }

    void OnBeadSelectionChange(BeadType type)
    {
        foreach (var button in selectionPanel)
            if (button.beadType != type) button.isSelected = false;
    }

    /// <summary>Tells how to play, until the first touch.</summary>
    public void SetGameStartPanel(bool isEnable)
    {
        gameStartPanel.Active = isEnable;
        if (!isEnable) slider.Active = Title is null;
    }

    public bool IsShowingHow => gameStartPanel.Active;

    /// <summary>There is always a little to be seen of it.</summary>
    public void SetSliderValue(float value) => slider.Value = Math.Clamp(value, least, 1);

    protected override void Update()
    {
        foreach (var button in selectionPanel) button.Update((float)Scene.LoopNow, World.Delta);
        if (gameStartPanel.Active && !World.LoopsRest) Demonstrate();
    }

    // ---- the end of a level

    void OnLevelComplete()
    {
        foreach (var button in selectionPanel) button.Visible = false;
        SetBeadSucker(false);
        Run(Celebrate());
    }

    IEnumerator<Wait> Celebrate()
    {
        retryButton.Active = false;
        yield return Wait.Seconds(0.5);
        levelendText.Text = GetLevelCompleteText() + "!!!";
        levelendText.Active = true;
        levelendText.Scale = new(5);
        levelendText.ScaleTo(MathF.Min(1, widest / levelendText.Width), 0.3);
        yield return Wait.Seconds(0.3);
        Game.PlayLevelClearClip();
        yield return Wait.Seconds(1);
        levelendText.ScaleTo(0, 0.5).Ease(Ease.InOutBounce);
        yield return Wait.Seconds(0.5);
        levelendText.Active = slider.Active = false;   // the result comes in their place
    }

    string GetLevelCompleteText() => levelCompleteText[World.Random.Next(levelCompleteText.Count)];

    public void OnNextButtonClick()
    {
        Reset();
        Game.LoadLevel();
    }

    public void OnRetryLevel() => OnNextButtonClick();

    void Reset()
    {
        StopSteps();
        SetBeadSucker(false);
        SetGameStartPanel(false);
        SetSliderValue(0);
        frame.LeftConfetti.Active = frame.RightConfetti.Active = false;
        retryButton.Active = levelendText.Active = false;
        foreach (var button in selectionPanel) button.Remove();
        selectionPanel.Clear();
    }
}

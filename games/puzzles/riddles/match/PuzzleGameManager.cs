namespace TrickyPuzzle;

using System.Globalization;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras.GameModes;

/// <summary>Shows the riddle whose turn it is, judges what is typed, and keeps how far the player has come.</summary>
public sealed class PuzzleGameManager(LevelFrame frame, PuzzlePaper paper, PushButton submit, Node resultRight, Node resultWrong) : Component
{
    const string levelKey = "PuzzleGameLevelNum", rightClip = "right", wrongClip = "wrong";
    const double effectAfter = 0.5, tryAgainAfter = 1;

    /// <summary>Outlives the scene.</summary>
    sealed class Memory { public int LevelNum, AdTimeCounter; }

    enum State { Answering, Wrong, Right }

    static Memory Kept => World.Own<Memory>();
    State state = State.Answering;

    public required IReadOnlyList<Puzzle> Puzzles { get; init; }
    public Puzzle CurrentPuzzle { get; private set; } = null!;

    /// <summary>How many riddles were built; begins anew after some.</summary>
    public static int adTimeCounter { get => Kept.AdTimeCounter; private set => Kept.AdTimeCounter = value; }

    /// <summary>The riddle whose turn it is, from 0; one past the end when the last one is solved.</summary>
    public int LevelNum
    {
        get => Kept.LevelNum;
        set
        {
            Kept.LevelNum = value;
            Preferences.SetInt(levelKey, value);
        }
    }

    TextField UserInput => paper.Answer.UserInput;

    protected override void Awake() => (frame.EndScreenShowingDelay, frame.ButtonAppearingDelay) = (1.2f, 0.3f);

    protected override void Start()
    {
        LevelNum = Math.Clamp(Preferences.GetInt(levelKey, 0), 0, Puzzles.Count - 1);
        frame.Caption = $"Level {LevelNum + 1}";
        GenerateLevel(Puzzles[LevelNum]);
        AdShow();
    }

    public void GenerateLevel(Puzzle puzzle)
    {
        adTimeCounter++;
        CurrentPuzzle = puzzle;
        SystemAnalyticsHandler.OnGameStarted(GMODE_1P, LevelNum);
        paper.Show(puzzle);
        paper.Wave();
        submit.Clicked = CheckAnswer;
        UserInput.Submitted = _ => { if (!Scene.Suspended) CheckAnswer(); };
        World.Input.Focus = UserInput;
    }

    static void AdShow()
    {
        if (adTimeCounter > 4) adTimeCounter = 0;
    }

    /// <summary>There is only one thing to type into, so keys always reach it.</summary>
    protected override void Update()
    {
        paper.Fit();
        if (state != State.Right) World.Input.Focus ??= UserInput;
    }

    // ---- the answer

    public void CheckAnswer()
    {
        if (state != State.Answering || !int.TryParse(UserInput.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int answer)) return;
        if (answer == CurrentPuzzle.answer) Right();
        else Wrong();
    }

    void Wrong()
    {
        state = State.Wrong;
        AudioManager.instance?.PlayAudioClip(wrongClip, 0.8f);
        Judge(Palette.Ruby, resultWrong);
        paper.Answer.Shake(9, 0.4);
        paper.Wave();
        After(tryAgainAfter, ReTry);
    }

    void ReTry()
    {
        SystemAnalyticsHandler.OnGameComplete(-1, GMODE_1P, LevelNum);
        resultWrong.Active = false;
        submit.Active = true;
        paper.Answer.Clear();
        state = State.Answering;
        SystemAnalyticsHandler.OnGameStarted(GMODE_1P, LevelNum);
    }

    void Right()
    {
        state = State.Right;
        World.Input.Focus = null;
        UserInput.TakesInput = false;
        Judge(Palette.Green, resultRight);
        paper.Answer.Punch();
        SystemAnalyticsHandler.OnGameComplete(1, GMODE_1P, LevelNum);
        AudioManager.instance?.PlayAudioClip(rightClip, 1);
        After(effectAfter, WinEffect);
        LevelNum++;
        bool isLast = LevelNum == Puzzles.Count;
        frame.End(new(true, isLast ? "All Solved!" : $"Level {LevelNum} Solved!", isLast ? "Once More" : "Next", Next)
        {
            Message = $"{LevelNum} of {Puzzles.Count}", Shown = static () => { }, Other = isLast ? ("Start Over", "restart", StartAgain) : null,
        });
    }

    /// <summary>The verdict stands where the button was: all of the riddle stays in sight.</summary>
    void Judge(Tone colour, Node verdict)
    {
        paper.Answer.Verdict = colour;
        submit.Active = false;
        verdict.Active = true;
        verdict.PopIn();
    }

    void WinEffect() => frame.Celebrate();

    void Next()
    {
        if (LevelNum >= Puzzles.Count) LevelNum = Puzzles.Count - 1;
        frame.Restart();
    }

    public void ResetLevel() => LevelNum = 0;

    void StartAgain()
    {
        ResetLevel();
        frame.Restart();
    }
}

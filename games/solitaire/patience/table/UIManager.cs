namespace Zolo.Patience;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Score, time and moves beside the table, and the clock behind them. They stand still until the first move.</summary>
/// <param name="values">asks the game for score and moves</param>
public sealed class UIManager(Func<(int Score, int Moves)> values) : Component
{
    const float hintPenalty = 10;

    readonly Counter score = new("SCORE"), time = new("TIME"), move = new("MOVE");
    double played;
    (int, int, int) shown = (-1, -1, -1);

    /// <summary>In a wide window, too, side by side instead of one below another.</summary>
    public bool IsRow { get; init; }

    public bool keepClocking { get; private set; }

    protected override void Awake()
    {
        Counter[] all = [score, time, move];
        for (int i = 0; i < all.Length; i++) Node.Add(all[i]).At(56 + i * 120, 35).Wide(56 + (IsRow ? i * 124 : 0), 35 + (IsRow ? 0 : i * 82));
        UpdateClock();
    }

    /// <summary>For a new game.</summary>
    public void ResetClock()
    {
        (keepClocking, played) = (false, 0);
        UpdateClock();
    }

    /// <summary>Goes on from where it was stopped.</summary>
    public void StartClock() => keepClocking = true;

    public void StopClock()
    {
        if (keepClocking) UpdateClock();
        keepClocking = false;
    }

    /// <summary>The seconds played.</summary>
    public float GetTime() => (float)played;

    protected override void Update()
    {
        if (!keepClocking) return;
        played += World.Delta;
        UpdateClock();
    }

    /// <summary>Shows how it stands now.</summary>
    public void UpdateClock()
    {
        var (points, moves) = values();
        Show(points, moves);
    }

    void Show(int points, int moves)
    {
        if (shown == (points, moves, (int)played)) return;
        shown = (points, moves, (int)played);
        (score.Value.Text, time.Value.Text, move.Value.Text) = (points.ToString(), GetTimeString(GetTime()), moves.ToString());
    }

    /// <summary>A hint costs ten seconds once the clock runs; it blushes for it.</summary>
    public void DoTimePenalty()
    {
        if (!keepClocking) return;
        played += hintPenalty;
        time.Punch(0.12f, 0.5);
        time.Value.Colour = new SKColor(255, 90, 90);
        time.Value.ColourTo(Palette.Gold, 2.5).After(0.5);
    }

    /// <summary>Hours, minutes, seconds: 01:05:09.</summary>
    public static string GetTimeString(float seconds) => $"{(int)seconds / 3600:00}:{(int)seconds / 60 % 60:00}:{(int)seconds % 60:00}";

    sealed class Counter : Plate
    {
        public Counter(string name)
        {
            Size = new(112, 70);
            Add(new Label(name, 20, 700, Palette.Rose)).At(56, 21);
            Add(Value).Sized(100, 30).At(56, 47);
        }

        public Label Value { get; } = new("0", 26, 800, Palette.Gold) { Fits = true };
    }
}

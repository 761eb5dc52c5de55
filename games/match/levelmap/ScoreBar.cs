namespace Zolo.LevelMaps;

using SkiaSharp;
using Zolo.Engine;

/// <summary>The score of a level on its way to three stars: 480 wide, scale it where there is less room.</summary>
public sealed class ScoreBar : Node
{
    const float wide = 480, high = 44, end = 4, mark = 52, markMiddle = 25;

    static readonly Picture bar = Pictures.Get("levelmap/score-bar"), fill = Pictures.Get("levelmap/score-bar-fill");
    static readonly Picture won = Pictures.Get("levelmap/score-mark-won"), open = Pictures.Get("levelmap/score-mark-empty");

    readonly int[] marks;
    int full;
    readonly Image[] stars;
    float shown;
    Tween? motion;

    /// <param name="marks">the scores that win a star each, ascending; the last one fills the bar, unless <see cref="Full"/> says otherwise</param>
    public ScoreBar(params int[] marks) : base("Score bar")
    {
        this.marks = marks;
        Size = new(wide, high);
        stars = [.. marks.Select(_ => Add(new Image(open)).Sized(mark, mark))];
        Full = marks[^1];
    }

    /// <summary>The score that fills the bar.</summary>
    public int Full
    {
        get => full;
        init
        {
            full = Math.Max(value, marks[^1]);
            for (int i = 0; i < marks.Length; i++) stars[i].At(end + (wide - 2 * end) * marks[i] / full, high / 2 + mark / 2 - markMiddle);
        }
    }

    public int Score { get; private set; }

    /// <summary>Stars won with this score.</summary>
    public int Stars => StarsWon ?? marks.Count(mark => Score >= mark);

    /// <summary>For a game that counts its stars itself; set it before the score.</summary>
    public int? StarsWon { get; set; }

    /// <summary>A star was reached, the first is 1: for its sound.</summary>
    public Action<int> Reached { get; set; } = static _ => { };

    /// <summary>Fills up to the score; each star pops when the bar comes to it.</summary>
    public void SetScore(int score, double seconds = 0.3)
    {
        Score = score;
        motion?.Stop();
        motion = this.Tween(() => shown, Fill, score, seconds);
    }

    void Fill(float score)
    {
        shown = score;
        for (int i = 0; i < marks.Length; i++)
        {
            bool isWon = StarsWon is { } own ? i < own : score >= marks[i];
            if (isWon == (stars[i].Art == won)) continue;
            stars[i].Art = isWon ? won : open;
            if (!isWon) continue;
            stars[i].PopIn();
            Reached(i + 1);
        }
    }

    protected override void Draw(Painter painter)
    {
        var box = SKRect.Create(0, 0, wide, high);
        painter.Picture(bar, box);
        float filled = (wide - 2 * end) * Math.Clamp(shown / full, 0, 1);
        if (filled <= 0) return;
        var canvas = painter.CanvasFor(filled);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(0, 0, end + filled, high));
        painter.Picture(fill, box);
        canvas.Restore();
    }
}

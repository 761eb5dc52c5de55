namespace PavrikImproved;

using Zolo.Engine;
using Zolo.Look;

/// <summary>What the first game says in each of its first turns, the opponent's too.</summary>
public sealed class LessonText : Node
{
    static readonly string[] lines =
    [
        "Drag the queen beside the king of hearts: a pure run!",
        "Your opponent builds on the same cards. Any line of three counts.",
        "A third king! Lay it right below the other two.",
        "A pair counts too, but little. See what comes next.",
        "Now the jack: one card, three lines. That pays a large bonus!",
    ];

    readonly Label text = new("", 26, 700) { Fits = true };

    public LessonText() : base("Lesson")
    {
        TakesInput = false;
        Size = new(800, 68);
        Add(new Plate { Radius = 34 }.Fill());
        Add(text).Sized(740, 40).At(Size / 2);
    }

    /// <param name="turn">from 0, of both seats together</param>
    public void Say(int turn)
    {
        string line = lines[Math.Min(turn, lines.Length - 1)];
        if (text.Text == line) return;
        text.Text = line;
        this.PopIn();
    }
}

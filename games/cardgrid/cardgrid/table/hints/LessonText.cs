namespace PavrikImproved;

using Zolo.Engine;
using Zolo.Look;

/// <summary>What the first game says in each of its first turns, the opponent's too.</summary>
public sealed class LessonText : Node
{
    static readonly string[] lines =
    [
        "Lay the queen beside the king of hearts: a pure run!",
        "Your opponent builds on the same cards.",
        "A third king! Lay it below the other two.",
        "A pair counts too, but little.",
        "Now the jack: one card, three lines, a large bonus!",
    ];

    readonly Label text = new("", 22, 700) { Wraps = true };

    public LessonText() : base("Lesson")
    {
        TakesInput = false;
        Size = new(178, 172);
        Add(new Plate { Radius = 22 }.Fill());
        Add(text).Sized(158, 160).At(Size / 2);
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

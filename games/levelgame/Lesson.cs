namespace Zolo.LevelGames;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Says what to do in a level, while a hand shows the first stroke again and again. Add it under the frame's buttons.</summary>
public sealed class Lesson : Node
{
    const double stroke = 1.8, pause = 0.7;

    readonly Label words = Texts.Title("", 30);
    readonly Node hand = new Node("Hand").Sized(96, 96);

    public Lesson() : base("Tutorial")
    {
        this.Fill();
        TakesInput = false;
        Add(Plate).Anchored(0.5f, 1).At(0, -160).Add(words).Anchored(0.5f, 0.5f);
        Add(hand).Pivot = new(0.4f, 0.06f);
        // Seen on bright things too.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            foreach (int down in (ReadOnlySpan<int>)[-1, 2]) hand.Add(Texts.Sign("hand-pointing", 96, Palette.Plum)).At(48 + 3 * side, 48 + 3 * down);
        hand.Add(Texts.Sign("hand-pointing", 96)).At(48, 48);
        Active = false;
    }

    /// <summary>With the words; put it where nothing of the first stroke lies.</summary>
    public Plate Plate { get; } = new() { Radius = 34 };

    /// <param name="way">the place on the canvas after a part of the stroke</param>
    public void Teach(string text, Func<float, Vector2> way)
    {
        words.Text = text;
        Plate.Size = new(words.Width + 72, 72);
        Active = true;
        hand.StopMotion();
        hand.Tween(stroke + pause, part => Move(way, (float)Math.Min(1, part * (stroke + pause) / stroke))).Ease(Ease.Linear).Repeat(-1);
    }

    void Move(Func<float, Vector2> way, float part)
    {
        hand.Position = way(Easing.At(Ease.InOutSine, part));
        hand.Opacity = Math.Min(1, part * 8);
    }
}

namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Says what is new in a level, while a hand draws the first line. A touch ends it.</summary>
public sealed class Lesson : Node
{
    const double stroke = 1.8, pause = 0.7;

    readonly SpaceView view;
    readonly Label words = Texts.Title("", 30);
    readonly Plate plate = new() { Radius = 34 };
    readonly Node hand = new Node("Hand").Sized(96, 96);
    readonly Way way = new();

    public Lesson(SpaceView view) : base("Tutorial")
    {
        this.view = view;
        this.Fill();
        TakesInput = false;
        Add(plate).Anchored(0.5f, 1).At(0, -160).Add(words).Anchored(0.5f, 0.5f);
        Add(hand).Pivot = new(0.4f, 0.06f);
        // Seen on bright pads too.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            foreach (int down in (ReadOnlySpan<int>)[-1, 2]) hand.Add(Texts.Sign("hand-pointing", 96, Palette.Plum)).At(48 + 3 * side, 48 + 3 * down);
        hand.Add(Texts.Sign("hand-pointing", 96)).At(48, 48);
    }

    /// <param name="line">places on the ground</param>
    public void Teach(string text, IEnumerable<Vector2> line)
    {
        words.Text = text;
        plate.Size = new(words.Width + 72, 72);
        way.Lay([.. line.Select(static place => new Vector3(place.X, 0, place.Y))]);
        Active = way.Length > 0;
        if (!Active) return;
        hand.StopMotion();
        hand.Tween(stroke + pause, part => Move((float)Math.Min(1, part * (stroke + pause) / stroke))).Ease(Ease.Linear).Repeat(-1);
    }

    void Move(float part)
    {
        hand.Position = view.Position + view.ToView(way.At(Easing.At(Ease.InOutSine, part)));
        hand.Opacity = Math.Min(1, part * 8);
    }
}

namespace Zolo.Patience;

using Zolo.Engine;
using Zolo.Look;

/// <summary>For the end panel: score, time and moves, and perhaps a line below them.</summary>
public sealed class Figures : Node
{
    const float width = 484;

    public Figures(int score, float seconds, int moves, string line = "") : base("Figures")
    {
        Size = new(width, line.Length > 0 ? 136 : 84);
        (string Name, string Value)[] figures = [("Score", score.ToString()), ("Time", UIManager.GetTimeString(seconds)), ("Moves", moves.ToString())];
        for (int i = 0; i < figures.Length; i++)
        {
            float x = width * (2 * i + 1) / 6;
            Add(new Label(figures[i].Name, 22, 700, Palette.Mauve)).At(x, 16);
            Add(new Label(figures[i].Value, 38, 800, Palette.Plum) { Fits = true }).Sized(width / 3 - 16, 46).At(x, 56);
        }
        Add(new Label(line, 26, 700, Palette.Plum) { Fits = true }).Sized(width, 34).At(width / 2, 116);
    }
}

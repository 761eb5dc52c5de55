namespace Zolo.LevelMaps;

using Zolo.Engine;
using Zolo.Look;

/// <summary>For the end of a level on a map: its stars, and the score below them.</summary>
public sealed class StarPaper : Node
{
    const float width = 484;

    readonly StarRow stars = new(112);

    public StarPaper(string score) : base("Result")
    {
        Size = new(width, 232);
        Add(stars).At(width / 2, stars.Height / 2);
        Add(new Label(score, 36, 800, Palette.Plum) { Fits = true }).Sized(width, 52).At(width / 2, Height - 26);
    }

    /// <summary>They come one after the other.</summary>
    public void Win(int count) => stars.Win(count, after: 0.4);
}

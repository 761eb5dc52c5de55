namespace Zolo.LevelMaps;

using Zolo.Engine;

/// <summary>The three stars of a level in a row, the middle one larger.</summary>
public sealed class StarRow : Node
{
    static readonly Picture won = Pictures.Get("levelmap/star-won"), open = Pictures.Get("levelmap/star-empty");

    readonly Image[] stars;

    /// <param name="size">of the outer ones</param>
    public StarRow(float size) : base("Stars")
    {
        Size = new(size * 3.6f, size * 1.4f);
        stars = [.. Enumerable.Range(-1, 3).Select(i => Add(new Image(open)).Sized(size * (i == 0 ? 1.25f : 1), size * (i == 0 ? 1.25f : 1))
            .At(Width / 2 + i * size * 1.2f, size * (i == 0 ? 0.65f : 0.8f)))];
    }

    public void Show(int count)
    {
        for (int i = 0; i < stars.Length; i++) stars[i].Art = i < count ? won : open;
    }

    /// <summary>They come one after the other.</summary>
    public void Win(int count, double after = 0.3)
    {
        Show(0);
        for (int i = 0; i < count; i++)
        {
            int star = i;
            this.After(after + 0.3 * i, () =>
            {
                stars[star].Art = won;
                stars[star].PopIn(0.35);
                AudioManager.instance?.PlayLink("coin", 1, 2 * star);
            });
        }
    }
}

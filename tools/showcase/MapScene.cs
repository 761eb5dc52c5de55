namespace Zolo.Showcase;

using Zolo.Engine;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>Five hundred levels on one road, and the bar that counts a level's stars. A tap wins a level with as many stars as you like.</summary>
public sealed class MapScene : Scene
{
    const int levels = 500;

    readonly LevelMap map = new(levels, "bubbles");
    readonly ScoreBar bar = new(400, 800, 1200);
    readonly int[] stars =
        [.. Enumerable.Range(0, levels).Select(static level => level < 23 ? level % 5 == 2 ? 2 : level % 7 == 5 ? 1 : 3 : level == 23 ? 0 : -1)];

    public MapScene() => Name = "showcase_map";

    public override IEnumerable<string> Art => LevelMap.ArtOf("bubbles");

    protected override void Build(Stage stage)
    {
        stage.Add(map);
        stage.Add(new Panel().Sized(560, 96)).Anchored(0.5f, 1).At(0, -76).Add(bar).Anchored(0.5f, 0.5f).At(0, -4);
        map.Chosen = level =>
        {
            stars[level] = stars[level] % 3 + 1;
            bar.SetScore(stars[level] * 400, 0.8);
            int next = Array.FindIndex(stars, static won => won < 1);
            stars[next] = 0;
            map.Show(Stars, next);
        };
        map.Show(Stars, 23);
    }

    int Stars(int level) => stars[level];
}

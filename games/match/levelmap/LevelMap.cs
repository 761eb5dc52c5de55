namespace Zolo.LevelMaps;

using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// All levels of a game along one road that scrolls. There are only as many buttons as fit into the window: one that
/// leaves it at one end comes back at the other as another level, so that the number of levels costs nothing.
/// </summary>
public sealed class LevelMap : Node
{
    /// <summary>Where the player's level stands when the map opens.</summary>
    const float eyeLevel = 560;

    /// <summary>For the scene's own list.</summary>
    public static string[] ArtOf(string ground) => 
    [
        "levelmap/background-" + ground, $"levelmap/background-{ground}-wide", "levelmap/path",
        "levelmap/button-current", "levelmap/button-done", "levelmap/button-open",
        "levelmap/button-locked", "levelmap/marker", "levelmap/star-won@36", "levelmap/star-won@42", "levelmap/star-empty@36", "levelmap/star-empty@42",
    ];

    readonly string[] names;
    readonly int[] stars;
    readonly Road road;
    readonly Marker marker = new();
    LevelButton[] buttons = [];
    int lowest = -1;

    /// <param name="ground">"bubbles", "sweets" or "garden"</param>
    public LevelMap(int levels, string ground = "garden") : base("Level map")
    {
        this.Fill();
        names = [.. Enumerable.Range(1, levels).Select(static level => $"Level {level}")];
        stars = new int[levels];
        Array.Fill(stars, LevelButton.Locked);
        road = new(ground, levels);
        View = Add(new ScrollView(road) { Moved = () => Arrange() });
        road.Add(marker);
        Add(Header);
        Attach(new Window(this));
    }

    public ScrollView View { get; }
    public MapHeader Header { get; } = new();

    /// <summary>An open level was tapped; the first is 0.</summary>
    public Action<int> Chosen { get; set; } = static _ => { };

    /// <summary>The level to play next: it shines, and the player stands on it.</summary>
    public int Current { get; private set; }

    /// <summary>How it stands, and brings the current level into view.</summary>
    /// <param name="starsOf">-1 for a locked level, 0 for an open one, 1 to 3 for the stars it was won with</param>
    public void Show(Func<int, int> starsOf, int current)
    {
        for (int level = 0; level < stars.Length; level++) stars[level] = starsOf(level);
        Current = current;
        Header.Show(stars.Sum(static won => Math.Max(0, won)), 3 * stars.Count(static won => won != LevelButton.Locked));
        FocusOn(current);
        Arrange(anew: true);
    }

    public void FocusOn(int level)
    {
        if (road.Across)
        {
            View.Offset = Math.Clamp(road.PlaceOf(Math.Min(level, stars.Length - 1)).X - View.Width * 0.4f, 0, View.Longest);
            return;
        }
        float onScreen = eyeLevel + (View.Height - Height) / 2;
        View.Offset = Math.Clamp(road.PlaceOf(Math.Min(level, stars.Length - 1)).Y - onScreen, 0, View.Longest);
    }

    /// <summary>The map fills the window, also beside and above the canvas.</summary>
    void Fit()
    {
        var (corner, size) = World.Screen.WindowOn(Size);
        (View.Pivot, View.Position, View.Size) = (UpperLeft, corner, size);
        road.Fit(size, across: View.Across = Width > Height);
        Header.Fit(corner, size.X);
        foreach (var button in buttons) button.Destroy();
        buttons = new LevelButton[(int)(MathF.Max(size.X, size.Y) / Road.Step) + 4];
        for (int i = 0; i < buttons.Length; i++)
        {
            var button = buttons[i] = road.Add(new LevelButton());
            button.Clicked = () => Chosen(button.Level);
        }
        FocusOn(Current);
        Arrange(anew: true);
    }

    /// <summary>Gives the buttons to the levels in View. The lower ones lie over the higher ones.</summary>
    void Arrange(bool anew = false)
    {
        int now = road.LowestAt(View.Offset + (road.Across ? -Road.Step / 2 : View.Height));
        if ((now == lowest && !anew) || buttons.Length == 0) return;
        lowest = now;
        for (int level = lowest + buttons.Length - 1; level >= lowest; level--)
        {
            var button = buttons[level % buttons.Length];
            bool exists = level < stars.Length;
            button.Show(exists ? level : LevelButton.None, exists ? stars[level] : 0, level == Current);
            if (exists) (button.Name, button.Position) = (names[level], road.PlaceOf(level));
            button.ToFront();
        }
        marker.Position = road.PlaceOf(Math.Min(Current, stars.Length - 1));
        marker.ToFront();
    }

    sealed class Window(LevelMap map) : Component
    {
        protected override void Start()
        {
            World.Screen.Resized += map.Fit;
            map.Fit();
        }

        protected override void OnDestroy() => World.Screen.Resized -= map.Fit;
    }
}

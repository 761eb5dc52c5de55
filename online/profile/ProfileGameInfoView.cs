/*
 * Draws a button tile for one game, with its subject at the left, a plate of counts at the right
 * and the name in a band at the foot. Each count's setter goes through TextUpdate, which stacks
 * the lines above 0 and sizes the plate. Draw reads that size to paint the plate's ground itself,
 * and sets the places of the contents anew each time, as they follow the pressed depth.
 */
namespace NewProfileMenu;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>A game on the profile page: its picture, its name, and how often it was played, won, lost and drawn. A count of 0 leaves its line out.</summary>
public sealed class ProfileGameInfoView : Button
{
    public const float TileWidth = 322, TileHeight = 236;
    const float band = 54, art = 132, middle = 88, line = 34, plateWidth = 150;

    readonly Image gameIconImage = new((Picture?)null, "Subject");
    readonly Label gameNameText = new("", 24, 700, SKColors.White) { Fits = true };
    readonly Node plate = new("Counts");
    readonly Count totalPlayText = new("Played"), winText = new("Won"), loseText = new("Lost"), drawText = new("Drawn");
    Tone ground = Palette.Amethyst;

    public ProfileGameInfoView() : base("Game played")
    {
        Add(gameIconImage).Sized(art, art);
        Add(gameNameText).Size = new(TileWidth - 24, 40);
        // Spans 160 to 310 of the tile's 322. The height comes from TextUpdate.
        Add(plate).Sized(plateWidth, 0).At(160 + plateWidth / 2, middle);
        foreach (var count in (Count[])[totalPlayText, winText, loseText, drawText]) plate.Add(count);
        Size = new(TileWidth, TileHeight);
        IsSelfContained = true;
    }

    public string gameId { get; set; } = "";

    public string gameName { get => gameNameText.Text; set => Name = gameNameText.Text = value; }

    /// <summary>
    /// Without an icon the picture goes and the ground falls back to amethyst.
    /// </summary>
    public GameIcon? gameIcon
    {
        get;
        set
        {
            field = value;
            (gameIconImage.Art, ground) = (value?.Subject, value?.Ground ?? Palette.Amethyst);
        }
    }

    public int play { get => totalPlayText.Value; set => TextUpdate(totalPlayText, value); }
    public int win { get => winText.Value; set => TextUpdate(winText, value); }
    public int lose { get => loseText.Value; set => TextUpdate(loseText, value); }
    public int draw { get => drawText.Value; set => TextUpdate(drawText, value); }

    void TextUpdate(Count text, int value)
    {
        text.Value = value;
        text.Active = value > 0;
        // Every line is placed anew, since one that comes or goes moves those after it. With 10
        // played, 6 won, 4 lost and none drawn, the middles end at 24, 58 and 92, and the plate is
        // 7 + 3 * 34 + 7 = 116 high.
        float y = 7;
        foreach (var count in plate.Children)
        {
            if (!count.Active) continue;
            count.Position = new(plateWidth / 2, y + line / 2);
            y += line;
        }
        plate.Height = y + 7;
    }

    protected override void Draw(Painter painter)
    {
        GameTile.DrawGround(painter, ground, Width, Height, band, Depth, subject: 82);
        // The contents drop in one step, once Depth has passed 0.5.
        float down = Depth > 0.5f ? 5 : 0;
        gameIconImage.Position = new(82, middle + down);
        plate.Y = middle + down;
        gameNameText.Position = new(Width / 2, Height - GameTile.Lip - band / 2 + down);
        // The plate's position is its middle, while the painter takes the corner: 235 - 75 = 160,
        // and for a plate 116 high at rest 88 - 58 = 30.
        var (x, y) = (plate.X - plateWidth / 2, plate.Y - plate.Height / 2);
        painter.Rect(x, y, plateWidth, plate.Height, NodeMotion.Mix(ground.Lip, Palette.Shadow, 0.3f).Fade(0.92f), 16);
        painter.Frame(x + 1, y + 1, plateWidth - 2, plate.Height - 2, Brush.White(0.22f), 2, 15);
    }

    protected override void DrawOver(Painter painter)
    {
        // Lightens the face only and leaves the lip out.
        if (IsHovered && !IsHeld) painter.Rect(0, 0, Width, Height - GameTile.Lip, Brush.White(0.08f), 34);
    }

    /// <summary>A word and its number.</summary>
    sealed class Count : Node
    {
        readonly Label number = new("0", 24, 800, Palette.Gold);

        public Count(string word) : base(word)
        {
            Size = new(plateWidth - 24, line);
            Add(Texts.Small(word)).Pivoted(0, 0.5f).At(0, line / 2);
            // Reads the Width of 126 set above, so the size has to come first.
            Add(number).Pivoted(1, 0.5f).At(Width, line / 2);
            Active = false;
        }

        /// <summary>
        /// Doesn't show or hide the line; TextUpdate does that.
        /// </summary>
        public int Value
        {
            get;
            set
            {
                field = value;
                number.Text = value.ToString(CultureInfo.InvariantCulture);
            }
        }
    }

    // ---- given

    public int level { get; set; }
    public string levelType { get; set; } = "";
    public int slider { get; set; }
    public string gameSceneName { get; set; } = "";
    public Orientation gameOrientation { get; set; }
    public List<int> lastMatchs { get; } = [];
}

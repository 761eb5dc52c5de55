namespace Zolo.Ludo;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.AdsSystem;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>The themes to choose from: one tap puts a theme on the table, or offers the film that opens it.</summary>
public sealed class ThemeMenu : Node
{
    const float tileWidth = 196, tileHeight = 236, gap = 16, toastTime = 0.5f;

    readonly DialogFrame frame = new();
    readonly RoundButton close;
    readonly Label title = Texts.Title("Themes", 40);
    readonly LudoThemes themes;
    readonly Action changed;
    readonly PanelMotion motion;
    readonly Tile[] tiles;

    public ThemeMenu(LudoThemes themes, Action changed) : base("Themes")
    {
        (this.themes, this.changed) = (themes, changed);
        Add(new Dim());
        Add(frame).Anchored(0.5f, 0.5f);
        frame.Add(title);
        close = frame.Add(new RoundButton("close", Close, name: "Close"));
        tiles = [.. themes.All.Select(theme => frame.Add(new Tile(theme, () => ThemeButtonPass(theme))))];
        this.Fill();
        Resized();
        Layer = 1;   // over the first screen, which lies above the table
        motion = new(this, frame) { Back = Close };
    }

    public void Open() => motion.Open();

    void Close() => motion.Close(closed: Destroy);

    /// <summary>Three in a row in a tall window, all five in a wide one.</summary>
    protected override void Resized()
    {
        if (tiles is null) return;
        int across = Width > Height ? 5 : 3, down = (tiles.Length + across - 1) / across;
        float room = across * (tileWidth + gap) - gap;
        frame.Size = new(room + 2 * DialogFrame.Border + 32, DialogFrame.Band + down * (tileHeight + gap) + 42);
        title.Position = new(frame.Width / 2, 46);
        close.Position = new(frame.Width - 52, 46);
        for (int i = 0; i < tiles.Length; i++)
        {
            int row = i / across, inRow = Math.Min(across, tiles.Length - row * across);
            float left = (frame.Width - inRow * (tileWidth + gap) + gap) / 2;
            tiles[i].Position = new(left + (i % across) * (tileWidth + gap) + tileWidth / 2, DialogFrame.Band + 16 + row * (tileHeight + gap) + tileHeight / 2);
        }
    }

    public void ThemeButtonPass(LudoTheme theme)
    {
        if (theme.mThemeStatus == ThemeStatus.UNLOCK)
        {
            themes.Select(theme);
            changed();
        }
        else if (theme.mThemeStatus == ThemeStatus.VIDEOLOCK)
        {
            if (AdManager.Instance?.LoadRewardedAd() == true)
                AdManager.Instance.ShowRewardedAd(() => themes.Set(theme, ThemeStatus.UNLOCK), static () => Tell("Reward Video Closed"));
            else Tell("Reward Video Not Available");
        }
    }

    static void Tell(string text) => ToastNotification.Instance?.Show(text, true, toastTime);

    sealed class Tile : Button
    {
        static readonly SKColor open = Palette.Gold;

        public Tile(LudoTheme theme, Action chosen) : base(theme.mThemeName)
        {
            Clicked = chosen;
            Size = new(tileWidth, tileHeight);
            Add(new Plate { Radius = 28 }).Fill();
            Add(new Image(theme.boardSprite)).Sized(172, 172).At(tileWidth / 2, 96);
            Add(new Label(theme.mThemeName, 24, 700)).At(tileWidth / 2, tileHeight - 30);
            Add(new State(theme)).Fill();
        }

        protected override void Draw(Painter painter) => Scale = new(1 - 0.04f * Depth);

        /// <summary>Over the picture: the frame of the chosen one, or what is needed to get it.</summary>
        sealed class State(LudoTheme theme) : Node("State")
        {
            protected override void Draw(Painter painter)
            {
                bool locked = theme.mThemeStatus is ThemeStatus.LOCK or ThemeStatus.VIDEOLOCK;
                if (locked) painter.Rect(12, 12, Width - 24, 168, Palette.Shadow.Fade(0.45f), 16);
                if (theme.mThemeStatus == ThemeStatus.SELECTED) painter.Frame(0, 0, Width, Height, open, 6, 28);
                if (theme.mThemeStatus == ThemeStatus.UNLOCK) return;
                painter.Circle(Width - 30, 30, 25, theme.mThemeStatus == ThemeStatus.SELECTED ? Palette.Leaf : Palette.Of(0x3A1245));
                painter.Ring(Width - 30, 30, 24, Palette.Of(0xFFF6E5), 3);
                string sign = theme.mThemeStatus switch { ThemeStatus.SELECTED => "check", ThemeStatus.VIDEOLOCK => "film", _ => "lock" };
                painter.Picture(Pictures.Get("look/signs/" + sign), SKRect.Create(Width - 46, 14, 32, 32));
            }
        }
    }
}

namespace Zolo.LevelMaps;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;
using static Zolo.Look.Brush;

/// <summary>Back, all stars together, settings. The map passes under it.</summary>
public sealed class MapHeader : Node
{
    const float high = 112, above = 60;

    readonly Band band = new();
    readonly Label won = new("", 38, 800, Palette.Gold), all = Texts.Quiet("");
    readonly Node total = new Row(10) { FitsContent = true };

    public MapHeader() : base("Header")
    {
        this.Fill();
        Add(band).Pivot = UpperLeft;
        Add(new RoundButton("back", () => Back())).At(62, 56);
        Add(new RoundButton("gear", () => Settings())).Anchored(1, 0).At(-62, 56);
        Add(new Inset { Radius = 33 }.Sized(260, 66)).Anchored(0.5f, 0).At(0, 55).Add(total).Anchored(0.5f, 0.5f);
        total.Add(new Image("levelmap/star-won")).Sized(54, 54);
        total.Add(won);
        total.Add(all);
    }

    /// <summary>The map is left without a question, unless you say otherwise.</summary>
    public Action Back { get; set; } = static () => Hub.Instance?.CloseGame();
    public Action Settings { get; set; } = static () => SettingsPopup.Instance?.Show(SettingsGroupID.GAMELOBBY);

    internal void Show(int stars, int outOf) => (won.Text, all.Text) = ($"{stars}", $"/ {outOf}");

    /// <summary>It reaches to the window's edges.</summary>
    internal void Fit(Vector2 corner, float width)
    {
        band.Position = corner - new Vector2(0, above);
        band.Size = new(width, above - corner.Y + high + Band.Lip);
    }

    sealed class Band : Surface
    {
        public const float Lip = 8;

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var box = Box(0, 0, width, height - Lip);
            canvas.Shadow(Box(6, 0, width - 12, height), 36, 10, 10, 0.5f);
            canvas.Fill(Box(0, 0, width, height), 36, Palette.Of(0x6B1757));
            canvas.Fill(box, 36, [Palette.Of(0xC23A78), Palette.Of(0x8E1F62)], [0.3f, 1]);
            canvas.Rim(box, 36, 3, [Palette.Of(0xFFB36B).Fade(0.35f), Palette.Of(0xFFD9A8).Fade(0.9f)]);
        }
    }
}

namespace Duzuvaro2D;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The plate at the top: the level, and how many of its guards have fallen. A stripe of light runs over it at the end.</summary>
sealed class GuardPlate : Plate
{
    const float width = 360, height = 66;

    public GuardPlate()
    {
        Name = "Guards";
        Radius = height / 2;
        Size = new(width, height);
        Clips = false;
        var level = Add(currentLevelText).At(width * 0.3f, height / 2);
        level.TakesInput = false;
        Add(new Image("hunter2d/figures/guard-a-stand").Sized(56, 56)).At(width - 132, height / 2 - 2);
        Add(enemyCountText).At(width - 66, height / 2);
        Add(enemyPanelShineRect);
    }

    public Label currentLevelText { get; } = new("", 30, 800, Palette.Ivory);
    public Label enemyCountText { get; } = new("", 36, 800, Palette.Gold);
    public Shine enemyPanelShineRect { get; } = new();

    /// <summary>The stripe, and the window through which it is seen.</summary>
    public sealed class Shine : Node
    {
        /// <summary>Where it rests unseen, and where it leaves on the other side.</summary>
        public const float Start = -90, End = 370;

        /// <summary>The stripe's place from the plate's left edge.</summary>
        public float Along { get; set; } = Start;

        public Shine() : base("Shine")
        {
            this.Fill();
            (Clips, ClipRadius, TakesInput) = (true, height / 2, false);
        }

        protected override void Draw(Painter painter)
        {
            if (Along is > Start and < End) painter.Picture(Stripe, SKRect.Create(Along, 0, 90, height));
        }

        static Picture Stripe => Pictures.Drawn(":hunter2d shine", 90, height, static canvas =>
        {
            canvas.Skew(-0.4f, 0);
            using var light = new SKPaint { Shader = SKShader.CreateLinearGradient(new(26, 0), new(88, 0),
                [SKColors.White.Fade(0), SKColors.White.Fade(0.6f), SKColors.White.Fade(0)], SKShaderTileMode.Clamp) };
            canvas.DrawRect(26, 0, 62, height, light);
        });
    }
}

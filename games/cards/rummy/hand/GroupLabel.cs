using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

namespace Zolo.Rummy;

/// <summary>What stands under a group of cards.</summary>
/// <param name="Art">"pure-run", "run", "set", "loose" or "done": its colour and sign</param>
public sealed record GroupName(string Text, string Art)
{
    public SKColor Colour => Art == "done" ? Palette.Plum : SKColors.White;
}

/// <summary>The coloured strip with the name of a group, as wide as its cards.</summary>
public sealed class GroupLabel : Node
{
    readonly Strip strip = new();
    readonly Label text = new("", 22, 700) { Fits = true };

    public GroupLabel() : base("Group label")
    {
        Size = new(220, Strip.High);
        TakesInput = false;
        Add(strip);
        Add(text);
    }

    public void Show(GroupName name, float width, bool hasText = true)
    {
        Width = width;
        strip.Art = name.Art;
        strip.Sized(width, Strip.High).At(Size / 2);
        text.Active = hasText;
        (text.Text, text.Colour) = (name.Text, name.Colour);
        text.Sized(width - 56, 30).At(width / 2 + 14, 18);
    }

    /// <summary>The picture with its ends as they are and the middle drawn out.</summary>
    sealed class Strip : Surface
    {
        public const float High = 40;

        const float left = 40, right = 21, wide = 220;
        const int sharp = 3;

        public string Art { get; set; } = "set";

        protected override string Look => Art;

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            if (Pictures.Get("rummyhand/label-" + Art).Render((int)wide * sharp, (int)High * sharp) is not { } image) return;
            Part(0, left, 0, left);
            Part(left, wide - right, left, width - right);
            Part(wide - right, wide, width - right, width);

            void Part(float from, float to, float start, float end) =>
                canvas.DrawImage(image, new SKRect(from * sharp, 0, to * sharp, High * sharp), new SKRect(start, 0, end, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
    }
}

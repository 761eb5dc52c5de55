namespace Zolo.Rummy;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What stands under a group of cards.</summary>
/// <param name="Art">"pure-run", "run", "set", "loose" or "needed": its colour and sign</param>
public sealed record GroupName(string Text, string Art)
{
    public SKColor Colour => Art == "needed" ? Palette.Plum : SKColors.White;
}

/// <summary>The coloured strip with the name of a group, as wide as its cards.</summary>
public sealed class GroupLabel : Node
{
    const float high = 40;

    readonly Strip strip = new(left: 40, right: 21);
    readonly Label text;

    public GroupLabel(float fontSize = 22) : base("Group label")
    {
        text = new("", fontSize, 700);
        Size = new(220, high);
        TakesInput = false;
        Add(strip);
        Add(text);
    }

    /// <summary>How wide it has to be for its name.</summary>
    public float Needed => text.Width + 76;

    public GroupLabel For(GroupName name)
    {
        text.Text = name.Text;
        return this;
    }

    public void Show(GroupName name, float width)
    {
        Width = width;
        strip.Art = Pictures.Get("rummyhand/label-" + name.Art);
        strip.Sized(width, high).At(Size / 2);
        (text.Text, text.Colour, text.Fits) = (name.Text, name.Colour, true);
        // Where a result shows many groups side by side even the smallest letters would run over the sign.
        float room = width - 56, scale = Math.Min(1, room / TextLayout.Measure(name.Text, Label.SmallestSize, text.Weight));
        text.Sized(room / scale, 30).At(width / 2 + 14, 18).Scaled(scale);
    }
}

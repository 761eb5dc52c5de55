namespace Zolo.Rummy;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What stands under a group of cards.</summary>
/// <param name="Art">"pure-run", "run", "set", "loose" or "done": its colour and sign</param>
public sealed record GroupName(string Text, string Art)
{
    public SKColor Colour => Art == "done" ? Palette.Plum : SKColors.White;
}

/// <summary>The coloured strip with the name of a group, as wide as its cards.</summary>
public sealed class GroupLabel : Node
{
    const float high = 40;

    readonly Strip strip = new(left: 40, right: 21);
    readonly Label text = new("", 22, 700) { Fits = true };

    public GroupLabel() : base("Group label")
    {
        Size = new(220, high);
        TakesInput = false;
        Add(strip);
        Add(text);
    }

    public void Show(GroupName name, float width, bool hasText = true)
    {
        Width = width;
        strip.Art = Pictures.Get("rummyhand/label-" + name.Art);
        strip.Sized(width, high).At(Size / 2);
        text.Active = hasText;
        (text.Text, text.Colour) = (name.Text, name.Colour);
        text.Sized(width - 56, 30).At(width / 2 + 14, 18);
    }
}

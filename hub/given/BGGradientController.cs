using SkiaSharp;
using Zolo.Engine;

/// <summary>Two colours, one above the other, behind a scene or in a panel.</summary>
public sealed class BGGradientController : Component
{
    public SKColor topColor { get; set; } = new(0x8A, 0x23, 0x63);
    public SKColor bottomColor { get; set; } = new(0x27, 0x0A, 0x37);

    readonly GradientBox box = new();

    protected override void Awake()
    {
        Node.Add(box).Fill();
        box.ToBack();
    }

    protected override void OnEnable() => UpdateGradient(false);

    public void UpdateGradient(bool outline) => box.SetColours(topColor, topColor, bottomColor, bottomColor);
}

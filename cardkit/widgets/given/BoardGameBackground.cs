/*
 * Paints a two-colour gradient at the back of its node. Awake lays the gradient in, then Start
 * colours it by chance if m_autoColorSet is on, which overwrites a colour set before Start.
 * RandomColor and SetColor both pass their pair on to UpdateColor.
 */
namespace ZoloUI;

using SkiaSharp;
using Zolo.Engine;

public sealed record BGColor(SKColor TopColor, SKColor BottomColor);

/// <summary>A ground that runs from one colour to another, chosen by chance or from a list.</summary>
public sealed class BoardGameBackground : Component
{
    readonly GradientBox gradient = new();

    public IReadOnlyList<BGColor> m_bgColors { get; init; } = [];

    /// <summary>Chance picks from the list instead of mixing colours of its own.</summary>
    public bool isRandomListColor { get; init; }
    public bool m_autoColorSet { get; init; } = true;

    protected override void Awake()
    {
        Node.Add(gradient).Fill();
        gradient.ToBack();
    }

    protected override void Start()
    {
        if (m_autoColorSet) RandomColor();
    }

    public void RandomColor()
    {
        if (isRandomListColor)
        {
            // Needs at least one entry: an empty list has nothing to index, so this throws.
            var chosen = m_bgColors[World.Random.Next(m_bgColors.Count)];
            UpdateColor(chosen.TopColor, chosen.BottomColor);
            return;
        }
        // Each channel is drawn on its own: dark ones land in 51 to 89, light ones in 165 to 216,
        // so the top colour is brighter in all three.
        SKColor dark = Mixed(0.2f, 0.35f), light = Mixed(0.65f, 0.85f);
        UpdateColor(light, dark);

        SKColor Mixed(float least, float most)
        {
            return new(Part(), Part(), Part());
            byte Part() => (byte)(255 * (least + (most - least) * World.Random.NextSingle()));
        }
    }

    public void UpdateColor(SKColor topColor, SKColor bottomColor) => gradient.SetColours(topColor, topColor, bottomColor, bottomColor);

    /// <summary>
    /// Picks by position, whatever isRandomListColor says; an index outside 0 to Count - 1 throws.
    /// </summary>
    public void SetColor(int colorIndex)
    {
        Log.Info("SetColor  :   " + colorIndex);
        UpdateColor(m_bgColors[colorIndex].TopColor, m_bgColors[colorIndex].BottomColor);
    }
}

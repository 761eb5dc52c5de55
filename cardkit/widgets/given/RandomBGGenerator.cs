using SkiaSharp;
using Zolo.Engine;

/// <summary>Gives all pictures right below it one background drawn by chance, in the colour that is stored.</summary>
public sealed class RandomBGGenerator : Component
{
    public const string BACKGROUND_COLOR_CODE = "BackgroundColorCode";

    public required IReadOnlyList<Picture> AllPics { get; init; }

    protected override void Start()
    {
        if (AllPics.Count == 0) return;
        var picture = AllPics[World.Random.Next(AllPics.Count)];
        var colour = SKColor.TryParse(Preferences.GetText(BACKGROUND_COLOR_CODE, "ffffff"), out var stored) ? stored : SKColors.White;
        foreach (var child in Node.Children)
            if (child is Image image) (image.Art, image.Colour) = (picture, colour);
    }
}

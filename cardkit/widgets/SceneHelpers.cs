using SkiaSharp;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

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

/// <summary>A guard for scenes that cannot stand alone: without a lobby or a game beside them it opens the lobby.</summary>
public sealed class LobbyLoader : Component
{
    protected override void Start()
    {
        if (!World.Scenes.Any(static scene => scene.Name.Contains("lobby_scene") || scene.Name.Contains("game_scene"))) GameManager.Instance?.GoToLobby(null);
    }
}

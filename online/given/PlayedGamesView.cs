namespace NewProfileMenu;

using Zolo.Engine;

/// <summary>A strip of game icons. No page shows one yet.</summary>
public sealed class PlayedGamesView : Component
{
    public List<Image> gameIcons { get; init; } = [];

    /// <summary>More pictures than places show none.</summary>
    public void SetGameIcons(IReadOnlyList<Picture> sprites)
    {
        bool fits = sprites.Count <= gameIcons.Count;
        for (int i = 0; i < gameIcons.Count; i++)
        {
            gameIcons[i].Active = fits && i < sprites.Count;
            if (gameIcons[i].Active) gameIcons[i].Art = sprites[i];
        }
    }
}

/*
 * Presents a player's figures and up to five most played games in a panel that slides over a
 * dimmed screen. Fill and ShowMostPlayed set the content whether the panel is open or not; Show
 * only opens or closes it. The back button and the back action merely raise OnBackButtonClicked,
 * so a subscriber has to answer with Show(false).
 */
namespace TrovServer.UI;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;
using ZoloKit.UI;

/// <summary>A player's profile at the game backend: the panel with the score, and the games played most.</summary>
public sealed class ProfileMenuUI : Component
{
    const float top = 114, iconSize = 108;

    readonly Node ProfilePanel = new Node("Profile").Fill();
    readonly Dim Background = new();
    readonly PlayerPanel panel = new();
    readonly Plate mostPlayed = new() { Radius = 30 };
    PanelMotion motion = null!;

    public Button BackButton { get; } = new RoundButton("back", name: "Close profile");
    public Image[] MostPlayedGameImages { get; } = [.. Enumerable.Range(0, 5).Select(static _ => new Image().Sized(iconSize, iconSize))];

    public event Action? OnBackButtonClicked;

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Node.Add(Background);
        Node.Add(ProfilePanel);
        ProfilePanel.Add(new RoomWall().Fill());
        ProfilePanel.Add(Texts.Title("Profile")).Anchored(0.5f, 0).At(0, 56);
        ProfilePanel.Add(BackButton).Anchored(0.5f, 0).At(-298, 56);
        ProfilePanel.Add(panel).Anchored(0.5f, 0).Pivoted(0.5f, 0).At(0, top);
        ProfilePanel.Add(mostPlayed.Named("Most played")).Anchored(0.5f, 0).Pivoted(0.5f, 0).Sized(664, 186);
        mostPlayed.Add(Texts.Quiet("Most played")).At(332, 26);
        foreach (var image in MostPlayedGameImages) mostPlayed.Add(image).Y = 112;
        // Hides the plate until there are pictures for it.
        ShowMostPlayed([]);
        BackButton.Clicked = () => OnBackButtonClicked?.Invoke();
        motion = new PanelMotion(Node) { Back = () => OnBackButtonClicked?.Invoke(), HoldsGame = true };
        Node.Active = false;
    }

    public void Fill(Player player)
    {
        panel.Show(PlayerFigures.Of(player));
        // Read after panel.Show, which may change the height: a panel 400 high puts the plate at
        // 114 + 400 + 20 = 534.
        mostPlayed.Y = top + panel.Height + 20;
    }

    public void ShowMostPlayed(List<Picture> gameSprites)
    {
        for (int i = 0; i < MostPlayedGameImages.Length; i++)
        {
            MostPlayedGameImages[i].Art = gameSprites.ElementAtOrDefault(i);
            MostPlayedGameImages[i].Active = i < gameSprites.Count;
            // Centres the row on 332, the middle of the 664 wide plate: three pictures stand at
            // 206, 332 and 458, five from 80 to 584. Without Math.Min a list of seven would push
            // the five to the left.
            MostPlayedGameImages[i].X = 332 + (i - (Math.Min(gameSprites.Count, MostPlayedGameImages.Length) - 1) / 2f) * 126;
        }
        mostPlayed.Active = gameSprites.Count > 0;
    }

    /// <summary>Slides the profile in from the right, or out again.</summary>
    public void Show(bool isActive)
    {
        // A repeated call must not start the slide again.
        if (isActive == motion.IsOpen) return;
        if (isActive) motion.Open(seconds: 0.2);
        else motion.Close(0.15);
        float from = isActive ? 1 : 0, to = 1 - from;
        Node.Tween(isActive ? 0.2 : 0.15, t => Slide(from + (to - from) * t)).RealTime();
    }

    /// <summary>
    /// A part of 1 is a full width to the right, 0 is in place.
    /// </summary>
    void Slide(float part)
    {
        float way = part * Node.Width;
        // Both sides move by the same amount, which keeps the width. The background isn't in this
        // panel and doesn't slide with it.
        ProfilePanel.Stretch(way, 0, -way, 0);
    }
}

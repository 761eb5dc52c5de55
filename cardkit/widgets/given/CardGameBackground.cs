/*
 * Dresses the scene behind a card game and wires its buttons. Awake publishes the component so
 * that other code reaches it through Instance; Start then connects the clicks and, for each part
 * whose random flag is on, draws a picture from that part's list. The picture setters share one
 * helper and the node switches another, and both helpers skip what was not supplied, so a scene
 * may leave out images, nodes or buttons.
 */
namespace ZoloUI;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>
/// What lies behind a card game: the room, the table and the dealer, each a picture or one picked by chance, and three
/// buttons. Wide pictures come in two halves that mirror each other.
/// </summary>
public sealed class CardGameBackground : Component
{
    public static CardGameBackground? Instance => World.Published<CardGameBackground>();

    public Node? m_GamePlay { get; init; }
    public Node? m_TopMenu { get; init; }
    public Node? m_Background { get; init; }
    public Image? m_BackgroundLeftImage { get; init; }
    public Image? m_BackgroundRightImage { get; init; }
    public Image? m_TableLeftImage { get; init; }
    public Image? m_TableRightImage { get; init; }
    public Image? m_DealerImage { get; init; }

    public Button? m_BackButton { get; init; }
    public Button? m_SettingButton { get; init; }
    public Button? m_LeaderboardButton { get; init; }
    public Action? m_BackButtonEvent { get; init; }
    public Action? m_SettingButtonEvent { get; init; }
    /// <summary>
    /// Read at the moment of the click, so it can be set or replaced after Start; it runs after
    /// m_BackButtonEvent.
    /// </summary>
    public Action? OnBackClicked { get; set; }
    public Action? OnSettingClicked { get; set; }

    public bool m_RandomBackground { get; init; }
    public bool m_RandomDealer { get; init; }
    public bool m_RandomTable { get; init; }
    public IReadOnlyList<Picture> m_BackgroundSprites { get; init; } = [];
    public IReadOnlyList<Picture> m_DealerSprites { get; init; } = [];
    public IReadOnlyList<Picture> m_TableSprites { get; init; } = [];

    protected override void Awake() => Publish();

    protected override void Start()
    {
        if (m_BackButton is not null) m_BackButton.Clicked = () => { m_BackButtonEvent?.Invoke(); OnBackClicked?.Invoke(); };
        if (m_SettingButton is not null) m_SettingButton.Clicked = () => { m_SettingButtonEvent?.Invoke(); OnSettingClicked?.Invoke(); };
        if (m_LeaderboardButton is not null) m_LeaderboardButton.Clicked = () =>
        {
            Log.Info("CardGameBackground LeaderboardButton");
            ServerManager.Instance?.ShowLeaderboard();
        };
        // With a flag on, a picture set before Start is replaced here; with it off, the images
        // keep what they have. A flagged part needs a list with at least one picture, since AnyOf
        // indexes into it.
        if (m_RandomBackground) SetBackground(AnyOf(m_BackgroundSprites), true);
        if (m_RandomDealer) SetDealer(AnyOf(m_DealerSprites), true);
        if (m_RandomTable) SetTable(AnyOf(m_TableSprites), true);
    }

    Picture AnyOf(IReadOnlyList<Picture> pictures) => pictures[World.Random.Next(pictures.Count)];

    public void SetBackground(Picture sprite, bool isActive) => Set(sprite, isActive, m_BackgroundLeftImage, m_BackgroundRightImage);
    public void SetDealer(Picture sprite, bool isActive) => Set(sprite, isActive, m_DealerImage);
    public void SetTable(Picture sprite, bool isActive) => Set(sprite, isActive, m_TableLeftImage, m_TableRightImage);

    /// <summary>
    /// Gives the same picture to each image passed in, so both halves always match. With isActive
    /// false the picture is still swapped, and shows once the image is made active again.
    /// </summary>
    static void Set(Picture sprite, bool isActive, params ReadOnlySpan<Image?> images)
    {
        foreach (var image in images)
            if (image is not null) (image.Art, image.Active) = (sprite, isActive);
    }

    public void GamePlaySetActive(bool isActive) => SetActive(m_GamePlay, isActive);
    public void BackgroundSetActive(bool isActive) => SetActive(m_Background, isActive);
    public void TopMenuSetActive(bool isActive) => SetActive(m_TopMenu, isActive);

    static void SetActive(Node? node, bool isActive)
    {
        if (node is not null) node.Active = isActive;
    }
}

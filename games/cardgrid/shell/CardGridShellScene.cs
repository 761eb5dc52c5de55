namespace PavrikImproved;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Card Grid as a small program of its own, with a lobby, a wheel and a store. The hub doesn't show it.</summary>
public sealed class CardGridShellScene : CardGridScene
{
    // The highest prize stands beside the lowest.
    static readonly int[] prizes = [200, 2000, 300, 600, 400, 1000, 250, 500];

    ShellLobby lobby = null!;

    public CardGridShellScene() => Name = "cardgrid_shell_game_scene";

    /// <summary>Universal time, for the wait after the free spins.</summary>
    public Func<DateTime> Clock { get; init; } = static () => DateTime.UtcNow;

    protected override bool IsInHub => false;

    public override IEnumerable<string> Art => [.. base.Art, "cardgrid/*", "table/chips/*@60"];

    protected override Image? AddCloth(Node game)
    {
        var room = game.Add(new Image((Picture?)null, "Theme") { Covers = true });
        room.Attach(new WholeWindow());
        return room;
    }

    protected override Shell? AddShell(Stage stage)
    {
        lobby = stage.Add(new ShellLobby());
        var matchMaking = stage.Add(new Node("Match-making").Fill());
        var store = stage.Add(new Node("Store").Fill());
        matchMaking.Attach(new PVI_MatchMackingLobby());
        var skins = stage.Host(new PVI_Store
        {
            PanelRoot = store,
            Backgrounds = new("BGSkin",
            [
                Skin("cardgrid/backgrounds/lounge", "Lounge"), Skin("cardgrid/backgrounds/peacock", "Peacock"), Skin("cardgrid/backgrounds/garden", "Garden"),
                Skin("cardgrid/backgrounds/night", "Moonlight"), Skin("cardgrid/backgrounds/festival", "Festival"),
                Skin("cardgrid/backgrounds/dusk", "Coming soon"),
            ]),
            CardBacks = new("CardSkin",
            [
                Skin("cards/back-berry", "Berry"), Skin("cards/back-peacock", "Peacock"), Skin("cards/back-emerald", "Emerald"),
                Skin("cards/back-ivory", "Ivory"), Skin("cards/back-night", "Moonlight"), Skin("cards/back-festival", "Festival"),
            ]),
            AllBackgroundContents = Tiles(new(389, 272), Tones.Raspberry, Tones.Sky, Tones.Emerald, Tones.Midnight, Tones.Orchid, Tones.Midnight),
            AllCardContents = Tiles(new(286, 272), Tones.Raspberry, Tones.Lagoon, Tones.Jade,
                Tones.Amber, Tones.Indigo, Tones.Lilac, Tones.Midnight, Tones.Midnight),
        });
        store.Add(new RoundButton("back", LobbyControls.OnStoreBackButtonClick, name: "Close store")).At(62, 56).Wide(66, 57);
        return new(lobby, matchMaking, store, skins);
    }

    static StoreContentData Skin(string picture, string caption) => new() { ContentVisual = picture, Caption = caption, ContentState = caption switch
    {
        "Lounge" or "Berry" => StoreContentState.SELECTED,
        "Moonlight" or "Festival" => StoreContentState.LOCKED,
        "Coming soon" => StoreContentState.COMMING_SOON,
        _ => StoreContentState.NOT_SELECTED,
    } };

    static PVI_StoreContent[] Tiles(Vector2 size, params Tone[] tones) => [.. tones.Select(tone => new PVI_StoreContent(size, tone))];

    protected override void AddPanels(Stage stage)
    {
        stage.Host(new PVI_SpinSystem { chartValues = prizes, rotationOffset = 157.5f, Clock = Clock });
        stage.Host(new PVI_ProfileEdit());
        stage.Host(new PVI_CoinCollector { chipCoutRT = stage.Add(new Node("Counter")).At(540, 56).Wide(1130, 57) });
        stage.Host(new PVI_CoinCollectAnimator { Coin = static () => new Image("table/chips/coin-1").Sized(84, 84) });
    }

    protected override void AddStart(Stage stage, PVI_GameManager game)
    {
        var controls = stage.Host(new LobbyControls { Lobby = lobby,
            m_PolicyURL = SettingsPopup.Instance?.PrivacyURL ?? "", m_AboutURL = SettingsPopup.Instance?.AboutURL ?? "" });
        stage.Host(new ShellGames { Game = game, Lobby = controls });
    }
}

/*
 * Runs the store, where backgrounds and card backs are chosen or unlocked on two tabbed pages.
 * Awake lays out the tiles and then, like each later Init, loads the stored states into the two
 * SkinShelf objects before it copies them to the tiles. Tile, shelf entry and stored record belong
 * together by their index alone. A click goes through Click, which answers with a toast, takes the
 * skin at once or shows an ad first; taking it changes the shelf, saves it and refreshes the
 * tiles. Both kinds of skin share Lay, Restore, Sync and Click and differ in what is passed in.
 */
namespace PavrikImproved;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Utility;

/// <summary>The open page of the store.</summary>
public enum StoreState { NONE, CARD_PANEL, THEME_PANEL }

// What the files hold. Their pictures are never read back.
public struct BGContentPair
{
    public string bgContentIcon;
    public StoreContentData storeContentData;
}

/// <summary>
/// A default value of either struct has no list, which is why the loaders test datas for null
/// before they use it.
/// </summary>
public struct BGContentPairSaving { public List<BGContentPair> datas; }
public struct StoreContentDataSaving { public List<StoreContentData> datas; }

/// <summary>Backgrounds and card backs: which are the player's, and which lie on the table.</summary>
public sealed class PVI_Store : Component, ISkins
{
    const string BGContentKey = "StoreBGContentsKEY", CARDContentKey = "StoreCARDContentsKEY";

    public static PVI_Store? instance => World.Published<PVI_Store>();

    public required Node PanelRoot { get; init; }
    public required SkinShelf Backgrounds { get; init; }
    public required SkinShelf CardBacks { get; init; }

    /// <summary>Tile j shows entry j; those beyond the entries promise something.</summary>
    public required IReadOnlyList<PVI_StoreContent> AllBackgroundContents { get; init; }
    public required IReadOnlyList<PVI_StoreContent> AllCardContents { get; init; }

    readonly Node cardPanel = new("Card backs page"), themePanel = new("Backgrounds page");
    readonly StoreTab themeTab = new("Backgrounds"), cardTab = new("Card backs");

    public Picture SelectedBGSkin => Backgrounds.Chosen.Picture;
    public Picture SelectedCardSkin => CardBacks.Chosen.Picture;

    public int SelectedCardSkinValue => CardBacks.Selected;

    /// <summary>
    /// A page is hidden only by the other page's state, so NONE leaves both pages active with
    /// neither tab chosen. LateInit sets a real page before Awake ends.
    /// </summary>
    public StoreState CurrentState
    {
        get;
        private set
        {
            field = value;
            cardPanel.Active = value != StoreState.THEME_PANEL;
            themePanel.Active = value != StoreState.CARD_PANEL;
            cardTab.IsChosen = value == StoreState.CARD_PANEL;
            themeTab.IsChosen = value == StoreState.THEME_PANEL;
        }
    }

    protected override void Awake()
    {
        Publish();
        PanelRoot.Add(Texts.Title("Store", 36)).At(170, 59);
        PanelRoot.Add(themeTab).At(262, 170).Wide(956, 60);
        PanelRoot.Add(cardTab).At(459, 170).Wide(1153, 60);
        (themeTab.Clicked, cardTab.Clicked) = (ThemePanelBtnClick, CardPanelBtnClick);
        Lay(themePanel, AllBackgroundContents, 3, 2, BGContentClickSintner);
        Lay(cardPanel, AllCardContents, 4, 3, CARDContentClickSintner);
        // The tiles must have their places and handlers by now, and the first load and refresh
        // then give them their content.
        LateInit();
    }

    /// <param name="upright">the columns of the upright canvas, where the tiles are smaller</param>
    void Lay(Node page, IReadOnlyList<PVI_StoreContent> tiles, int columns, int upright, Action<PVI_StoreContent> clicked)
    {
        // On the upright canvas the tiles are scaled so that a row fills the room exactly. For two
        // columns and tiles 400 wide, the scale is (664 - 24) / 800 = 0.8, and two tiles of 320
        // with one gap make 664 again. The wide layout keeps the full size.
        const float gap = 24, room = 664;
        PanelRoot.Add(page.Fill());
        for (int i = 0; i < tiles.Count; i++)
        {
            var size = tiles[i].Size;
            float scale = (room - (upright - 1) * gap) / (upright * size.X);
            page.Add(tiles[i]).At(Place(new(28, 244), size * scale, upright)).Scaled(scale);
            var wide = Place(new(32, 120), size, columns);
            tiles[i].Wide(wide.X, wide.Y, scale: 1);
            tiles[i].OnContentClick = clicked;

            // Gives the middle of tile i, filling row after row: the remainder is the column and
            // the whole-number quotient the row, so tile 4 in rows of three stands in column 1 of
            // row 1. It reads i from the loop and therefore has to stay inside it.
            Vector2 Place(Vector2 corner, Vector2 each, int inRow) => corner + each / 2 + new Vector2(i % inRow, i / inRow) * (each + new Vector2(gap));
        }
    }

    /// <summary>Brings the store up to date each time it is opened.</summary>
    public void Init() => LateInit();

    /// <summary>
    /// Loading comes before the refresh, since the tiles copy their state from the shelves. Each
    /// call also goes back to the backgrounds page, whatever page was open before.
    /// </summary>
    void LateInit()
    {
        LoadBGContents();
        LoadCardContents();
        SyncBGContentUI();
        SyncCardContentUI();
        CurrentState = StoreState.THEME_PANEL;
    }

    public void CardPanelBtnClick() => CurrentState = StoreState.CARD_PANEL;
    public void ThemePanelBtnClick() => CurrentState = StoreState.THEME_PANEL;

    // ---- files

    public void LoadBGContents()
    {
        // With nothing stored yet, the entries are written as they stand. If the key is there but
        // holds no list, the shelf keeps its present states.
        if (!PlayerSettings.HasKey(BGContentKey)) SaveBGContents();
        else if (PlayerSettings.Load<BGContentPairSaving>(BGContentKey).datas is { } datas)
            Restore(Backgrounds, "BG: ", datas.Select(static data => data.storeContentData));
    }

    public void LoadCardContents()
    {
        if (!PlayerSettings.HasKey(CARDContentKey)) SaveCardContents();
        else if (PlayerSettings.Load<StoreContentDataSaving>(CARDContentKey).datas is { } datas) Restore(CardBacks, "CARD: ", datas);
    }

    static void Restore(SkinShelf shelf, string name, IEnumerable<StoreContentData?> stored)
    {
        // Records are matched to entries by position, so a new skin belongs at the end of its
        // shelf; put in between, it would take over its neighbour's state. Zip stops at the
        // shorter list, and a null record keeps the entry's own state. The array is complete
        // before the shelf is changed, because it is partly read from that shelf.
        StoreContentState[] states = [.. stored.Zip(shelf.Entries, static (data, entry) => data?.ContentState ?? entry.ContentState)];
        for (int i = 0; i < states.Length; i++) PVM3Console.Out($"{name}{i}{states[i]}");
        shelf.Restore(states);
    }

    public void SaveBGContents() =>
        PlayerSettings.Keep(BGContentKey, new BGContentPairSaving { datas = [.. Backgrounds.Entries.Select(static entry =>
            new BGContentPair { bgContentIcon = entry.ContentVisual, storeContentData = entry })] });
    /// <summary>
    /// The entries themselves are stored here, without the pair that wraps each background, so the
    /// two keys hold different shapes and each needs its own loader.
    /// </summary>
    public void SaveCardContents() => PlayerSettings.Keep(CARDContentKey, new StoreContentDataSaving { datas = [.. CardBacks.Entries] });

    // ---- tiles

    public void SyncBGContentUI() => Sync(AllBackgroundContents, Backgrounds, static (entry, size) => new RoomPicture(entry, size));
    public void SyncCardContentUI() => Sync(AllCardContents, CardBacks, static (entry, size) => new BacksPicture(entry, size));

    static void Sync(IReadOnlyList<PVI_StoreContent> tiles, SkinShelf shelf, Func<StoreContentData, Vector2, Node> draw)
    {
        for (int i = 0; i < tiles.Count; i++)
        {
            // With six tiles and four entries, tiles 4 and 5 get null here and fall back to the
            // coming-soon state and caption. Entries beyond the last tile are not shown.
            var entry = i < shelf.Entries.Count ? shelf.Entries[i] : null;
            bool isThere = entry is not null && entry.ContentState != StoreContentState.COMMING_SOON;
            // The picture is drawn anew at each refresh because it can depend on the state: a room
            // that has been unlocked gains its cards this way.
            tiles[i].ContentVisual = isThere ? draw(entry!, tiles[i].Size) : null;
            tiles[i].ContentState = entry?.ContentState ?? StoreContentState.COMMING_SOON;
            tiles[i].Caption = entry?.Caption ?? "Coming soon";
        }
    }

    public void BGContentClickSintner(PVI_StoreContent clickedContent) =>
        Click(clickedContent, AllBackgroundContents, Backgrounds, () => { SaveBGContents(); SyncBGContentUI(); }, PVI_Analytics.StoreBackgroundContentSelected);

    public void CARDContentClickSintner(PVI_StoreContent clickedContent) =>
        Click(clickedContent, AllCardContents, CardBacks, () => { SaveCardContents(); SyncCardContentUI(); }, PVI_Analytics.StoreCardContentSelected);

    static void Click(PVI_StoreContent clicked, IReadOnlyList<PVI_StoreContent> tiles, SkinShelf shelf, Action changed, Action<int> unlocked)
    {
        // The position among the tiles serves as the index into the shelf, and -1 stands for a
        // tile that isn't on this page. The coming-soon test below comes first and catches tiles
        // without an entry, so their index never reaches Select.
        int index = Enumerable.Range(0, tiles.Count).FirstOrDefault(i => tiles[i] == clicked, -1);
        if (clicked.ContentState == StoreContentState.COMMING_SOON) ToastNotification.Instance?.Show("Content coming soon!");
        else if (index < 0) ToastNotification.Instance?.Show("Content Unknown!");
        else if (clicked.ContentState == StoreContentState.SELECTED) ToastNotification.Instance?.Show("Already Selected!");
        else if (clicked.ContentState == StoreContentState.NOT_SELECTED) Take();
        else RewardAd.ShowRewardAd(status =>
        {
            // Nothing changes unless the ad was watched to the end. The skin is taken before the
            // player is told, and the unlock is reported only on this path, not when an owned skin
            // is chosen.
            if (status == RewardAdStatus.FULLY_WATCHED) Take();
            RewardAd.Tell(status, "Content Unlocked!");
            if (status == RewardAdStatus.FULLY_WATCHED) unlocked(index);
        });

        void Take()
        {
            // Select has to run before changed, which saves the shelf and copies its states to all
            // tiles of the page. The refresh is also what removes the mark from the skin chosen
            // before.
            shelf.Select(index);
            changed();
            clicked.Punch(0.06f);
        }
    }

    /// <summary>A room with a lamp in its middle; cards lie only in those that are the player's.</summary>
    sealed class RoomPicture : Node
    {
        static readonly string[] cards = ["club-13", "heart-12", "spade-14"];

        public RoomPicture(StoreContentData entry, Vector2 size) : base("Room")
        {
            Position = size / 2;
            Size = size;
            // Keeps the picture at 16 to 9: a tile 320 wide gets a picture 180 high, aligned with
            // the top of the tile.
            float high = size.X * 9 / 16;
            Add(new Image(entry.Picture)).Sized(size.X, high).At(size.X / 2, high / 2);
            Add(new Image(Lamp)).Sized(size.X, high).At(size.X / 2, high / 2 + 14);
            if (entry.ContentState == StoreContentState.LOCKED) return;
            // The offsets from i - 1 run -1, 0, 1 and make a fan: the outer cards stand 56 to
            // either side, 5 lower than the middle one, and lean outward by 11 degrees.
            for (int i = 0; i < cards.Length; i++)
                Add(new Image($"cards/{cards[i]}-large")).Sized(76, 106)
                    .At(size.X / 2 + (i - 1) * 56, high / 2 + 12 + Math.Abs(i - 1) * 5).Turned((i - 1) * 11);
        }

        static Picture Lamp => Pictures.Drawn(":store lamp", 320, 180, static canvas =>
        {
            // The light fades to nothing 130 from the middle. The corners are about 184 away, so
            // they get no light, and Clamp carries the clear edge colour on to them.
            using var paint =
                new SKPaint { Shader = SKShader.CreateRadialGradient(new(160, 90), 130, [Brush.White(0.34f), Brush.White(0)], SKShaderTileMode.Clamp) };
            canvas.DrawRect(0, 0, 320, 180, paint);
        });
    }

    /// <summary>Two cards that show their back.</summary>
    sealed class BacksPicture : Node
    {
        public BacksPicture(StoreContentData entry, Vector2 size) : base("Backs")
        {
            Position = size / 2;
            Size = size;
            // The second card is added later and so covers part of the first.
            foreach (var (x, degrees) in ((float, float)[])[(-26, -9), (12, 5)])
                Add(new Image(entry.Picture)).Sized(126, 176).At(size.X / 2 + x, 118).Turned(degrees);
        }
    }
}

/// <summary>One of two tabs: the chosen one is ivory.</summary>
sealed class StoreTab : Button
{
    readonly Label text;

    public StoreTab(string name) : base(name)
    {
        Size = new(190, 60);
        text = Add(new Label(name, 24, 700)).At(Size.X / 2, 28);
    }

    /// <summary>
    /// The label's colour is changed only in this setter, while Draw reads the value for the
    /// ground.
    /// </summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            text.Colour = value ? Palette.Plum : Palette.Ivory;
        }
    }

    protected override void Draw(Painter painter)
    {
        // The lip has the shape of the face but lies 6 lower and is painted first, so only a strip
        // of 6 shows below. 54 and 6 make up the full height of 60.
        if (IsChosen) painter.Rect(0, 6, Width, 54, Palette.Paper.Lip, 27);
        painter.Rect(0, 0, Width, 54, IsChosen ? Palette.Paper.Light : Palette.Inset.Fade(0.6f), 27);
        // A frame 2 wide set in by 1 keeps its stroke within the face, and the radius drops from
        // 27 to 26 to follow the same curve.
        if (!IsChosen) painter.Frame(1, 1, Width - 2, 52, Palette.Rose.Fade(0.3f), 2, 26);
    }
}

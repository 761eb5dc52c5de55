/*
 * Builds the older lobby's screen and keeps it in step with the lists of ZoloLobbyManager. Awake
 * creates the nodes, Start attaches the clicks, and the manager then calls GenerateUIs, at its
 * start and after each new ranking, to replace the buttons. Arrange computes sizes and places from
 * the window, and runs after each of these fillings and whenever the screen is resized. Choosing,
 * editing and searching are modes held in flags here; GenerateUIs ends them before it swaps the
 * buttons they refer to.
 */
namespace ZoloLobby;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloLobbyV2;

/// <summary>
/// The older lobby's screen: the games played last, three cells for favourites, all games by rank, a search among them,
/// and a panel of online games beside them.
/// </summary>
public sealed partial class ZoloUIManager : Component
{
    const float gap = 20, cellHeight = 170, moving = 0.3f;
    const string all = "All games";

    readonly Row recentlyPlayedCells = new(gap) { FitsContent = true }, choiceCells = new(gap) { FitsContent = true };
    readonly Grid highlyRecommendedCells = new(3, new Vector2(GameButton.TileWidth, GameButton.TileHeight), gap);
    readonly Grid multiplayerCells = new(3, new Vector2(GameButton.TileWidth, GameButton.TileHeight), gap);
    readonly SeeAllButton PlayerChoiceEditButton = new() { Text = "Edit" }, cancelSelection = new() { Text = "Cancel" };
    readonly Label NoResultFoundTextObject = Texts.Body("No game has such a name");
    readonly Node InputBlocker = new("Input blocker") { Solid = true };
    readonly Node MainPanel = new("Main panel"), MultiplayerPanel = new("Multiplayer panel"), personal = new("Personal") { Pivot = default };
    readonly Column page = new(24, 12) { FitsContent = true };
    Node games = null!;
    LobbyBar bar = null!;
    IProfileMenu? profile;
    LobbySection RecentlyPlayedSection = null!, choiceSection = null!, HighlyRecommendedSection = null!, multiplayerSection = null!;
    ScrollView MainScrollRect = null!, multiplayerScroll = null!;
    /// <summary>
    /// Steps that wait for their time: the end of a scroll to the list, and the search after a
    /// pause in typing. ExitGameSelectionMode stops both.
    /// </summary>
    TimedStep? arriving, typing;

    public static ZoloUIManager? instance => World.Published<ZoloUIManager>();

    /// <summary>It must stand before the manager fills it.</summary>
    public override int Order => -5;

    /// <summary>The online games; without any their panel has no button.</summary>
    public IReadOnlyList<ButtonPrefab> MultiplayerGameButtonPrefabs { get; init; } = [];
    /// <summary>
    /// Seconds for the games to slide out; their way back takes MultiplayerPanelMovingDuration.
    /// </summary>
    public float MainPanelMovingDuration { get; init; } = 0.5f;
    public float MultiplayerPanelMovingDuration { get; init; } = 0.3f;

    public List<ZoloLobbyButton> AllGameButtons { get; private set; } = [];
    /// <summary>
    /// The games found by the present search; empty outside a search.
    /// </summary>
    public List<ZoloLobbyButton> ActiveButtons { get; } = [];
    public ChoiceCell[] PlayerChoiceCells { get; private set; } = [];
    /// <summary>The games shown in the choice cells.</summary>
    public List<int> PlayerChoiceGameIDs { get; } = [];
    /// <summary>
    /// Stays set after choosing has ended, so it alone does not tell that a choice is under way.
    /// </summary>
    public ChoiceCell? SelectedCell { get; private set; }
    /// <summary>The next game tapped becomes a favourite.</summary>
    public bool isGameSelectionModeEnabled { get; private set; }
    /// <summary>The favourites show their crosses.</summary>
    public bool isInEditMode { get; private set; }
    public bool isInSearchMode { get; private set; }
    public string CurrentSearchingKeyword { get; private set; } = "";
    /// <summary>The highest place to which the page may scroll while a game is looked for.</summary>
    public float ClampVal { get; private set; }
    /// <summary>What the back button and the back key do now.</summary>
    public Action? GoBack { get; private set; }

    protected override void Awake()
    {
        Publish();
        // The number of cells must agree with the manager, which keeps saved choices for cells 0
        // to 2 only; GenerateUIs uses that number as an index into this array.
        PlayerChoiceCells = [.. Enumerable.Range(0, 3).Select(index => new ChoiceCell(GoToGameSelection, RemoveGameButton).Named($"Choice {index + 1}"))];
        foreach (var cell in PlayerChoiceCells) choiceCells.Add(cell);
        RecentlyPlayedSection = personal.Add(new LobbySection("Recently played", recentlyPlayedCells));
        choiceSection = personal.Add(new LobbySection("Your choice", choiceCells, PlayerChoiceEditButton));
        page.Add(personal);
        HighlyRecommendedSection = page.Add(new LobbySection(all, highlyRecommendedCells, cancelSelection));
        MainScrollRect = MainPanel.Add(new ScrollView(page) { FadeEdge = 26 });
        MainPanel.Add(NoResultFoundTextObject).Active = false;
        var online = new Column(0, 12) { FitsContent = true };
        multiplayerSection = online.Add(new LobbySection("Online games", multiplayerCells));
        multiplayerScroll = MultiplayerPanel.Add(new ScrollView(online));
        games = Node.Add(new Node("Games").FillWindow());
        // Comes before the bar, which takes the profile button in its constructor. Without a
        // profile service both stay null.
        profile = OnlineServices.Current.ProfileMenu?.Invoke(games);
        bar = new LobbyBar(profile?.ProfileButton);
        foreach (var node in (Node[])[MainPanel, MultiplayerPanel, bar, InputBlocker])
        {
            // Places are counted from the top left corner, so x = 0 puts a panel exactly over the
            // window.
            node.Pivot = default;
            games.Add(node);
        }
        MultiplayerPanel.Active = InputBlocker.Active = PlayerChoiceEditButton.Active = cancelSelection.Active = false;
        World.Screen.Resized += Arrange;
    }

    /// <summary>
    /// The screen's event would otherwise go on calling Arrange for a lobby that has been
    /// destroyed.
    /// </summary>
    protected override void OnDestroy() => World.Screen.Resized -= Arrange;

    protected override void Start()
    {
        // Must be known before ShowGames and Arrange below, which decide by it whether the online
        // button shows and where the profile button stands.
        bar.HasMultiplayer = MultiplayerGameButtonPrefabs.Count > 0;
        bar.CommonBackButton.Clicked = () => GoBack?.Invoke();
        // The button is shown during a search, and GotoMainPanel sees that mode and ends it.
        bar.GamePanelButton.Clicked = () => { GoBack?.Invoke(); GotoMainPanel(); };
        bar.SearchButton.Clicked = SearchForGame;
        bar.MultiplayerButton.Clicked = ShowMultiplayerPanel;
        if (profile is not null)
        {
            profile.ProfileButton.Clicked = profile.ProfileButtonPass;
            profile.OnGameOpen = static id =>
            {
                // Only a ranked game can be opened from the profile; an id that is not among them
                // does nothing.
                if (ZoloLobbyManager.instance is { } lobby && lobby.ButtonPrefabs.Find(prefab => prefab.Game.Id == id) is { } game) lobby.Launch(game);
            };
        }
        bar.SearchingInputField.Changed = OnSearch;
        bar.SearchingInputField.Submitted = OpenLit;
        PlayerChoiceEditButton.Clicked = EditPlayerChoice;
        cancelSelection.Clicked = () => ExitGameSelectionMode(false);
        bar.ShowGames();
        Arrange();
    }

    protected override void Update()
    {
        // One press undoes one thing: first the open panel, then a search or choice, then editing.
        // If there is nothing to undo, the key is left unused for others.
        if (!World.Input.WasPressed(Key.Escape)) return;
        if (GoBack is { } back) back();
        else if (isInSearchMode || isGameSelectionModeEnabled) ExitGameSelectionMode(false);
        else if (isInEditMode) FinishEditing();
        else return;
        World.Input.Use(Key.Escape);
    }

    /// <summary>Shows these lists in place of whatever was shown before.</summary>
    public void GenerateUIs(List<ButtonPrefab> recentlyPlayed, List<ButtonPrefab> highlyRecommended, List<PlayerChoice> playerChoiceIDs)
    {
        FinishEditing();
        // The blocker is asked too, because on the way to a choice it is up while
        // isGameSelectionModeEnabled is still false. Leaving must happen while AllGameButtons
        // still holds the old buttons, which ExitGameSelectionMode shows again.
        if (isInSearchMode || isGameSelectionModeEnabled || InputBlocker.Active) ExitGameSelectionMode(false);
        foreach (var cells in (Node[])[recentlyPlayedCells, highlyRecommendedCells, multiplayerCells]) Clear(cells);

        // The list comes oldest first and is shown newest first: 4, 7, 9 becomes 9, 7, 4.
        // AsEnumerable picks the Reverse that returns a new order; the list's own would turn round
        // the manager's list and return nothing.
        foreach (var prefab in recentlyPlayed.AsEnumerable().Reverse()) recentlyPlayedCells.Add(new ZoloLobbyButton(prefab));
        RecentlyPlayedSection.Active = recentlyPlayed.Count > 0;

        PlayerChoiceGameIDs.Clear();
        // Each cell is emptied first, so a favourite that is no longer in the list does not stay
        // on screen.
        foreach (var cell in PlayerChoiceCells) cell.Take()?.Destroy();
        // A favourite whose game is missing from the ranking leaves its cell empty, but its saved
        // entry remains and can show again after a later ranking.
        foreach (var choice in playerChoiceIDs)
            if (ZoloLobbyManager.instance?.GetButtonPrefabFromID(choice.GameID) is { } prefab) PlaceChoice(PlayerChoiceCells[choice.CellIndex], prefab);
        PlayerChoiceEditButton.Active = PlayerChoiceGameIDs.Count > 0;

        AllGameButtons = [.. highlyRecommended.Select(prefab => highlyRecommendedCells.Add(new ZoloLobbyButton(prefab)))];
        // The manager sorts these same buttons, so it needs the new list each time; the old one
        // holds destroyed buttons.
        if (ZoloLobbyManager.instance is { } manager) manager.AllGameButtons = AllGameButtons;
        foreach (var prefab in MultiplayerGameButtonPrefabs) multiplayerCells.Add(new ZoloLobbyButton(prefab));
        // Comes last, since the new buttons still need their sizes and the sections their heights.
        Arrange();
    }

    // What is destroyed goes at the end of the frame; until then it must not take room.
    static void Clear(Node cells)
    {
        // Works on a copy, because Detach changes Children during the loop.
        foreach (var button in cells.Children.ToArray())
        {
            button.Detach();
            button.Destroy();
        }
    }

    void PlaceChoice(ChoiceCell cell, ButtonPrefab prefab)
    {
        // Has to come before Place, after which the cell's game is the new one.
        // PlayerChoiceGameIDs thus lists exactly what the cells show, and AddGameToPlayerChoice
        // relies on it to refuse duplicates.
        if (cell.Game is { } old) PlayerChoiceGameIDs.Remove(old.Prefab.m_GameID);
        cell.Place(prefab);
        PlayerChoiceGameIDs.Add(prefab.m_GameID);
    }

    /// <summary>Lays everything out for the window.</summary>
    void Arrange()
    {
        var canvas = new Page(games.Size);
        bar.Arrange(canvas);
        InputBlocker.Size = MainPanel.Size = MultiplayerPanel.Size = canvas.Size;
        // While hidden, the online panel waits just beyond the right edge, where its slide begins.
        // An active one is left alone, as it may be moving.
        if (!MultiplayerPanel.Active) MultiplayerPanel.X = canvas.Size.X;
        foreach (var scroll in (ScrollView[])[MainScrollRect, multiplayerScroll])
        {
            scroll.Pivot = default;
            scroll.Position = new(0, LobbyBar.High);
            // The views get what the bar leaves: in a window 800 high, 800 - 112 = 688.
            scroll.Size = new(canvas.Size.X, canvas.Size.Y - LobbyBar.High);
            scroll.Content.Width = canvas.Size.X;
        }
        NoResultFoundTextObject.Position = new(canvas.Size.X / 2, 260);

        // On a wide canvas the two personal sections share a line.
        bool beside = canvas.IsWide && RecentlyPlayedSection.Active;
        const float between = 36;
        recentlyPlayedCells.Gap = choiceCells.Gap = beside ? 12 : gap;
        float recentWidth = beside ? (canvas.Room - between) * 4 / 7 : canvas.Room, choiceWidth = beside ? canvas.Room - between - recentWidth : canvas.Room;
        // Divides by four even when fewer games were played, so one game does not fill the whole
        // row.
        foreach (var button in recentlyPlayedCells.Children) button.Size = new((recentWidth - 3 * recentlyPlayedCells.Gap) / 4, cellHeight);
        foreach (var cell in PlayerChoiceCells) cell.Size = new((choiceWidth - 2 * choiceCells.Gap) / 3, cellHeight);
        // The heights must be set before the two calls of Fit, which add up the section's height
        // from its content.
        recentlyPlayedCells.Height = choiceCells.Height = cellHeight;
        RecentlyPlayedSection.Fit(recentWidth);
        choiceSection.Fit(choiceWidth);
        // Alone on its line it stands 24 below the recent games, or at the top when that section
        // is hidden.
        choiceSection.Position = beside ? new(recentWidth + between, 0) : new(0, RecentlyPlayedSection.Active ? RecentlyPlayedSection.Height + 24 : 0);
        personal.Size = new(canvas.Room, choiceSection.Y + choiceSection.Height);

        // The columns come before Fit, because the number of rows, and with it the height of the
        // section, depends on them.
        highlyRecommendedCells.Columns = multiplayerCells.Columns = canvas.Columns;
        HighlyRecommendedSection.Fit(canvas.Room);
        multiplayerSection.Fit(canvas.Room);
    }
}

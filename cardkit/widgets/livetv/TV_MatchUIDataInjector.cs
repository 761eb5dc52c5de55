namespace ZOLOTV;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>
/// Stands in the scene of a table that can be watched. When a match was carried here its players take their seats, the
/// controls go, and a tap asks whether one would like to play oneself. Without one the table is an ordinary game.
/// </summary>
public sealed class TV_MatchUIDataInjector : Component
{
    const int fewestViewers = 10;

    readonly List<Node> made = [];
    Button? overlay;
    bool asks;

    /// <summary>A holder for each player, in the order of the seats.</summary>
    public IReadOnlyList<Node> AllAvatarHolders { get; set; } = [];
    /// <summary>Lies over the table: loading bar, overlay and back button.</summary>
    public required Node FakeLoaderHolder { get; init; }
    /// <summary>What only a player needs.</summary>
    public IReadOnlyList<Button> AllButtonsToDeactivate { get; init; } = [];
    /// <summary>The game's own way out; while watching it asks first.</summary>
    public Button? BackButton { get; init; }
    public Label? ViewCountText { get; init; }
    /// <summary>Told when the carried players have taken their seats.</summary>
    public Action? Seated { get; init; }
    public bool CreateOverlay { get; init; } = true;
    public bool SoundOn { get; private set; }
    public bool VibrationOn { get; private set; }

    /// <summary>The table must find the carried faces when it begins.</summary>
    public override int Order => -20;

    protected override void Awake() => (SoundOn, VibrationOn) = (!Mixer.Muted, !VibrationSystem.Muted);

    protected override void Start() => Apply();

    void Apply()
    {
        if (TV_MatchData.instance is not { HasLiveMatchData: true } match) { Log.Info("NOT A TV_MATCH"); return; }
        if (AllAvatarHolders.Count != match.AllAvatars.Count) { Log.Error("Avatar Holder Count doesn't match with Total Avatar data !"); return; }
        match.StreamStartTime = (float)World.RealNow;
        Scene.PlaysOn = true;
        ShowViewers(match);
        SeatPlayers(match);
        CoverTable(match);
        foreach (var button in AllButtonsToDeactivate) button.Enabled = button.Active = false;
        BackButtonPressHandler.CustomAction = () => ShowExitWindow(overlay);
    }

    void ShowViewers(TV_MatchData match)
    {
        StopSteps();
        if (ViewCountText?.Parent is { } plate) plate.Active = true;
        Every(0, 2 + 3 * World.Random.NextDouble(), () =>
        {
            match.ViewCount = Math.Max(fewestViewers, match.ViewCount + World.Random.Next(-10, 10));
            if (ViewCountText is not null) ViewCountText.Text = LivePlate.Text(match.ViewCount);
            match.CheckInternet();
        });
    }

    void SeatPlayers(TV_MatchData match)
    {
        ProfileLoader.instance?.Destroy();
        for (int seat = 0; seat < AllAvatarHolders.Count; seat++)
        {
            var holder = AllAvatarHolders[seat];
            var view = match.AllAvatars[seat].Node;
            if (holder.GetBelow<AvatarUI>()?.Node is { } old && old != view)
            {
                old.Detach();   // at once, so that nobody finds it any more
                old.Destroy();
            }
            view.MoveUnder(holder, keepPlace: false);
            view.Anchor = default;
            view.Position = holder.Size / 2;
            view.Scale = new(1.2f);
        }
        Seated?.Invoke();
    }

    void CoverTable(TV_MatchData match)
    {
        foreach (var old in made) old.Destroy();
        made.Clear();
        FakeLoaderHolder.Active = true;
        var loader = FakeLoaderHolder.Add(match.FakeLoader(match));
        made.Add(loader);
        loader.GetBelow<FakeLoaderController>()?.Init(SoundOn, VibrationOn, match.OnLoadComplete);
        if (CreateOverlay)
        {
            overlay = FakeLoaderHolder.Add(match.OverlayButton());
            overlay.Clicked = () => Show_GOTOGAME_Confirmation(overlay);
            made.Add(overlay);
        }
        if (BackButton is null) return;
        BackButton.MoveUnder(FakeLoaderHolder);
        BackButton.Clicked = () => ShowExitWindow(overlay);
    }

    public void Show_GOTOGAME_Confirmation(Button? overlay)
    {
        if (TV_MatchData.instance is not { } match) return;
        Ask($"This is Live !\n Do you want to play {match.CurrentGameName} ?", overlay, manager =>
        {
            manager.CurrentLobby = manager.MainLobby;   // where the game will lead back to
            manager.OpenGame(match.OriginalGame);
        });
    }

    public void ShowExitWindow(Button? overlay)
    {
        if (HubQuestion.WouldLose) Ask(ConfirmationPanel.DEFAULT_QUIT_MESSAGE, overlay, static manager => manager.CloseGame());
        else Go(static manager => manager.CloseGame());
    }

    void Ask(string question, Button? overlay, Action<GameManager> yes)
    {
        if (ConfirmationPanel.instance is not { } panel) return;
        if (overlay is not null) overlay.Active = false;
        panel.ShowConfirmationPanel(question, () => Go(yes), null, "Yes", "No", "Confirm");
        asks = true;
    }

    static void Go(Action<GameManager> there)
    {
        BackButtonPressHandler.CustomAction = null;
        if (GameManager.Instance is { } manager) there(manager);
    }

    protected override void Update()
    {
        // A question can go without an answer, so the sheet comes back with its end, not with "No".
        if (!asks || ConfirmationPanel.instance is { IsOpen: true }) return;
        asks = false;
        if (overlay is not null) overlay.Active = true;
    }

    protected override void OnDestroy()
    {
        if (TV_MatchData.instance is not { HasLiveMatchData: true } match) return;
        match.CalculateAndSendStreamTime("");
        match.DestroySelf();
    }

    // ---- given

    /// <summary>For games that find their seats only when they run.</summary>
    public void SetAvatarHolders(IEnumerable<Node> holders)
    {
        AllAvatarHolders = [.. holders];
        Apply();
    }
}

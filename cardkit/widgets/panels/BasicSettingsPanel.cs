using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>
/// The settings of the games that have a panel of their own: two switches, rules, restart, main menu. A tap beside it
/// closes it, but not within the first moment.
/// </summary>
public class BasicSettingsPanel : Component
{
    const float width = 520;

    PanelMotion motion = null!;
    double showingTimeStamp;
    bool shown;

    public Button RestartButton { get; } = new PushButton("Restart", Palette.Amethyst, null, "restart", width - 84, 76);
    public Button MainMenuButton { get; } = new PushButton("Main menu", Palette.Amethyst, null, "home", width - 84, 76);
    public Button RulesButton { get; } = new PushButton("Rules", Palette.Amethyst, null, "question", width - 84, 76);
    public Button CrossButton { get; } = new RoundButton("close", size: 60, name: "Close settings");
    public ToggleSlider SoundToggle { get; } = new("Sound", "sound");
    public ToggleSlider VibrationToggle { get; } = new("Vibration", "vibration");

    /// <summary>The game's rules; without them the rules button is not shown.</summary>
    public RulesPanel? RulesPanel { get; init; }

    /// <summary>Further lines below the switches.</summary>
    public IReadOnlyList<Node> MoreLines { get; init; } = [];

    public Action? Closed { get; set; }
    public float TapToHideDelay { get; init; } = 0.8f;
    public bool IsOpen => shown;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim()).Tapped = _ => OnBlackBackgroundClicked();
        var rows = new Column(16) { FitsContent = true };
        rows.Width = width - 84;
        rows.Add(SoundToggle.Line.Sized(width - 84, 64));
        rows.Add(VibrationToggle.Line.Sized(width - 84, 64));
        foreach (var line in MoreLines) rows.Add(line);
        if (RulesPanel is not null) rows.Add(RulesButton);
        rows.Add(RestartButton);
        rows.Add(MainMenuButton);
        var frame = Node.Add(new DialogFrame()).Sized(width, DialogFrame.Band + 28 + rows.Height + 24 + DialogFrame.Border + 10).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title("Settings", 40)).At(width / 2, 46);
        frame.Add(CrossButton).At(width - 48, 44);
        frame.Add(rows).At(width / 2, DialogFrame.Band + 28 + rows.Height / 2);
        motion = new PanelMotion(Node, frame) { HoldsGame = true, Back = HideSettingsPanel, Closed = () => Closed?.Invoke() };
        Node.Active = false;

        MainMenuButton.Clicked = () => { HubQuestion.BeforeLeaving(static () => GameManager.Instance?.CloseGame()); HideSettingsPanel(); };
        RestartButton.Clicked = () => { HubQuestion.BeforeRestart(static () => GameManager.Instance?.RestartCurrentGameLevel()); HideSettingsPanel(); };
        RulesButton.Clicked = () => { RulesPanel?.ShowPanel(); HideSettingsPanel(); };
        CrossButton.Clicked = HideSettingsPanel;
        SoundToggle.AddEventListener(() => GlobalSettings.instance.ToggleMusic());
        VibrationToggle.AddEventListener(() => GlobalSettings.instance.ToggleVibration());
    }

    public void LoadSettingsPanel()
    {
        var switches = GlobalSettings.instance.globalSettingsDataObject;
        SoundToggle.SetValue(switches.MusicOn);
        VibrationToggle.SetValue(switches.VibrationOn);
        motion.Open();
        showingTimeStamp = World.Now;
        shown = true;
    }

    public void HideSettingsPanel()
    {
        shown = false;
        motion.Close();
    }

    public void OnBlackBackgroundClicked()
    {
        if (shown && World.Now - showingTimeStamp > TapToHideDelay) HideSettingsPanel();
    }
}

/// <summary>An on-off switch with its name: the line of the hub's settings under the name that the older panels use.</summary>
public sealed class ToggleSlider(string name, string sign)
{
    public ToggleButton Line { get; } = new(name, sign);
    public bool value => Line.value;

    public void SetValue(bool _val) => Line.SetValue(_val);
    public void OnToggleClicked() => Line.OnToggleClicked();
    public void AddEventListener(Action _action) => Line.AddEventListener(_action);
}

/// <summary>The rules of a game on one page that scrolls. It can be the page before a game, with a large button.</summary>
public class RulesPanel : Component
{
    /// <summary>How high a line of the text is. The frame's heights leave room for whole ones, so that none is cut at the lower edge.</summary>
    const float line = 30;
    const float buttonRoom = 104;

    readonly PushButton start = new("Play", Palette.Marigold, null, null, 300, 84);
    RoundButton cross = null!, more = null!;
    ScrollView page = null!;
    PanelMotion motion = null!;

    public string Title { get; init; } = "Rules";

    /// <summary>Paragraphs; the tags of texts work.</summary>
    public required string Text { get; init; }

    public Action? Closed { get; set; }
    public bool IsOpen => motion.IsOpen;

    protected virtual float Width => 640;
    protected virtual float Height => 970;

    /// <summary>On the wide canvas.</summary>
    protected virtual float WideWidth => Width;

    /// <summary>While it is the page before a game, a large button stands below it in place of the cross.</summary>
    public bool IsStartPage
    {
        set
        {
            start.Active = value;
            cross.Active = !value;
            page.Stretch(DialogFrame.Border + 28, DialogFrame.Band + 20, DialogFrame.Border + 28, DialogFrame.Border + 30 + (value ? buttonRoom : 0));
        }
    }

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim()).Tapped = _ => HidePanel();
        float room = Width - 2 * DialogFrame.Border - 56;
        var frame = Node.Add(new DialogFrame()).Sized(Width, Height).Wide(0, 0, WideWidth, 640).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title(Title, 40)).Anchored(0.5f, 0).At(0, 46);
        cross = frame.Add(new RoundButton("close", HidePanel, 60, name: "Close rules")).Anchored(1, 0).At(-48, 44);
        page = frame.Add(new ScrollView(MakePage(room)));
        start.Clicked = HidePanel;
        // Where a paragraph ends at the lower edge, nothing else tells that there is more.
        more = frame.Add(new RoundButton("arrow-down", ScrollOn, 52, name: "More")).Anchored(0.5f, 1).At(0, -16);
        frame.Add(start).Anchored(0.5f, 1).At(0, -DialogFrame.Border - 10 - buttonRoom / 2 - 4);
        IsStartPage = false;
        motion = new PanelMotion(Node, frame) { HoldsGame = true, Back = HidePanel, Closed = () => Closed?.Invoke() };
        Node.Active = false;
    }

    protected override void Update() => more.Active = page.Offset < page.Longest - 1;

    /// <summary>The last line stays in sight and becomes the first.</summary>
    void ScrollOn() => page.ScrollTo(MathF.Floor((page.Offset + page.Height) / line - 1) * line, 0.3);

    protected virtual Node MakePage(float width)
    {
        var text = new Label(Text, 24, 500, Palette.Plum) { Wraps = true, Align = Align.Left };
        text.Size = new(width, 10);
        text.Size = new(width, text.Layout.Size.Y);
        return text;
    }

    public void ShowPanel() => motion.Open();
    public void HidePanel() => motion.Close();
}

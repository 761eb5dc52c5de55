namespace ZoloKit.UI;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.SceneManagementSystem;

/// <summary>Which buttons the settings popup offers.</summary>
public enum SettingsGroupID { MAINLOBBY, GAMELOBBY, GAME_WITH_RULE, GAME_NO_RULE }

/// <summary>The popup with the switches for sound and vibration and the buttons that fit the place from which it was opened.</summary>
public sealed class SettingsPopup : Component
{
    const float width = 560, gap = 16;

    readonly Button[] all;
    readonly Node window = new DialogFrame();
    readonly Column rows = new(gap);
    PanelMotion motion = null!;
    SettingsGroupID group;
    bool buttonInput;

    public SettingsPopup()
    {
        RestartButton = Row("Restart", "restart");
        MainMenuButton = Row("Main menu", "home");
        RulesButton = Row("Rules", "question");
        PrivacyButton = Row("Privacy", "lock");
        AboutButton = Row("About", "info");
        LogOutButton = Row("Log out", "exit");
        all = [RestartButton, MainMenuButton, RulesButton, PrivacyButton, AboutButton, LogOutButton];
        SoundToggle = new ToggleButton("Sound", "sound");
        VibrationToggle = new ToggleButton("Vibration", "vibration");

        static PushButton Row(string text, string sign) => new(text, Palette.Amethyst, null, sign, width - 84, 76);
    }

    public static SettingsPopup? Instance => World.Published<SettingsPopup>();

    public Button RestartButton { get; }
    public Button MainMenuButton { get; }
    public Button RulesButton { get; }
    public Button PrivacyButton { get; }
    public Button AboutButton { get; }
    public Button LogOutButton { get; }
    public Button BackButton { get; private set; } = null!;
    public ToggleButton SoundToggle { get; }
    public ToggleButton VibrationToggle { get; }

    /// <summary>Addresses that the privacy and about buttons open; a button without one is not shown.</summary>
    public string PrivacyURL { get; init; } = "";
    public string AboutURL { get; init; } = "";

    public float PortraitWindowScale { get; init; } = 1;
    public float LandscapeWindowScale { get; init; } = 1;

    /// <summary>A game that restarts in place sets it while its scene is up.</summary>
    public Action? OnRestartGame { get; set; }
    public Action? OnLogOutButtonClicked { get; set; }
    /// <summary>Told true when the popup opens and false when it starts to close.</summary>
    public Action<bool>? OnPopupShow { get; set; }

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        if (!PublishOrLeave()) return;
        Node.Fill();
        Node.Add(new Dim { IsFrosted = true }).Tapped = _ => { if (buttonInput) Hide(); };
        Node.Add(window).Anchored(0.5f, 0.5f);
        window.Add(Texts.Title("Settings", 40)).Anchored(0.5f, 0).At(0, 46);
        BackButton = window.Add(new RoundButton("close", size: 60, name: "Close settings")).Anchored(1, 0).At(-48, 44);
        window.Add(rows);
        rows.Add(SoundToggle.Sized(width - 84, 64));
        rows.Add(new Hairline().Sized(width - 84, 2));
        rows.Add(VibrationToggle.Sized(width - 84, 64));
        foreach (var button in all) rows.Add(button);
        rows.Add(Texts.QuietOnPaper($"(v{Build.Version})"));
        motion = new PanelMotion(Node, window) { HoldsGame = true, Back = Hide, Closed = () => OnPopupShow?.Invoke(false) };
        Node.Active = false;
        if (GameManager.Instance is { } manager) manager.m_SceneLoader.OnSceneLoaderStateChange += SceneChanged;

        PrivacyButton.Clicked = Once(() => Browser.Open(PrivacyURL));
        AboutButton.Clicked = Once(() => Browser.Open(AboutURL));
        MainMenuButton.Clicked = Once(() =>
        {
            if (group == SettingsGroupID.GAMELOBBY) GameManager.Instance?.CloseGame();
            else HubQuestion.BeforeLeaving(static () => GameManager.Instance?.CloseGame());
        });
        RestartButton.Clicked =
            Once(() => HubQuestion.BeforeRestart(() => { if (OnRestartGame is { } restart) restart(); else GameManager.Instance?.RestartCurrentGameLevel(); }));
        BackButton.Clicked = Once(() => { });
        LogOutButton.Clicked = Once(() => OnLogOutButtonClicked?.Invoke());
        SoundToggle.AddEventListener(() => GlobalSettings.instance.ToggleMusic());
        VibrationToggle.AddEventListener(() => GlobalSettings.instance.ToggleVibration());
    }

    /// <summary>Between two switches.</summary>
    sealed class Hairline : Node
    {
        protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, Palette.Of(0xE9CFA0));
    }

    /// <summary>One showing performs at most one button's action.</summary>
    Action Once(Action action) => () =>
    {
        if (!buttonInput) return;
        buttonInput = false;
        action();
        Hide();
    };

    public void Show(SettingsGroupID settingsGroup)
    {
        Log.Info("ShowSettingsPanel");
        group = settingsGroup;
        Button[] shown = settingsGroup switch
        {
            SettingsGroupID.MAINLOBBY => [PrivacyButton, AboutButton, LogOutButton],
            SettingsGroupID.GAMELOBBY => [MainMenuButton, PrivacyButton, AboutButton],
            SettingsGroupID.GAME_WITH_RULE => [RestartButton, MainMenuButton, RulesButton],
            SettingsGroupID.GAME_NO_RULE => [RestartButton, MainMenuButton],
            _ => [],
        };
        foreach (var button in all) button.Active = shown.Contains(button) && HasService(button);
        var switches = GlobalSettings.instance.globalSettingsDataObject;
        SoundToggle.SetValue(switches.MusicOn);
        VibrationToggle.SetValue(switches.VibrationOn);

        buttonInput = true;
        Arrange();
        motion.Open(SceneLoader.IsPortrait() ? PortraitWindowScale : LandscapeWindowScale, 0.3);
        OnPopupShow?.Invoke(true);
    }

    // A button that could do nothing is not offered.
    bool HasService(Button button) =>
        button == PrivacyButton ? PrivacyURL.Length > 0
        : button == AboutButton ? AboutURL.Length > 0
        : button == RestartButton ? ServerManager.Instance is not { CanStartAgain: false }
        : button != LogOutButton || OnLogOutButtonClicked is not null;

    void Arrange()
    {
        rows.FitsContent = true;
        rows.Width = width - 84;
        float high = DialogFrame.Band + 28 + rows.Height + 24 + DialogFrame.Border + 10;
        window.Size = new Vector2(width, high);
        rows.Anchor = new(0.5f, 0);
        rows.Position = new(0, DialogFrame.Band + 28 + rows.Height / 2);
    }

    /// <summary>They go with the scene from which they were opened: what they offer belongs to it.</summary>
    void SceneChanged(object? sender, SceneLoaderStates change)
    {
        if (change.State != LoadState.UNLOAD_FINISH) return;
        RulesButton.Clicked = null;
        Hide();
    }

    public void Hide()
    {
        buttonInput = false;
        motion.Close(0.2);
    }

    /// <summary>Gives the rules button the rules of the game that is open.</summary>
    public void AssignRules(Action callback) => RulesButton.Clicked = Once(callback);

    public void LogoutButtonActive(bool isLogout) => Log.Info("LogoutButtonActive");

    // ---- given

    public void RemoveAllListeners()
    {
        RestartButton.Clicked = MainMenuButton.Clicked = RulesButton.Clicked = PrivacyButton.Clicked = AboutButton.Clicked = null;
        SoundToggle.AddEventListener(() => { });
        VibrationToggle.AddEventListener(() => { });
    }
}

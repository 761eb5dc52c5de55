namespace ZoloUI;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>
/// The frame of a two-player board game: back, title and settings at the top, the opponent's badge above the board and
/// the player's below it. Host it on the stage before the board.
/// </summary>
public sealed class BoardGameHeader(string title) : Component
{
    const float margin = 28;

    readonly Node bar = new("Bar"), background = new("Background");
    readonly Label titleText = Texts.Title(title), subtitleText = Texts.Quiet("");

    public static BoardGameHeader? Instance => World.Published<BoardGameHeader>();

    public BoardGameProfile PlayerProfile { get; } = new("Player");
    public BoardGameProfile OpponentProfile { get; } = new("Opponent");
    public RoundButton BackButton { get; } = new("back", name: "Back");
    public RoundButton SettingButton { get; } = new("gear", name: "Settings");

    /// <summary>The table that places the badges; without one they stand above and below a board in a tall window.</summary>
    internal BoardTable? Table { get; init; }

    /// <summary>A quiet line under the title, such as "Round 2 of 3"; empty takes it away.</summary>
    public string Subtitle
    {
        get => subtitleText.Text;
        set
        {
            subtitleText.Text = value;
            Arrange(isWide);
        }
    }

    /// <summary>A dialog stands in the middle of the screen, and the title over it; otherwise a wide window has it over the column beside the board.</summary>
    public bool IsOverDialog
    {
        get;
        set
        {
            field = value;
            Arrange(isWide);
        }
    }

    /// <summary>A band behind the top bar; most games do without.</summary>
    public Image? Background { get; init; }

    /// <summary>The middles of the two badges, from the top.</summary>
    public float OpponentY { get; init; } = 180;
    public float PlayerY { get; init; } = 1124;

    public bool m_ScoreActive { get; set; } = true;
    public bool m_IndicatorActive { get; init; } = true;
    public bool m_SocialProfileActive { get; init; } = true;

    /// <summary>What the scene does on the two buttons, after the game's own actions.</summary>
    public Action? m_BackButtonEvent { get; init; }
    public Action? m_SettingButtonEvent { get; init; }
    public Action? OnBackButtonClicked { get; set; }
    public Action? OnSettingButtonClicked { get; set; }

    protected override void Awake()
    {
        Publish();
        Node.Add(background.Fill());
        if (Background is not null) background.Add(Background);
        Node.Add(bar.Fill());
        foreach (Node part in (Node[])[BackButton, titleText, subtitleText, SettingButton]) bar.Add(part);
        Arrange(isWide);
        if (Table is not null) return;
        Node.Add(OpponentProfile).Sized(Node.Width - 2 * margin, 92).At(Node.Width / 2, OpponentY);
        Node.Add(PlayerProfile).Sized(Node.Width - 2 * margin, 92).At(Node.Width / 2, PlayerY);
        OpponentProfile.IsLeftSide(false);
    }

    bool isWide;

    /// <summary>In a wide window title and line stand over the column beside the board.</summary>
    internal void Arrange(bool wide)
    {
        isWide = wide;
        bool two = Subtitle.Length > 0;
        BackButton.Position = wide ? new(66, 60) : new(62, 56);
        SettingButton.Position = wide ? new(1214, 60) : new(658, 56);
        bool left = wide && !IsOverDialog;
        float x = left ? 806 : wide ? 640 : 360;
        titleText.Pivot = subtitleText.Pivot = new(left ? 0 : 0.5f, 0.5f);
        titleText.Position = new(x, two ? 44 : wide ? 60 : 56);
        subtitleText.Position = new(x, wide ? 81 : 80);
    }

    protected override void Start()
    {
        BackButton.Clicked = () => { OnBackButtonClicked?.Invoke(); m_BackButtonEvent?.Invoke(); };
        SettingButton.Clicked = () => { OnSettingButtonClicked?.Invoke(); m_SettingButtonEvent?.Invoke(); };
        SetSocialProfile(!m_SocialProfileActive);
        if (m_SocialProfileActive && OnlineServices.Current.Profile is { } profile) profile.Updated += OnSocialProfileUpdated;
        foreach (var badge in new[] { PlayerProfile, OpponentProfile })
        {
            badge.ScoreSetActive(m_ScoreActive);
            badge.IndicatorSetActive(m_IndicatorActive);
        }
    }

    protected override void OnDestroy()
    {
        Log.Info("BoardGameHeader destroyed");
        if (OnlineServices.Current.Profile is { } profile) profile.Updated -= OnSocialProfileUpdated;
    }

    static void OnSocialProfileUpdated() => Log.Info("OnSocialProfileUpdated");

    /// <summary>Shows the signed-in player in the lower badge, or "You".</summary>
    public void SetSocialProfile(bool isDefault)
    {
        var profile = OnlineServices.Current.Profile;
        if (profile is not null) Log.Info("DisplayName  " + profile.DisplayName);
        if (profile is { IsProfileReady: true } && !isDefault)
        {
            PlayerProfile.SetProfile(profile.ProfilePicture, profile.ProfilePicture is null);
            PlayerProfile.SetName(profile.DisplayName);
        }
        else
        {
            PlayerProfile.SetProfile(null, isDefault: true);
            PlayerProfile.SetName("You");
        }
    }

    /// <summary>Lights the badge of the side to move: 0 the player, 1 the opponent, anything else nobody.</summary>
    public void ShowTurn(int side)
    {
        PlayerProfile.SetBorderColor(side == 0 ? BoardGameProfile.OnTurn : BoardGameProfile.Waiting);
        OpponentProfile.SetBorderColor(side == 1 ? BoardGameProfile.OnTurn : BoardGameProfile.Waiting);
    }

    // ---- given

    public void ProfileSetActive(bool isActive) => ProfileSetActive(isActive, isActive);

    public void ProfileSetActive(bool isPlayerProfileActive, bool isOpponentProfileActive) =>
        (PlayerProfile.Active, OpponentProfile.Active) = (isPlayerProfileActive, isOpponentProfileActive);

    public void ButtonSetActive(bool isActive) => ButtonSetActive(isActive, isActive);

    public void ButtonSetActive(bool isBackButtonActive, bool isSettingButtonActive) =>
        (BackButton.Active, SettingButton.Active) = (isBackButtonActive, isSettingButtonActive);

    public void BackgroudSetActive(bool isActive) => background.Active = isActive;

    public void SetBackgroundColor(SKColor color)
    {
        if (Background is not null) Background.Colour = color;
    }
}

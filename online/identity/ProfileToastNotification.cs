namespace IdentityAndSocial;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;

public enum ProfileNotifyType { NORMAL, WARNING, ERROR }

/// <summary>How one kind of message looks.</summary>
public sealed record ProfileNotifyEntity(ProfileNotifyType type, string titleString, SKColor textColor, Picture sprite);

/// <summary>A small card with the player's picture that slides in from above, stays a moment and leaves again.</summary>
public sealed class ProfileToastNotification : Component
{
    static readonly SKColor missing = new SKColor(51, 51, 51).Fade(0.4f);

    readonly Plate card = new() { Radius = 30 };
    readonly Portrait portrait = new(36);
    readonly Image m_IconIndicator = Texts.Sign("check", 36);
    readonly Label m_TitleText = new("", 24, 800, Palette.Ivory) { Align = Align.Left, Fits = true };
    readonly Label m_Text = new("Profile Notification", 22, 600) { Align = Align.Left, Fits = true };
    Sequence? showSeq;
    Tween? hideSeq;

    public static ProfileToastNotification? instance => World.Published<ProfileToastNotification>();

    public float m_AnimationDuration { get; init; } = 0.25f;
    /// <summary>Seconds that the card stays when its caller gives none.</summary>
    public float m_ShowDuration { get; init; } = 1;
    public float initialPos { get; init; } = -80;
    public float m_TargetPoint { get; init; } = 76;

    public IReadOnlyList<ProfileNotifyEntity> m_ProfileTypeEntities { get; init; } =
    [
        new(ProfileNotifyType.NORMAL, "Profile", Palette.Rose, Pictures.Get("look/signs/check")),
        new(ProfileNotifyType.WARNING, "Please note", Palette.Gold, Pictures.Get("look/signs/info")),
        new(ProfileNotifyType.ERROR, "Sorry", Palette.Of(0xFFB0A8), Pictures.Get("look/signs/warning")),
    ];

    public string Text => m_Text.Text;
    public bool IsShown => card.Active;

    protected override void Awake()
    {
        Publish();
        Node.Add(card).Sized(500, 104).Anchored(0.5f, 0).At(0, initialPos);
        card.Add(portrait).At(58, 52);
        card.Add(m_TitleText).Sized(320, 32).At(274, 34);
        card.Add(m_Text).Sized(320, 30).At(274, 68);
        card.Add(m_IconIndicator).At(458, 52);
        card.Active = false;
    }

    /// <param name="duration">seconds; a negative number stands for the usual time</param>
    public void Show(string text, ProfileNotifyType pnt, float duration)
    {
        showSeq?.Stop();
        hideSeq?.Stop();
        if (m_ProfileTypeEntities.LastOrDefault(entity => entity.type == pnt) is not { } look) return;
        m_Text.Text = text;
        m_Text.Colour = look.textColor;
        m_TitleText.Text = look.titleString;
        m_IconIndicator.Art = look.sprite;
        // Whoever was logged in before is remembered, and must not be seen here.
        var face = PlayerProfile.instance is { IsProfileReady: true } profile ? profile.ProfilePicture : null;
        portrait.Show(face);
        portrait.Face.Colour = face is null ? missing : SKColors.White;
        card.Active = true;
        Node.ToFront();   // the curtain may have come in between
        showSeq = new Sequence(Node).Append(card.MoveY(m_TargetPoint, m_AnimationDuration).Ease(Ease.OutBack));
        showSeq.Gap(duration < 0 ? m_ShowDuration : duration).Call(Hide).RealTime();
    }

    public void Hide()
    {
        hideSeq?.Stop();
        hideSeq = card.MoveY(initialPos, m_AnimationDuration).Ease(Ease.InBack).RealTime().Then(() =>
        {
            m_Text.Text = "Profile Notification";
            card.Active = false;
        });
    }

    /// <summary>The answer to a result that was sent; whoever has signed out meanwhile hears nothing.</summary>
    public void UpdateResultNotify(bool isUpdated)
    {
        if (PlayerProfile.instance is not { IsProfileReady: true }) return;
        if (isUpdated) Show("Profile Updated", ProfileNotifyType.NORMAL, 2);
        else Show("Profile Updated Error", ProfileNotifyType.ERROR, 3);
    }
}

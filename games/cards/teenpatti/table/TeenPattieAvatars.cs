namespace TeenPattie;

using Zolo.Engine;

/// <summary>A seat's clock of ten seconds, which also shows them as a number, and the lights round a face.</summary>
public sealed class TeenPattieAvatarLoader : AvatarLoader
{
    public required Node SideShow { get; init; }
    public required Node WinParticle { get; init; }
    public required Node Packed { get; init; }
    public required Label timerTextTp { get; init; }

    /// <summary>The disc under the number.</summary>
    public required Node Clock { get; init; }

    /// <summary>Seconds for a move.</summary>
    public int time { get; init; } = 10;

    TimedStep? counting;

    public override void StartLoad(Action? _endCallback)
    {
        StartLoad(_endCallback, time, isOwn: _endCallback is not null);   // nobody else's time runs out
        Clock.Active = true;
        counting = Run(StartCounting());
    }

    public override void StopLoad()
    {
        base.StopLoad();
        counting?.Stop();
        Clock.Active = false;
    }

    public IEnumerator<Wait> StartCounting()
    {
        for (int left = time; left > 0; left--)
        {
            timerTextTp.Text = left.ToString();
            yield return Wait.Seconds(1);
        }
    }

    public void SideShowGlow(bool _state) => SideShow.Active = _state;

    public void WinParticleState(bool _state) => WinParticle.Active = _state;
}

/// <summary>The signs at a face: name, blind or seen, dealer, gift.</summary>
public sealed class TeenPattieAvatarUI : AvatarUI
{
    public required Node m_Name_Txt_Object { get; init; }
    public required Node m_Blind_Txt_Object { get; init; }
    public required Label m_BlindText { get; init; }
    public required Node m_DealerIcon { get; init; }
    public required Button m_GiftBtn { get; init; }

    protected override void Start() => m_GiftBtn.Clicked = OnTapGiftBtn;

    /// <summary>Offers gifts for this seat.</summary>
    public void OnTapGiftBtn()
    {
        Log.Info("_tap " + avatarIndex);
        TeenPattieGiftManager.Instance?.SetAvatarIndex(avatarIndex);
        TeenPattieGiftManager.Instance?.FadeInGiftPanel();
    }

    public void SetEnableNameHolder(bool _state) => m_Name_Txt_Object.Active = _state;

    public void SetBlindText(string _text)
    {
        m_BlindText.Text = _text;
        m_Blind_Txt_Object.Active = true;
    }

    public void DisableBlindText() => m_Blind_Txt_Object.Active = false;

    public void SetDealerIcon() => m_DealerIcon.Active = true;

    public void DisableDealerIcon() => m_DealerIcon.Active = false;

    // ---- given

    public int GetAvatarIndex() => avatarIndex;

    public IEnumerator<Wait> DisableBlindTextDelay()
    {
        yield return Wait.Seconds(12);
        DisableBlindText();
    }
}

using Zolo.Engine;
using ZoloKit.Utility;

/// <summary>
/// The lobby of a program with few games: lets their buttons move one after another, announces what is to come and tells
/// of a newer version. What a button opens is decided where the scene is built.
/// </summary>
public sealed class LobbyManager : Component
{
    public const string Idle = "idle";

    readonly List<LobbyBtn> runningAnimations = [];

    public required IReadOnlyList<LobbyBtn> m_lobbyBtns { get; init; }
    public IReadOnlyList<ComingSoonBtns> m_ComingSoonBtns { get; init; } = [];
    public required Node m_UpdateAvailBox { get; init; }
    public required Label m_UpdateAvailBoxText { get; init; }
    public required Button m_UpdateBtn { get; init; }

    /// <summary>Seconds after which the next button moves; 0 leaves that to others.</summary>
    public double IdleInterval { get; init; }

    public IReadOnlyList<LobbyBtn> RunningAnimations => runningAnimations;

    /// <summary>It must listen before the version is checked.</summary>
    public override int Order => -10;

    protected override void OnEnable() => UpdateChecker.OnNewUpdateAvaiable += OnNewUpdateAvail;
    protected override void OnDisable() => UpdateChecker.OnNewUpdateAvaiable -= OnNewUpdateAvail;

    protected override void Start()
    {
        if (!Preferences.Has("first_open")) Preferences.SetInt("first_open", 1);
        foreach (var button in m_lobbyBtns)
        {
            button.Button.Clicked += static () => { if (!Preferences.Has("game_start")) Preferences.SetInt("game_start", 1); };
            InitAnimObjToSelf(button);
        }
        foreach (var soon in m_ComingSoonBtns) soon.button.Clicked += () => ToastNotification.Instance?.Show(soon.msg, true, 2);
        m_UpdateBtn.Clicked = static () => Browser.Open(GameConstants.GAME_URL_GPLAY);
        if (IdleInterval > 0) Every(IdleInterval / 2, IdleInterval, () => AnimateButtons(1));
    }

    public void OnNewUpdateAvail(string text)
    {
        m_UpdateAvailBoxText.Text = text;
        m_UpdateAvailBox.Active = true;
    }

    // ---- idle animations

    /// <summary>Puts a button's animation to rest until its turn comes.</summary>
    public void InitAnimObjToSelf(LobbyBtn lb)
    {
        lb.AnimatorObj = lb.Button.Parent?.Get<Animator>();
        if (lb.AnimatorObj is null || !lb.OptimizeAnimtion) return;
        lb.AnimationName = lb.AnimatorObj.State.Length > 0 ? lb.AnimatorObj.State : Idle;
        lb.StopAnimInterval.SetInterval((float)lb.AnimatorObj.LengthOf(lb.AnimationName) - 0.1f);
        lb.CacheEnvironment();
        lb.StopAnimation();
    }

    /// <summary>Picks a button so many times; one that moves already goes on.</summary>
    public void AnimateButtons(int num)
    {
        var candidates = m_lobbyBtns.Where(static button => button.OptimizeAnimtion).ToArray();
        for (int i = 0; i < num && candidates.Length > 0; i++)
        {
            var picked = candidates[World.Random.Next(candidates.Length)];
            if (picked.AnimatorObj is { Enabled: false }) RunBtnAnimation(picked);
        }
    }

    public void RunBtnAnimation(LobbyBtn lb)
    {
        if (runningAnimations.Contains(lb)) return;
        runningAnimations.Add(lb);
        lb.PlayAnimation();
    }

    protected override void Update()
    {
        // At most one ends in a frame, so that they never all stand still at once.
        foreach (var running in runningAnimations)
        {
            running.StopAnimInterval.timePassed += World.Delta;
            if (running.StopAnimInterval.timePassed <= running.StopAnimInterval.timeInterval) continue;
            running.StopAnimation();
            runningAnimations.Remove(running);
            return;
        }
    }

    // ---- given

    public void OnComingSoonButtonClicked(string eventName) => ToastNotification.Instance?.Show("Coming soon!");
}

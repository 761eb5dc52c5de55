namespace IdentityAndSocial;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Offers to log in or to stay a guest.</summary>
public sealed class LoginPanel : Component
{
    readonly PushButton login = PushButton.Primary("Log in", sign: "person"), guest = PushButton.Secondary("Play as guest");

    double showingTimeStamp;

    /// <summary>Seconds before a tap beside the panel hides it.</summary>
    public float TapToHideDelay { get; init; } = 1;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new RoomWall().Fill());
        Node.Add(FBLogInBackground.Wall());
        Node.Add(new Dim()).Tapped = _ => OnBlackBackgroundClicked();
        var frame = Node.Add(new DialogFrame()).Sized(520, 380).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title("Welcome", 40)).At(260, 46);
        frame.Add(login).Sized(420, 84).At(260, 170);
        frame.Add(guest).Sized(420, 84).At(260, 280);
        guest.Clicked = GuestButtonClicked;
        Node.Active = false;
    }

    public void Show(Action onLoginButtonClicked)
    {
        Node.Active = true;
        showingTimeStamp = World.RealNow;
        login.Clicked = onLoginButtonClicked;
    }

    public void Hide() => Node.Active = false;

    public void OnBlackBackgroundClicked()
    {
        if (World.RealNow > showingTimeStamp + TapToHideDelay) GuestButtonClicked();   // whoever doesn't want to log in is a guest
    }

    /// <summary>Before the back key's own question.</summary>
    public override int Order => -50;

    protected override void Update()
    {
        if (!World.Input.WasPressed(Key.Escape)) return;
        World.Input.Use(Key.Escape);
        GuestButtonClicked();
    }

    public void GuestButtonClicked()
    {
        Hide();
        AuthenticationManager.Instance?.OnGuestModeInitialized?.Invoke();
    }

    // ---- given

    public void HandleEvent() => Hide();
}

/// <summary>A login button with a line for what went wrong.</summary>
public sealed class InitialLoginMenu : Component
{
    readonly PushButton login = PushButton.Primary("Log in", sign: "person");
    readonly Label error = Texts.Quiet("");

    protected override void Awake()
    {
        Node.Add(login).Anchored(0.5f, 0.5f);
        Node.Add(error).Anchored(0.5f, 0.5f).At(0, 70);
        Node.Active = false;
    }

    public void Show() => Node.Active = true;

    public void Hide()
    {
        login.Clicked = null;
        Node.Active = false;
    }

    public void SetErrorMessage(string errorMessage) => error.Text = errorMessage;

    public void AddButtonListeners(Action onLoginButtonClicked, Action onGuestButtonClicked) => login.Clicked = onLoginButtonClicked;
}

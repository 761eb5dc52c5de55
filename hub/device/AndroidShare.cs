using Zolo.Engine;

/// <summary>The system's sheet from which the player picks a program to share with.</summary>
public interface IShareSheet
{
    void Open(string title, string subject, string text);
}

/// <summary>Shares the program's own page. Where the system has no sheet for that, the page opens in the browser.</summary>
public sealed class AndroidShare(IShareSheet? sheet = null) : Component
{
    sealed class Requests { public Action? Raised; }

    bool shareProcessRunning;

    public static event Action? OnShareClicked { add => World.Own<Requests>().Raised += value; remove => World.Own<Requests>().Raised -= value; }

    /// <summary>Whether there is a page to share; without one no button should offer it.</summary>
    public static bool IsPossible => GameConstants.GAME_URL_GPLAY.Length > 0;

    public string m_Message { get; init; } = "Come and play Zolo with me";
    public string m_AppUrl { get; private set; } = "";

    public static void Share() => World.Own<Requests>().Raised?.Invoke();

    protected override void Start()
    {
        m_AppUrl = GameConstants.GAME_URL_GPLAY;
        OnShareClicked += OnAndroidShareButtonClicked;
    }

    protected override void OnDestroy() => OnShareClicked -= OnAndroidShareButtonClicked;

    /// <summary>Further requests while one is being prepared are ignored.</summary>
    public void OnAndroidShareButtonClicked()
    {
        if (shareProcessRunning) return;
        shareProcessRunning = true;
        Run(ShareAtEndOfFrame());
    }

    IEnumerator<Wait> ShareAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        try
        {
            if (sheet is null) Browser.Open(m_AppUrl);
            else sheet.Open("Share Via", m_Message, m_AppUrl);
        }
        finally { shareProcessRunning = false; }
    }
}

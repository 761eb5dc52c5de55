using Zolo.Engine;

/// <summary>The text of one reminder.</summary>
public sealed record NotificationInfo(string title, string message);

/// <summary>The system's own notifications. Where there are none they are only noted.</summary>
public interface INotifications
{
    void CancelAll();
    void RegisterChannel(string id, string name, string description);
    int Schedule(string channel, NotificationInfo text, string largeIcon, string data, DateTime at);
    void Cancel(int id);
}

public sealed class LoggedNotifications : INotifications
{
    int last;

    public void CancelAll() { }
    public void RegisterChannel(string id, string name, string description) { }

    public int Schedule(string channel, NotificationInfo text, string largeIcon, string data, DateTime at)
    {
        Log.Info($"Reminder \"{text.title}\" would come at {at.ToUniversalTime():u}");
        return last++;
    }

    public void Cancel(int id) => Log.Info($"Reminder {id} withdrawn");
}

/// <summary>Leaves one reminder behind when the player goes, and withdraws it when they come back.</summary>
public sealed class PullNotifyManager(INotifications notifications) : Component
{
    public const string N_ENGAGE_ID = "notify_engage";

    public int m_HighestCharIndex { get; init; } = 6;
    public int m_HourInterval { get; init; } = 12;

    public IReadOnlyList<NotificationInfo> m_NotificationInfos { get; init; } =
    [
        new("The table is set", "Your seat at Teen Patti is still warm."),
        new("One more round?", "Forty games are waiting in the evening room."),
        new("Your move", "The chess board has not forgotten you."),
    ];

    public int m_LastPendingNotificationNum { get; private set; } = -1;

    // A reminder must not change the course of a game, so it has chance of its own.
    readonly Random random = new();

    protected override void Start()
    {
        notifications.CancelAll();
        notifications.RegisterChannel(N_ENGAGE_ID, "reminder", "Engagement Notifications");
        World.Paused += OnPaused;
        World.Quitting += OnQuit;
    }

    protected override void OnDestroy()
    {
        World.Paused -= OnPaused;
        World.Quitting -= OnQuit;
    }

    void OnPaused(bool paused)
    {
        Withdraw();
        if (paused) Send();
    }

    void OnQuit()
    {
        Withdraw();
        Send();
    }

    void Withdraw()
    {
        if (m_LastPendingNotificationNum >= 0) notifications.Cancel(m_LastPendingNotificationNum);
        m_LastPendingNotificationNum = -1;
    }

    void Send()
    {
        if (m_NotificationInfos.Count == 0) return;
        var text = m_NotificationInfos[random.Next(m_NotificationInfos.Count)];
        var wait = Build.IsDevelopment ? TimeSpan.FromMinutes(1) : TimeSpan.FromHours(m_HourInterval);
        m_LastPendingNotificationNum = notifications.Schedule(N_ENGAGE_ID, text, "char_" + random.Next(m_HighestCharIndex),
            """{"title": "Engagement 1", "data": "200"}""", DateTime.Now + wait);
    }
}

namespace WebSocketChat;

using System.Globalization;
using IdentityAndSocial;
using Zolo.Engine;

/// <summary>The chat room: shows what the server sends, and sends what the signed-in player types. A guest is never connected.</summary>
public sealed class ChatManager(ChatPage page) : Component
{
    const int mostBubbles = 100, mostKept = 1000;

    string userName = "", userId = "";
    /// <summary>Said since the player's words last came back: a line that is cut without a word takes them along.</summary>
    string unheard = "";
    /// <summary>What of it stands in the field again. If it had arrived after all, the history shows it.</summary>
    string returned = "";
    bool isReady;

    public static ChatManager? Instance => World.Published<ChatManager>();

    /// <summary>All that has come since the last history, as far as memory is worth it.</summary>
    public List<MessageData> AllMessageData { get; } = [];

    static PlayerProfile? Profile => PlayerProfile.instance;
    static ChatWebSocket? Line => ChatWebSocket.Instance;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        if (Line is { } line)
        {
            line.OnMessageReceived += MessageReceived;
            line.OnServerReady += ServerReady;
        }
        if (Profile is { } profile) profile.OnProfileUpdated += OnProfileUpdated;
        page.m_SentButton.Clicked = MessageSent;
        page.m_InputField.Submitted = _ => MessageSent();
    }

    protected override void OnDestroy()
    {
        if (Line is { } line)
        {
            line.OnMessageReceived -= MessageReceived;
            line.OnServerReady -= ServerReady;
        }
        if (Profile is { } profile) profile.OnProfileUpdated -= OnProfileUpdated;
    }

    protected override void Update()
    {
        bool isCut = Line is not { isConnect: true };
        page.m_BadConnectionMenu.Active = !isReady || isCut;   // the network may answer while the chat doesn't
        if (!isCut || unheard.Length == 0) return;
        page.m_InputField.Text = returned = $"{unheard} {page.m_InputField.Text}".Trim();
        unheard = "";
    }

    void OnProfileUpdated(object? sender, PlayerProfileUpdateArgs? args)
    {
        if (args is not null) ConnectToChat();
        else if (Profile is not { IsProfileReady: true }) Leave();
    }

    /// <summary>Whoever signs out is heard no more, and reads no more.</summary>
    void Leave()
    {
        Line?.Disconnect();
        isReady = false;
        unheard = returned = "";
        Forget();
    }

    public void ConnectToChat()
    {
        if (Profile is not { IsProfileReady: true } profile) return;
        Log.Info("OnProfileUpdated  WebSocketChat------------ ");
        (userName, userId) = (profile.DisplayName, profile.PlayfabId);
        Preferences.SetText("userName", userName);
        if (Preferences.GetInt("colorIndex", -1) < 0) Preferences.SetInt("colorIndex", World.Random.Next(ChatBadge.Colours));
        Preferences.SetText("userID", userId);
        page.ShowOwn(userName, ColourText, profile.CountryCode);
        Line?.ConnectWebSocket();
    }

    static string ColourText => Preferences.GetInt("colorIndex", 0).ToString(CultureInfo.InvariantCulture);

    // ---- what comes

    public void MessageReceived(List<MessageData> messageDatas)
    {
        Log.Info("MessageReceived-----------------------  :  " + messageDatas.Count);
        if (messageDatas.Count > 1) Forget();
        AllMessageData.AddRange(messageDatas);
        if (AllMessageData.Count > mostKept) AllMessageData.RemoveRange(0, AllMessageData.Count - mostKept);
        if (messageDatas.FindLast(message => message.ID == userId) is { } own)
        {
            if (own.Message == returned && page.m_InputField.Text == returned) page.m_InputField.Text = "";
            unheard = returned = "";
        }
        bool atEnd = page.IsAtEnd;
        // Of a long history only the end would stay, and nobody reads an empty bubble.
        foreach (var message in messageDatas.Where(static message => !string.IsNullOrWhiteSpace(message.Message)).TakeLast(mostBubbles))
        {
            GenerateChatMessage(message.ID != userId, message.Message, message.Name, message.PhotoUrl);
            MessageContentUpdate();
        }
        if (atEnd) page.ScrollToEnd();
    }

    void Forget()
    {
        while (page.Bubbles.Children.Count > 0) DestroyOldMessage();
        AllMessageData.Clear();
    }

    void GenerateChatMessage(bool isLeft, string mess, string userName, string proUrl)
    {
        var bubble = new ChatMessage();
        bubble.SetMessage(userName, proUrl, mess, isLeft);
        page.Bubbles.Add(bubble);
    }

    void MessageContentUpdate()
    {
        if (page.Bubbles.Children.Count > mostBubbles) DestroyOldMessage();
    }

    void DestroyOldMessage()
    {
        var oldest = page.Bubbles.Children[0];
        oldest.Detach();   // at once, so that the next one counts right
        oldest.Destroy();
    }

    // ---- what goes

    /// <summary>The player's own words appear when the server sends them back. What isn't taken stays in the field.</summary>
    public void MessageSent()
    {
        string text = page.m_InputField.Text;
        if (text.Length == 0) return;
        var message = new MessageData { ID = userId, Name = userName, PhotoUrl = ColourText, Message = text };
        Line?.MessageSent(message, status =>
        {
            if (status is MessageStatus.IsFaulted or MessageStatus.IsCanceled) return;
            unheard = $"{unheard} {text}".Trim();
            page.m_InputField.Text = "";
            MessageContentUpdate();
            page.ScrollToEnd();
        });
    }

    public void ServerReady(bool isReady)
    {
        Log.Info("ChatManager  ServerReady   :  " + isReady);
        this.isReady = isReady;
    }
}

namespace WebSocketChat;

using System.Diagnostics;
using System.Net.WebSockets;
using System.Text;
using TrovServer;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>
/// The line to the chat server. It listens beside the game and speaks on the main thread. Every three seconds it looks
/// whether the network answers, and opens a connection that has ended again.
/// </summary>
public sealed class ChatWebSocket : Component
{
    const int bufferSize = 8192, longestMessage = 1 << 20, mostMessages = 1000, mostLetters = 1000;
    const float betweenProbes = 3;
    static readonly TimeSpan patience = TimeSpan.FromSeconds(betweenProbes);

    static readonly HttpMessageInvoker network = new(Network.NewHandler(followsRedirects: false));

    readonly SemaphoreSlim speaking = new(1);
    World world = null!;
    ClientWebSocket? webSocket;
    Task? latest;
    bool activeCheckConnection;
    float CheckConnectionTime;

    public static ChatWebSocket? Instance => World.Published<ChatWebSocket>();

    /// <summary>The latest connection; it completes when the connection ends.</summary>
    public static Task? connect => Instance?.latest;

    public string url { get; init; } = OnlineSettings.Current.ChatURL;
    /// <summary>Asked whether the network answers. Without one the connection itself tells.</summary>
    public string ProbeURL { get; init; } = OnlineSettings.Current.ProbeURL;

    public bool isConnect { get; private set; }
    public bool IsServerReady { get; private set; }

    public Action<List<MessageData>>? OnMessageReceived { get; set; }
    /// <summary>Told once when the network answers, and once when it no longer does.</summary>
    public Action<bool>? OnServerReady { get; set; }

    protected override void Awake()
    {
        world = World;
        Publish();
    }

    protected override void Update()
    {
        if (!activeCheckConnection) return;
        CheckConnectionTime += World.RealDelta;
        if (CheckConnectionTime <= betweenProbes) return;
        CheckConnectionTime = 0;
        CheckConnection();
    }

    protected override void OnDestroy()
    {
        Disconnect();
        Log.Info("WebSocket closed.");
    }

    // ---- the connection

    /// <summary>Connects, unless that has been done, and keeps the connection from now on.</summary>
    public void ConnectWebSocket()
    {
        if (url.Length == 0) return;
        if (webSocket is null) Log.Info("Chat: " + Connect(url).Status);
        activeCheckConnection = true;
        CheckConnection();
    }

    /// <summary>Ends the connection and leaves it so.</summary>
    public void Disconnect()
    {
        activeCheckConnection = IsServerReady = false;
        CheckConnectionTime = 0;
        Drop();
    }

    public Task Connect(string uri)
    {
        Drop();
        var socket = webSocket = new ClientWebSocket();
        // A pulled cable says nothing.
        (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (TimeSpan.FromSeconds(10), TimeSpan.FromSeconds(10));
        return latest = Task.Run(async () =>
        {
            try
            {
                using (var limit = new CancellationTokenSource(patience)) await socket.ConnectAsync(new Uri(uri), network, limit.Token);
                Tell(socket, () =>
                {
                    Log.Info("Chat: " + socket.State);
                    isConnect = true;
                    if (ProbeURL.Length == 0) NetworkAnswers();
                });
                await Receive(socket);
            }
            catch (Exception end) when (IsEnd(end)) { }
            finally
            {
                Tell(socket, () =>
                {
                    Drop();
                    if (ProbeURL.Length == 0) NetworkIsLost();
                });
            }
        });
    }

    static bool IsEnd(Exception problem) =>
        problem is WebSocketException or OperationCanceledException or TimeoutException
            or IOException or InvalidOperationException or ArgumentException or UriFormatException;

    /// <summary>Says something of a connection on the main thread, unless another has taken its place.</summary>
    void Tell(ClientWebSocket socket, Action action) => world.Post(() => { if (webSocket == socket) action(); });

    void Drop()
    {
        isConnect = false;
        if (webSocket is { } socket && latest is { } line) _ = Task.Run(() => Leave(socket, line));
        webSocket = null;
    }

    /// <summary>Says goodbye, and doesn't insist on an answer.</summary>
    static async Task Leave(ClientWebSocket socket, Task line)
    {
        try
        {
            if (socket.State == WebSocketState.Open)
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", CancellationToken.None).WaitAsync(patience);
            if (socket.State != WebSocketState.Connecting) await line.WaitAsync(patience);
        }
        catch (Exception end) when (IsEnd(end)) { }
        socket.Dispose();
    }

    // ---- listening

    async Task Receive(ClientWebSocket socket)
    {
        byte[] buffer = new byte[bufferSize];
        using var message = new MemoryStream();
        while (socket.State == WebSocketState.Open)
        {
            message.SetLength(0);
            bool isTooLong = false;
            WebSocketReceiveResult part;
            do
            {
                part = await socket.ReceiveAsync(buffer, CancellationToken.None);
                isTooLong |= message.Length + part.Count > longestMessage;
                // What is too long is let go, slowly, or a message without end would keep a processor busy.
                if (isTooLong) await Task.Delay(10);
                else message.Write(buffer, 0, part.Count);
            }
            while (!part.EndOfMessage);
            if (socket.State == WebSocketState.CloseReceived)
                await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, "", CancellationToken.None).WaitAsync(patience);
            else if (part.MessageType == WebSocketMessageType.Text && !isTooLong)
                await Deliver(socket, Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length));
        }
    }

    /// <summary>
    /// Hands messages to the game, waits until it has shown them, and then four times as long: whoever floods us gets a
    /// small part of its time, and the network holds back the rest.
    /// </summary>
    async Task Deliver(ClientWebSocket socket, string text)
    {
        if (Read(text) is not { } messages) return;
        var shown = new TaskCompletionSource<TimeSpan>(TaskCreationOptions.RunContinuationsAsynchronously);
        world.Post(() =>
        {
            var clock = Stopwatch.StartNew();
            try { if (webSocket == socket) OnMessageReceived?.Invoke(messages); }
            finally { shown.SetResult(clock.Elapsed); }
        });
        await Task.Delay(4 * await shown.Task);
    }

    /// <summary>Nothing when it can't be read.</summary>
    static List<MessageData>? Read(string text)
    {
        var messages = LenientJson.Read<MessageDataList>("{\"MessageDatas\":" + text + "}")?.MessageDatas;
        if (messages is null) return null;
        if (messages.Count > mostMessages) messages.RemoveRange(0, messages.Count - mostMessages);
        foreach (var message in messages)
            (message.ID, message.Name, message.PhotoUrl, message.Message) =
                (Shortened(message.ID), Shortened(message.Name), Shortened(message.PhotoUrl), Shortened(message.Message));
        return messages;
    }

    static string Shortened(string text) => text.Length <= mostLetters ? text : text[..mostLetters] + "…";

    // ---- speaking

    public async Task Send(string message)
    {
        if (webSocket is not { State: WebSocketState.Open } socket) throw new WebSocketException(WebSocketError.InvalidState, "The chat is not connected.");
        await speaking.WaitAsync();
        try { await socket.SendAsync(Encoding.UTF8.GetBytes(message), WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None); }
        finally { speaking.Release(); }
    }

    /// <summary>Sends a message. The callback hears at once whether it was taken; nobody waits until it has left.</summary>
    public void MessageSent(MessageData messageData, Action<MessageStatus>? onMessageStatus)
    {
        var sent = Send(Json.Write(messageData));
        sent.ContinueWith(static lost => Log.Info("A message was lost: " + lost.Exception!.InnerException!.Message), TaskContinuationOptions.OnlyOnFaulted);
        onMessageStatus?.Invoke(sent.Status switch
        {
            TaskStatus.RanToCompletion => MessageStatus.IsCompleted,
            TaskStatus.Canceled => MessageStatus.IsCanceled,
            TaskStatus.Faulted => MessageStatus.IsFaulted,
            _ => MessageStatus.IsNone,
        });
    }

    // ---- the network

    /// <summary>Looks once whether the network answers.</summary>
    public Task CheckConnection()
    {
        if (ProbeURL.Length == 0) return webSocket is null ? Connect(url) : Task.CompletedTask;
        return Task.Run(async () =>
        {
            bool answers = await Answers(ProbeURL);
            world.Post(() =>
            {
                if (!activeCheckConnection) return;
                if (answers) NetworkAnswers();
                else NetworkIsLost();
            });
        });
    }

    static async Task<bool> Answers(string uri)
    {
        using var probe = new ClientWebSocket();
        using var limit = new CancellationTokenSource(patience);
        try
        {
            await probe.ConnectAsync(new Uri(uri), network, limit.Token);
            return true;
        }
        catch (Exception end) when (IsEnd(end)) { return false; }
    }

    void NetworkAnswers()
    {
        if (webSocket is null) Connect(url);
        if (IsServerReady) return;
        IsServerReady = true;
        OnServerReady?.Invoke(true);
    }

    void NetworkIsLost()
    {
        if (!IsServerReady) return;
        Drop();
        IsServerReady = false;
        OnServerReady?.Invoke(false);
    }
}

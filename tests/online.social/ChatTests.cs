namespace Zolo.Tests;

using System.Diagnostics;
using System.Net.WebSockets;
using IdentityAndSocial;
using WebSocketChat;
using Zolo.App;
using Zolo.Engine;
using Zolo.Showcase;

/// <summary>The chat of the whole program against a server on this machine, which isn't always honest.</summary>
public sealed class ChatTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly ChatServer server = new();
    readonly List<bool> ready = [];
    World world = null!;

    public void Dispose()
    {
        server.Dispose();
        folder.Dispose();
    }

    /// <summary>Opens the lobby for a player who is logged in.</summary>
    void Start(string probe = "")
    {
        Log.Echo = false;
        world = new World(2);
        var services = new MadeUpServices();
        Composition.Compose(world, release: new Release { Online = new() { ChatURL = server.Address, ProbeURL = probe } },
            social: services, profiles: services);
        world.Play(3);
        Line.OnServerReady += ready.Add;
        LogIn();
    }

    void LogIn()
    {
        AuthenticationManager.Instance!.OnAuthenticationRequested();
        Until(() => PlayerProfile.instance!.IsProfileReady);
    }

    static ChatWebSocket Line => ChatWebSocket.Instance!;
    ChatPage Page => world.FindOne<ChatPage>()!;
    ChatMessage[] Bubbles => [.. Page.Bubbles.Children.Cast<ChatMessage>()];
    string Words => string.Join('|', Bubbles.Select(static bubble => bubble.Text));

    /// <summary>Game time runs fast, so that the three seconds between two looks at the network are short.</summary>
    void Until(Func<bool> done)
    {
        for (var clock = Stopwatch.StartNew(); !done(); Thread.Sleep(2))
        {
            Assert.True(clock.Elapsed.TotalSeconds < 20, "It never came. " + Words[..Math.Min(200, Words.Length)]);
            world.Step(0.05);
        }
    }

    WebSocket Guest()
    {
        Until(() => Line.isConnect && server.Guests.Length > 0);
        return server.Guests[^1];
    }

    static string Said(string id, string text, string name = "Noor", string colour = "6") =>
        Json.Write(new MessageData { ID = id, Name = name, PhotoUrl = colour, Message = text });
    static string List(params string[] messages) => "[" + string.Join(',', messages) + "]";

    [Fact]
    public async Task Own_words_stand_on_the_right_and_only_the_newest_hundred_stay()
    {
        server.History = List([.. Enumerable.Range(1, 150).Select(static i => Said(i == 150 ? MadeUpServices.PlayerId : "other", "Number " + i))]);
        Start();
        Until(() => Bubbles.Length == 100);
        Assert.Equal(("Number 51", true, "Number 150", false), (Bubbles[0].Text, Bubbles[0].IsLeft, Bubbles[^1].Text, Bubbles[^1].IsLeft));
        Assert.Equal(150, ChatManager.Instance!.AllMessageData.Count);

        await ChatServer.Say(Guest(), List(Said("other", "123456789")));
        await ChatServer.Say(Guest(), List(Said("other", "1234567890")));
        Until(() => Bubbles[^1].Text == "1234567890");
        Assert.Equal((100, 300f, 460f), (Bubbles.Length, Bubbles[^2].BubbleWidth, Bubbles[^1].BubbleWidth));

        int colour = Preferences.GetInt("colorIndex", -1);
        Assert.InRange(colour, 0, 7);
        Page.m_SentButton.Click();   // nothing to say
        Page.m_InputField.Text = " ";
        Page.m_SentButton.Click();
        Assert.Equal("", Page.m_InputField.Text);
        Until(() => ChatManager.Instance!.AllMessageData[^1].Message == " ");
        Assert.Equal($$"""{"ID":"{{MadeUpServices.PlayerId}}","Name":"Riya Sen","PhotoUrl":"{{colour}}","Message":" "}""", Assert.Single(server.Heard));
        Assert.Equal("1234567890", Bubbles[^1].Text);   // nobody reads an empty bubble

        await ChatServer.Say(Guest(), List(Said("other", "Two"), Said("other", "together")));
        Until(() => Words == "Two|together");
    }

    [Fact]
    public void Whoever_sends_sees_it_arrive_until_scrolling_away()
    {
        server.History = List([.. Enumerable.Range(1, 60).Select(static i => Said("other", "Number " + i))]);
        Start();
        Until(() => Bubbles.Length == 60);
        world.FindOne<ChatRoom>()!.Show(static () => { });
        world.Play(1);
        Assert.Same(Page.m_InputField, world.Input.Focus);
        var list = (ScrollView)Page.Bubbles.Parent!;
        list.Scrolled!(new(0, -20));
        world.Play(1);
        Assert.False(Page.IsAtEnd);

        Page.m_InputField.Text = "Here I am";
        Page.m_SentButton.Click();
        Until(() => Bubbles[^1].Text == "Here I am" && Page.m_InputField.Text == "" && Math.Abs(list.Longest - list.Offset) < 1);

        list.Scrolled!(new(0, -20));
        world.Play(1);
        ChatManager.Instance!.MessageReceived([new() { ID = "other", Name = "Noor", PhotoUrl = "1", Message = "Hello" }]);
        world.Play(1);
        Assert.False(Page.IsAtEnd);
    }

    [Fact]
    public async Task Nothing_that_a_server_sends_ends_the_conversation()
    {
        Start();
        var guest = Guest();
        string text = List(Said("a", new string('x', 30_000)), Said("b", "Second"));
        await ChatServer.Say(guest, text, frames: 3);
        Until(() => Bubbles.Length == 2);

        foreach (string bad in (string[])["{", "null", "7", "[1,", "\"x\"", "[[[[[[", "{\"ID\":1}", "[]", "]}{"]) await ChatServer.Say(guest, bad);
        await guest.SendAsync(new byte[] { 1, 2, 0xFF }, WebSocketMessageType.Binary, true, default);
        await ChatServer.Say(guest, List(Said("a", new string('x', 3 << 20))));   // too long: let go
        Assert.Equal(2, Bubbles.Length);
        await ChatServer.Say(guest, """[{"ID":7,"Name":null,"PhotoUrl":"-1","Message":"<size=900>Still <b>here"},null,{"Name":"A","PhotoUrl":"x"}]""");
        Until(() => Words == "<size=900>Still <b>here");
        await ChatServer.Say(guest, List([.. Enumerable.Repeat("{}", 100_000).Append(Said("a", "The end"))]));
        Until(() => Bubbles[^1].Text == "The end");
        Assert.Equal([true], ready);
        Assert.Same(guest, Assert.Single(server.Guests));

        // Bytes that are no text end the connection, as the protocol wants it; another one is opened.
        await guest.SendAsync(new byte[] { (byte)'[', 0xFF, 0xFE, (byte)']' }, WebSocketMessageType.Text, true, default);
        Until(() => guest.State != WebSocketState.Open);
        await ChatServer.Say(Guest(), List(Said("a", "Again")));
        Until(() => Bubbles[^1].Text == "Again");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_line_that_breaks_ten_times_is_reported_and_opened_again_each_time(bool hasProbe)
    {
        using var network = new ChatServer();
        Start(hasProbe ? network.Address : "");
        for (int i = 0; i < 10; i++)
        {
            Until(() => ready.Count == 2 * i + 1 && Line.isConnect);
            if (hasProbe) network.BreakOff();
            server.BreakOff();
            Until(() => ready.Count == 2 * i + 2);
            Page.m_InputField.Text = "Wait for me";
            Page.m_SentButton.Click();
            Assert.Equal("Wait for me", Page.m_InputField.Text);
            Assert.True(Page.m_BadConnectionMenu.Active);
            if (hasProbe) network.Open();
            server.Open();
        }
        Until(() => Line.isConnect);
        world.Step(0.02);
        Assert.False(Page.m_BadConnectionMenu.Active);
        Page.m_SentButton.Click();
        Until(() => Words == "Wait for me");
        Assert.Equal([.. Enumerable.Range(0, 21).Select(static i => i % 2 == 0)], ready);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Words_that_were_on_their_way_when_the_line_died_come_back_unless_they_had_arrived(bool hadArrived)
    {
        server.IsMute = true;
        Start();
        Guest();
        Page.m_InputField.Text = "Anybody here?";
        Page.m_SentButton.Click();
        Until(() => server.Heard.Length == 1 && Page.m_InputField.Text == "");
        server.BreakOff();
        Until(() => Page.m_InputField.Text == "Anybody here?");
        server.History = List(Said("a", "One"), Said(hadArrived ? MadeUpServices.PlayerId : "b", "Anybody here?"));
        server.Open();
        Until(() => Bubbles.Length == 2);
        Assert.Equal(hadArrived ? "" : "Anybody here?", Page.m_InputField.Text);
    }

    [Fact]
    public async Task A_server_that_closes_is_answered_and_asked_again_when_the_network_is_there()
    {
        using var network = new ChatServer();
        Start(network.Address);
        var guest = Guest();
        await guest.CloseOutputAsync(WebSocketCloseStatus.EndpointUnavailable, "bye", default);
        Until(() => guest.CloseStatus is not null);
        Assert.Equal((WebSocketCloseStatus.NormalClosure, ""), (guest.CloseStatus, guest.CloseStatusDescription));
        Until(() => server.Guests.Length == 1 && Line.isConnect);
        Assert.Equal([true], ready);
    }

    [Fact]
    public void Whoever_signs_out_chats_no_more()
    {
        server.History = List(Said("a", "One"), Said("b", "Two"));
        Start();
        Until(() => Bubbles.Length == 2);
        PlayerProfile.instance!.SignOut();
        Until(() => server.Guests.Length == 0);
        world.Play(10);
        Thread.Sleep(50);
        world.Play(1);
        Assert.Empty(server.Guests);
        Assert.Empty(Bubbles);
        Assert.False(Line.isConnect);
        LogIn();
        Until(() => Bubbles.Length == 2);
    }

    [Fact]
    public void A_flood_neither_stops_the_lobby_nor_fills_the_memory()
    {
        server.History = List([.. Enumerable.Repeat(Said("a", string.Concat(Enumerable.Repeat("flood and ", 100))), 500)]);
        Start();
        var guest = Guest();
        _ = Task.Run(async () =>
        {
            try { while (true) await ChatServer.Say(guest, server.History); }
            catch (Exception end) when (end is WebSocketException or ObjectDisposedException
                or InvalidOperationException or System.Net.HttpListenerException) { }
        });
        long early = 0;
        var (all, busy) = (Stopwatch.StartNew(), new Stopwatch());
        while (all.Elapsed.TotalSeconds < 6)
        {
            busy.Start();
            world.Step(World.FrameTime);
            busy.Stop();
            Thread.Sleep(3);
            if (early == 0 && all.Elapsed.TotalSeconds > 2) early = GC.GetTotalMemory(true);
        }
        Assert.True(busy.Elapsed < all.Elapsed * 0.5, $"The lobby was busy for {busy.Elapsed} of {all.Elapsed}.");
        Assert.InRange(GC.GetTotalMemory(true), 0, early + (40 << 20));
        Assert.Equal(100, Bubbles.Length);
    }
}

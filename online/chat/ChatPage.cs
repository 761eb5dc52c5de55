namespace WebSocketChat;

using Zolo.Engine;
using Zolo.Look;

/// <summary>What the chat looks like: messages above, the field and its button at the foot. In a wide window they stand in the middle.</summary>
public sealed class ChatPage : Node
{
    const float foot = 134, fieldHeight = 76;

    readonly RoundButton back = new("back", name: "Back");
    readonly Label title = Texts.Title("Chat");
    readonly Node column = new("Column") { Pivot = new(0.5f, 0) };
    readonly Inset hollow = new() { Radius = 38, Depth = 0.62f };
    readonly ChatBadge own = new(26);
    readonly Image ownFlag = new();
    readonly ScrollView m_ChatMessageScrollRect;
    bool follows;

    public ChatPage() : base("Chat page")
    {
        this.Fill();
        Solid = true;
        Add(new RoomWall().Fill());
        m_ChatMessageScrollRect = Add(new ScrollView(Bubbles) { FadeEdge = 26, TakenByHand = () => follows = false });
        Add(new Foot().Fill());
        Add(m_BadConnectionMenu);
        Add(column);
        column.Add(hollow).At(311, 76 / 2);
        hollow.Size = new(566, fieldHeight);
        hollow.Add(own).At(42, fieldHeight / 2);
        hollow.Add(ownFlag).Sized(28, 28).At(63, 55);
        hollow.Add(m_InputField).At(94 + 446 / 2, fieldHeight / 2);
        m_InputField.Size = new(446, fieldHeight);
        column.Add(m_SentButton).At(650, fieldHeight / 2);
        Add(title);
        Add(back);
    }

    /// <summary>The messages, the oldest first.</summary>
    public Column Bubbles { get; } = new(25, 18) { Width = ChatMessage.Room, FitsContent = true };
    public TextField m_InputField { get; } = new("Write a message") { Name = "Message field", MaxLength = 500 };
    public RoundButton m_SentButton { get; } = new("send", size: 84, tone: Palette.Marigold, name: "Send");
    public Node m_BadConnectionMenu { get; } = new NoConnection();
    public Action? BackClicked { set => back.Clicked = value; }

    /// <summary>How the player appears to the others.</summary>
    public void ShowOwn(string name, string colour, string country)
    {
        own.Show(name, colour);
        ownFlag.Art = NewProfileMenu.ProfileInfoView.GetCountryFlag(country.ToLowerInvariant());
    }

    /// <summary>Whether the newest message is in sight, or on its way there.</summary>
    public bool IsAtEnd => follows || m_ChatMessageScrollRect.Offset >= m_ChatMessageScrollRect.Longest - 40;

    /// <summary>What comes meanwhile is followed too, until somebody scrolls by hand.</summary>
    public void ScrollToEnd()
    {
        follows = true;
        if (IsActive) m_ChatMessageScrollRect.ScrollTo(m_ChatMessageScrollRect.Longest, 0.2);
        else m_ChatMessageScrollRect.Offset = m_ChatMessageScrollRect.Longest;
    }

    protected override void Resized()
    {
        if (m_ChatMessageScrollRect is null) return;
        bool isWide = Width > Height, atEnd = IsAtEnd;
        float top = isWide ? 60 : 56, head = isWide ? 100 : 108;
        back.Position = new(isWide ? 66 : 62, top);
        title.Position = new(Width / 2, top);
        m_ChatMessageScrollRect.Pivot = new(0.5f, 0);
        m_ChatMessageScrollRect.Position = new(Width / 2, head);
        m_ChatMessageScrollRect.Size = new(ChatMessage.Room, Height - head - foot);
        m_BadConnectionMenu.Position = new(Width / 2, head + (Height - head - foot) / 2);
        column.Size = new(ChatMessage.Room, fieldHeight);
        column.Position = new(Width / 2, Height - foot + 20);
        if (atEnd) m_ChatMessageScrollRect.Offset = m_ChatMessageScrollRect.Longest;
    }

    /// <summary>The ground of the field, from edge to edge of the window.</summary>
    sealed class Foot : Node
    {
        protected override void Draw(Painter painter)
        {
            var (corner, size) = World.Screen.WindowOn(Size);
            float line = Height - foot, deep = corner.Y + size.Y - line;
            painter.Rect(corner.X, line, size.X, deep, Palette.Inset.Fade(0.5f));
            painter.Rect(corner.X, line, size.X, 2, Palette.Rose.Fade(0.3f));
        }
    }

    sealed class NoConnection : Node
    {
        public NoConnection() : base("No connection")
        {
            Size = new(440, 84);
            Add(new Plate { Radius = 42 }.Fill());
            Add(Texts.Sign("no-connection", 40, Palette.Gold)).At(54, 42);
            Add(Texts.Body("Waiting for a connection")).At(252, 42);
        }
    }
}

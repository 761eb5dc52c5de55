namespace WebSocketChat;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The chat of the lobby. It listens also while its page is hidden.</summary>
public sealed class ChatRoom : Node, IChatRoom
{
    readonly ChatPage page = new();
    readonly ChatManager manager;
    readonly PanelMotion motion;

    public ChatRoom() : base("Chat")
    {
        this.FillWindow();
        Attach(new ChatWebSocket());
        Attach(manager = new ChatManager(page));
        Add(page);
        page.Active = false;
        motion = new PanelMotion(page);
    }

    public void ConnectToChat() => manager.ConnectToChat();

    public void Show(Action back)
    {
        motion.Back = page.BackClicked = back;
        motion.Open();
        World.Input.Focus = page.m_InputField;
    }

    public void Hide() => motion.Close();
}

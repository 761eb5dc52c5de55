/// <summary>Four emojis for the player to send to the table.</summary>
public sealed class EmojiPanel : EmojiPicker
{
    public EmojiPanel() => Chosen = static message => ChatManager.instance?.TrytoBroadcastMessage(0, message);
}

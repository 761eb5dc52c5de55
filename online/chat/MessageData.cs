namespace WebSocketChat;

/// <summary>One message, as it travels.</summary>
public sealed class MessageData
{
    public string ID = "";
    public string Name = "";
    /// <summary>The number of the sender's colour; empty when there is none.</summary>
    public string PhotoUrl = "";
    public string Message = "";
}

/// <summary>What the server sends at once: its history, or what is new.</summary>
public sealed class MessageDataList
{
    public List<MessageData> MessageDatas = [];
}

/// <summary>What has become of a message that was handed over.</summary>
public enum MessageStatus { IsNone, IsCompleted, IsCanceled, IsFaulted }

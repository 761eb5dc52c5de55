using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// Carries emojis between the seats, one exchange at a time: one seat shows an emoji, then another answers. The player is
/// never refused and always answered. It sits on the node of the table's player pool.
/// </summary>
public sealed class ChatManager : Component
{
    bool emojiSequenceRunning;

    public static ChatManager? instance => World.Published<ChatManager>();

    /// <summary>Whether bots may begin an exchange while another runs.</summary>
    public bool m_AllowMultipleAtATime { get; init; }

    /// <summary>So often a bot's emoji goes unanswered.</summary>
    public float m_ReactionChance { get; init; } = 0.5f;

    public List<Player>? players { get; set; }

    protected override void Awake() => Publish();

    public void InitPlayersToChat()
    {
        if (players is null or { Count: 0 }) players = Node.Get<PlayerPool>()?.GetPlayers();
    }

    /// <summary>False when the exchange is refused.</summary>
    /// <param name="player">the seat that should answer; by chance when none is given</param>
    public bool TrytoBroadcastMessage(int senderIndex, string message, Player? player = null)
    {
        InitPlayersToChat();
        if (players is null || (!m_AllowMultipleAtATime && emojiSequenceRunning && senderIndex != 0)) return false;
        emojiSequenceRunning = true;
        if (players[senderIndex] is IPlayerChat sender) sender.ShowChatMessageInUI(message, () => React(senderIndex, message, player));
        else React(senderIndex, message, player);
        return true;
    }

    void React(int senderIndex, string message, Player? preferred)
    {
        var others = players!.FindAll(seat => seat.playerType == PlayerType.AI && seat.indexInPlayerPool != senderIndex);
        bool silent = senderIndex != 0 && World.Random.NextSingle() < m_ReactionChance;
        if (silent || others.Count == 0) { emojiSequenceRunning = false; return; }
        var responder = preferred is not null && others.Contains(preferred) ? preferred : others[World.Random.Next(others.Count)];
        if (responder is IPlayerChat chat) chat.ShowChatMessageInUI(chat.GetReaction(message), () => emojiSequenceRunning = false);
        else emojiSequenceRunning = false;
    }
}

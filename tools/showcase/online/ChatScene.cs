namespace Zolo.Showcase;

using WebSocketChat;
using Zolo.Engine;

/// <summary>The chat with all that people write: one word, much, foreign letters, no name, no colour.</summary>
public sealed class ChatScene : Scene
{
    const string own = MadeUpServices.PlayerName;

    static readonly MessageData[] messages =
    [
        Said("", "6", "No name"), Said("Visitor", "x", "A colour that doesn't exist, and <b>tags</b> as typed"),
        Said("Max", "2", "Donaudampfschifffahrtsgesellschaftskapitänsmütze"),
        Said("علي", "5", "مرحبا"), Said("Noor", "6", "Who is up for a round of Ludo?"), Said(own, "4", "Me!"),
        Said("Kabir", "1", "Give me five minutes. I am in the last round of Call Break and for once I am ahead of everybody."),
        Said("Tashi", "7", "Lucky you"), Said(own, "4", "We will wait for you, Kabir. But Noor gets the red pawns this time."),
        Said("Noor", "6", "Finally!"), Said("Kabir", "1", "Won by one trick. On my way!"), Said(own, "4", "Then let us play!"),
    ];

    public ChatScene() => Name = "showcase_chat";

    /// <summary>The same as a chat server sends it.</summary>
    public static string History => Json.Write(messages);

    public override Orientation Orientation => Orientation.Any;

    static MessageData Said(string name, string colour, string text) =>
        new() { ID = name == own ? MadeUpServices.PlayerId : name, Name = name, PhotoUrl = colour, Message = text };

    protected override void Build(Stage stage)
    {
        var page = stage.Add(new ChatPage());
        page.m_BadConnectionMenu.Active = false;
        page.ShowOwn(own, "4", "IN");
        foreach (var message in messages)
        {
            var bubble = new ChatMessage();
            bubble.SetMessage(message.Name, message.PhotoUrl, message.Message, isleft: message.Name != own);
            page.Bubbles.Add(bubble);
        }
        page.ScrollToEnd();
    }
}

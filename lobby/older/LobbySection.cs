namespace ZoloLobby;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A title, a small control at its end, and something below them.</summary>
public sealed class LobbySection : Node
{
    const float headHeight = 54;

    readonly Label title;
    readonly Node content;
    readonly Node? control;

    public LobbySection(string text, Node content, Node? control = null) : base(text)
    {
        Pivot = default;
        title = Add(Texts.Title(text, 30));
        this.content = Add(content);
        content.Pivot = default;
        this.control = control is null ? null : Add(control);
    }

    /// <summary>Keeps it at least so high, so that the page can be scrolled until it fills the view.</summary>
    public float LeastHeight { get; set; }

    public string Title { set { title.Text = value; Fit(Width); } }

    /// <summary>Takes this width and the height that its content needs.</summary>
    public void Fit(float width)
    {
        title.Position = new(title.Width / 2, 22);
        content.Position = new(0, headHeight);
        if (control is not null) control.Position = new(width - control.Width / 2, 22);
        Size = new(width, Math.Max(LeastHeight, headHeight + content.Height + 8));
    }
}

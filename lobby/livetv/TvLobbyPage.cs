namespace ZOLOTV;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloLobbyV2;

/// <summary>The bar with the title, and below it the search or what it has found.</summary>
sealed class TvLobbyPage : Node
{
    readonly MatchList cards;
    readonly ScrollView scroll;
    readonly Label title = Texts.Title("Live TV");

    public TvLobbyPage(MatchList cards) : base("TV lobby")
    {
        this.cards = cards;
        scroll = Add(new ScrollView(cards) { FadeEdge = 26 });
        Back = Add(new RoundButton("back"));
        Add(title);
        Search = Add(new SearchingSign()).Anchored(0.5f, 0.5f);
        Nothing = Add(Texts.Body("Nobody plays right now. Look in again later!")).Anchored(0.5f, 0.5f);
        Nothing.Active = false;
    }

    public RoundButton Back { get; }
    public Node Search { get; }
    public Node Nothing { get; }

    protected override void Resized()
    {
        if (title is null || Width == 0) return;
        var page = new Page(Size);
        const float bar = 112;
        Back.Position = new(MatchList.Margin(page) + 34, page.IsWide ? 60 : 56);
        title.Position = new(Width / 2, Back.Y);
        scroll.Pivot = default;
        scroll.Position = new(0, bar);
        scroll.Size = new(Width, Height - bar);
        cards.Arrange(page);
    }
}

/// <summary>The cards below each other, or two beside each other where the window is wide.</summary>
sealed class MatchList : Node
{
    const float gap = 20, top = 12, widest = 1216;

    Page page;

    /// <summary>Two cards need more room than the tiles of the main lobby leave them.</summary>
    public static float Margin(Page page) => page.IsWide ? Math.Max(32, (page.Size.X - widest) / 2) : page.Margin;

    public void Arrange(Page page)
    {
        this.page = page;
        ChildrenChanged();
    }

    protected override void ChildrenChanged()
    {
        if (page.Size == default) return;
        int columns = page.IsWide ? 2 : 1, count = Children.Count;
        float wide = (page.Size.X - 2 * Margin(page) - (columns - 1) * gap) / columns, step = MatchCard.CardHeight + gap;
        for (int i = 0; i < count; i++)
        {
            int line = i / columns, inLine = Math.Min(columns, count - line * columns);
            float left = (page.Size.X - inLine * wide - (inLine - 1) * gap) / 2;
            Children[i].Size = new(wide, MatchCard.CardHeight);
            Children[i].Position = new Vector2(left + (i % columns) * (wide + gap) + wide / 2, top + line * step + MatchCard.CardHeight / 2);
        }
        Size = new(page.Size.X, top + (count + columns - 1) / columns * step + gap);
    }
}

/// <summary>A television that sends out waves while it looks for a match.</summary>
sealed class SearchingSign : Node
{
    const int waves = 3;
    const float smallest = 96, largest = 230;

    float time;

    public SearchingSign() : base("Looking for matches")
    {
        Size = new(560, 560);
        Add(Texts.Sign("tv", 120, Palette.Gold)).At(280, 232);
        Add(Texts.Body("Looking for live matches")).At(280, 520);
    }

    protected override void OnActive(bool active)
    {
        if (active) this.Tween(() => time, t => time = t, 1, 3).Ease(Ease.Linear).Repeat(-1);
    }

    protected override void Draw(Painter painter)
    {
        for (int i = 0; i < waves; i++)
        {
            float way = (time + (float)i / waves) % 1;
            painter.Circle(280, 240, smallest + way * (largest - smallest), Palette.Gold.Fade(0.12f * (1 - way)));
        }
        painter.Circle(280, 240, smallest, Palette.Inset.Fade(0.6f));
    }
}

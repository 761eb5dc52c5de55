namespace ZoloUI;

using Zolo.Engine;
using Zolo.Look;

/// <summary>One way to play a game, as a menu offers it.</summary>
public sealed record PlayWay(string Text, string Sign, Action Chosen);

/// <summary>The first screen of a board game: its picture, and a button for each way to play. The first one is the usual way.</summary>
public sealed class BoardGameMenu : Node
{
    const float wide = 442, high = 92, gap = 24;

    readonly Node art = new("Art");
    readonly Column buttons = new(gap);

    public BoardGameMenu(string art, params ReadOnlySpan<PlayWay> ways) : base("Menu")
    {
        Add(this.art).Sized(460, 460);
        this.art.Add(new Image("hub/effects/ray-wheel") { Colour = Palette.Gold }).Sized(1000, 1000).At(230, 230)
            .Faded(0.35f).TurnBy(360, 60).Ease(Ease.Linear).Repeat(-1);
        var picture = this.art.Add(new Image(art)).Sized(460, 460).At(230, 230);
        picture.MoveBy(new(0, -14), 1.8).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);

        Add(buttons).Sized(wide, ways.Length * (high + gap) - gap);
        foreach (var way in ways)
            buttons.Add(new PushButton(way.Text, way == ways[0] ? Palette.Marigold : Palette.Amethyst, way.Chosen, way.Sign, wide, high));
        this.Fill();
        Resized();
    }

    /// <summary>The picture stands where the board will be; the buttons below it, or beside it in a wide window.</summary>
    protected override void Resized()
    {
        if (Width > Height) (art.Position, buttons.Position) = (new(452, 362), new(1027, 362));
        else (art.Position, buttons.Position) = (new(360, 500), new(360, 930));
    }
}

using Zolo.Engine;
using Zolo.Look;

namespace ZoloUI;

/// <summary>One way to play a game, as a menu offers it.</summary>
public sealed record PlayWay(string Text, string Sign, Action Chosen);

/// <summary>The first screen of a board game: its picture, and a button for each way to play. The first one is the usual way.</summary>
public sealed class BoardGameMenu : Node
{
    const float wide = 460, high = 92, gap = 24;

    public BoardGameMenu(string art, params ReadOnlySpan<PlayWay> ways) : base("Menu")
    {
        this.Fill();
        Add(new Image("hub/effects/ray-wheel") { Colour = Palette.Gold }).Anchored(0.5f, 0.5f).Sized(1000, 1000).At(0, -140)
            .Faded(0.35f).TurnBy(360, 60).Ease(Ease.Linear).Repeat(-1);
        var picture = Add(new Image(art)).Anchored(0.5f, 0.5f).Sized(460, 460).At(0, -140);
        picture.MoveBy(new(0, -14), 1.8).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);

        var buttons = Add(new Column(gap)).Anchored(0.5f, 0.5f).Sized(wide, ways.Length * (high + gap) - gap).At(0, 290);
        foreach (var way in ways)
            buttons.Add(new PushButton(way.Text, way == ways[0] ? Palette.Marigold : Palette.Amethyst, way.Chosen, way.Sign, wide, high));
    }
}

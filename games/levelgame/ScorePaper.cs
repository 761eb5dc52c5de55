namespace Zolo.LevelGames;

using Zolo.Engine;
using Zolo.Look;

/// <summary>For the end of a game that is played for points: the score, and the best of all.</summary>
public sealed class ScorePaper : Node
{
    const float width = 484;

    public ScorePaper(int score, int best) : base("Scores")
    {
        Size = new(width, 216);
        Add(new Label("Score", 26, 600, Palette.Mauve)).At(width / 2, 16);
        Add(new Label($"{score:N0}", 84, 800, Palette.Of(0xA0123C)) { Fits = true }).Sized(width, 96).At(width / 2, 78);
        var line = Add(new Node("Highscore").Sized(width, 64)).At(width / 2, 180);
        line.Add(new Image("look/signs/trophy") { Colour = Palette.Of(0xE08A10) }).Sized(44, 44).At(64, 32);
        line.Add(new Label("Highscore", 26, 600, Palette.Plum)).Pivoted(0, 0.5f).At(98, 32);
        line.Add(new Label($"{best:N0}", 38, 800, Palette.Plum) { Align = Align.Right, Fits = true }).Sized(190, 50).At(width - 40 - 95, 32);
    }

    protected override void Draw(Painter painter) => painter.Rect(0, 148, Width, 64, Palette.Of(0xB9742C).Fade(0.13f), 24);
}

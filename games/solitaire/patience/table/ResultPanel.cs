namespace Zolo.Patience;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The end of a game: its score, time and moves, some lines, and what to do next.</summary>
public sealed class ResultPanel(string title) : Component
{
    const float width = 620;

    readonly SunRays rays = new(620);
    readonly Particles confetti = new();
    readonly Label[] values = [.. Enumerable.Range(0, 3).Select(static _ => new Label("", 40, 800, Palette.Plum) { Fits = true })];
    readonly Label message = new("", 24, 600, Palette.Mauve) { Wraps = true };
    PanelMotion motion = null!;

    /// <summary>The safe way on, right and in marigold.</summary>
    public required (string Text, Action Clicked) Next { get; init; }
    public required (string Text, string Sign, Action Clicked) Other { get; init; }
    /// <summary>What the back key does; without it the panel waits for an answer.</summary>
    public bool CanClose { get; init; }

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var window = Node.Add(new Node("Window")).Sized(width, 490).Anchored(0.5f, 0.5f);
        window.Add(rays).At(width / 2, 60);
        window.Add(Texts.Big(title, 64)).At(width / 2, 44);
        var paper = window.Add(new Panel()).Sized(width, 390).At(width / 2, 295);
        string[] names = ["Score", "Time", "Moves"];
        for (int i = 0; i < values.Length; i++)
        {
            float x = width * (2 * i + 1) / 6;
            paper.Add(new Label(names[i], 22, 700, Palette.Mauve)).At(x, 52);
            paper.Add(values[i]).Sized(width / 3 - 24, 48).At(x, 94);
        }
        paper.Add(message).Sized(width - 80, 90).At(width / 2, 186);
        paper.Add(new PushButton(Other.Text, Palette.Amethyst, () => Leave(Other.Clicked), Other.Sign, 264)).At(width / 2 - 144, 306);
        paper.Add(new PushButton(Next.Text, Palette.Marigold, () => Leave(Next.Clicked), null, 264)).At(width / 2 + 144, 306);
        Node.Add(confetti);
        motion = new PanelMotion(Node, window) { HoldsGame = true, Back = CanClose ? () => motion!.Close() : null };
        Node.Active = false;
    }

    public void UpdateGameComplete(int score, float seconds, int moves, string text, bool won)
    {
        (values[0].Text, values[1].Text, values[2].Text, message.Text) = (score.ToString(), UIManager.GetTimeString(seconds), moves.ToString(), text);
        rays.Active = won;
        motion.Open();
        if (!won) return;
        rays.Turn(20, bright: true);
        foreach (float x in (float[])[0.28f, 0.72f]) confetti.Burst(Spray.Confetti, new Vector2(Node.Width * x, Node.Height * 0.3f));
    }

    void Leave(Action next)
    {
        if (!IsOpen) return;
        motion.Close();
        next();
    }
}

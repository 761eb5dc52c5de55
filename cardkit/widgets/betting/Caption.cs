namespace Zolo.CardKit;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>A plate that says something for a while. What is said next takes its place and gets its full time.</summary>
public sealed class Caption : Node
{
    const float margin = 44;

    readonly Plate plate = new() { Radius = 24 };
    readonly Label text;
    readonly float widest;
    TimedStep? hiding;

    public Caption(string name, float widest, float size = 24, SKColor? colour = null) : base(name)
    {
        this.widest = widest;
        Add(plate);
        text = Add(new Label("", size, 700, colour));
        TakesInput = false;
        Active = false;
    }

    public void Say(string words, double seconds)
    {
        text.Text = words;
        Fit();
        hiding?.Stop();
        bool wasShown = Active;
        Active = true;
        if (!wasShown) this.PopIn();
        hiding = Parent!.After(seconds, Hide);
    }

    public void Hide()
    {
        hiding?.Stop();
        Active = false;
    }

    /// <summary>Before each hand, else a table that is left open has taken all the chips by the morning. The people of a match for coins don't wait.</summary>
    public IEnumerator<Wait> WaitForPlayer()
    {
        if (!World.LoopsRest || ServerManager.isOnlineMatch) yield break;
        Say("Waiting for you", double.PositiveInfinity);
        while (World.LoopsRest) yield return Wait.Seconds(0.2);
        Hide();
    }

    /// <summary>One line where it fits, else two or three of even length.</summary>
    void Fit()
    {
        float room = widest - margin;
        string words = text.Text;
        for (int lines = 2; text.Width > room && lines <= 3; lines++) text.Text = Broken(words, lines);
        text.Scale = new(MathF.Min(1, room / text.Width));
        plate.Size = new(text.Width * text.Scale.X + margin, text.Height * text.Scale.Y + 16);
    }

    static string Broken(string words, int lines)
    {
        var letters = words.ToCharArray();
        for (int line = 1; line < lines; line++)
        {
            int wanted = words.Length * line / lines;
            var blanks = Enumerable.Range(0, letters.Length).Where(at => letters[at] == ' ').ToArray();
            if (blanks.Length > 0) letters[blanks.MinBy(at => Math.Abs(at - wanted))] = '\n';
        }
        return new string(letters);
    }
}

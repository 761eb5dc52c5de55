namespace TwentyNine;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>A question with a clock: double, redouble, full set or single hand. Who does not answer passes.</summary>
public sealed class TwentyNineNewCommonPanel : Node
{
    const float seconds = 10;

    readonly Label words = new("", 26, 700) { Fits = true };
    readonly PushButton yes = new("", Palette.Amethyst, null, null, 326, 92), passButton = new("Pass", Palette.Marigold, null, null, 326, 92);
    readonly ProgressBar timer = new(664);
    Tween? timerTween;
    Action<bool>? answer;

    public TwentyNineNewCommonPanel() : base("Call panel")
    {
        this.Fill();
        Active = false;
        Add(words).Sized(664, 34).At(360, 1112).Wide(982, 558, 532, 68);
        // Where the auction's Pass was a moment ago, an impatient second click must cost nothing.
        Add(yes).At(191, 1186).Wide(845, 640, 258, 84).Clicked = () => Choose(true);
        Add(passButton).At(529, 1186).Wide(1119, 640, 258, 84).Clicked = () => Choose(false);
        timer.Height = 16;
        Add(timer).At(360, 1252).Wide(982, 702, 532, 16);
        Attach(new OpenWindow());
    }

    public void Ask(string question, string call, Action<bool> answer)
    {
        (words.Text, yes.Text, this.answer) = (question, call, answer);
        words.Wraps = Scene!.Root.IsWide;
        Active = true;
        timerTween?.Stop();
        var last = new LastSeconds();
        timerTween = timer.Tween(seconds, passed =>
        {
            timer.Value = 1 - passed;
            last.Listen(seconds * timer.Value);
        }).Ease(Ease.Linear).Then(() => Choose(false));
    }

    void Choose(bool calls)
    {
        var chosen = answer;
        Close();
        chosen?.Invoke(calls);
    }

    public void Close()
    {
        timerTween?.Stop();
        (Active, answer) = (false, null);
    }
}

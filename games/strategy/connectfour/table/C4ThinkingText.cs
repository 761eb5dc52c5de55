using Zolo.Engine;
using ZoloUI;

namespace Connect4;

/// <summary>Shows for a moment that the computer is thinking.</summary>
public static class C4ThinkingText
{
    const double pause = 0.4;

    /// <summary>Wait for it before the computer moves.</summary>
    public static IEnumerator<Wait> Think()
    {
        var opponent = BoardGameHeader.Instance?.OpponentProfile;
        opponent?.IsThinking = true;
        yield return Wait.Seconds(pause);
        opponent?.IsThinking = false;
    }
}

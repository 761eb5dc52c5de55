namespace Connect4;

using Zolo.Engine;
using ZoloUI;

/// <summary>Lets the computer seem to think before something happens.</summary>
public sealed class C4ThinkingText : Component
{
    const double pause = 0.4;

    public static C4ThinkingText? instance => World.Published<C4ThinkingText>();

    /// <summary>What happens when the pause is over.</summary>
    public Action tempAct { get; set; } = static () => { };

    protected override void Awake() => Publish();

    public void Think(Action finishCallback)
    {
        tempAct = finishCallback;
        BoardGameHeader.Instance?.OpponentProfile.IsThinking = true;
        After(pause, ExecuteTempAction);
    }

    public void ExecuteTempAction() => Done(tempAct);

    public void Done(Action finishCallback)
    {
        BoardGameHeader.Instance?.OpponentProfile.IsThinking = false;
        finishCallback();
    }
}

namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;

/// <summary>On the first level a hand sweeps over the field, and the dots follow it: so one aims.</summary>
public sealed class TutorialHand : Image
{
    public const double TutorialWaitTime = 3;

    const double sweep = 2;
    const float left = 130, right = 590, height = 640;

    TimedStep? waiting;

    public TutorialHand() : base("look/signs/hand-pointing", "Hand")
    {
        TakesInput = false;
        Size = new(96, 96);
        Active = false;
    }

    /// <summary>What it points at; none while it rests.</summary>
    public Vector2? Tip => Active ? Position - new Vector2(0, 44) : null;

    /// <summary>Comes when the player has done nothing for a while.</summary>
    public void StartTut_Invoke(Node scene, double after = TutorialWaitTime)
    {
        ResetTutorial();
        waiting = scene.After(after, () =>
        {
            Active = true;
            Position = new(left, height);
            this.MoveX(right, sweep).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        });
    }

    public void ResetTutorial()
    {
        waiting?.Stop();
        this.StopMotion();
        Active = false;
    }
}

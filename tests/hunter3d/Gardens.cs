namespace Zolo.Tests;

using Hunter;

/// <summary>Small gardens for one question each.</summary>
static class Gardens
{
    public const float Frame = 1 / 60f;

    /// <summary>The hunter has come in through the gate of a garden drawn like a level, the far row first.</summary>
    public static Hunt Hunt(params string[] rows)
    {
        var hunt = new Hunt(new Random(1));
        hunt.Level.BuildLevel(LevelReader.Read("test", rows), static (_, _, _, _) => { });
        hunt.Level.LoadPlayerAndEnemy();
        return hunt;
    }

    public static void Play(this Hunt hunt, double seconds)
    {
        for (int i = 0; i < seconds * 60; i++) hunt.Step(Frame);
    }

    public static bool PlayUntil(this Hunt hunt, Func<bool> isDone, double most = 20)
    {
        for (int i = 0; i < most * 60 && !isDone(); i++) hunt.Step(Frame);
        return isDone();
    }
}

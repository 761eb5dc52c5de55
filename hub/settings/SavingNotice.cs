namespace ZoloKit.Utility;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Tells the player, once a session, that something of what happens now isn't kept.</summary>
public sealed class SavingNotice : Component
{
    const float patience = 1, seconds = 6;

    protected override void Start() => Run(Watch());

    static IEnumerator<Wait> Watch()
    {
        do
        {
            yield return Wait.Until(static () => SafeFile.IsFailing
                && GameManager.Instance is { m_SceneLoader.IsSwapping: false, CurrentState: not StateChangeCommand.PREREQUISITE });
            // A virus scanner may have a file for a moment; then it can be written after all.
            yield return Wait.RealSeconds(patience);
            yield return Wait.Aside(SafeFile.Finish);
        }
        while (!SafeFile.IsFailing);
        ToastNotification.Instance?.Show(SafeFile.IsRefused ? "Nothing can be saved: the disk is full, protected or missing"
            : "Some progress can't be opened now: what you win there isn't kept", true, seconds);
    }
}

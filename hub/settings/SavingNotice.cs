namespace ZoloKit.Utility;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>Tells the player, once a session, that nothing of what happens now is kept.</summary>
public sealed class SavingNotice : Component
{
    const float seconds = 6;

    protected override void Update()
    {
        if (!SafeFile.IsFailing || GameManager.Instance is not { m_SceneLoader.IsSwapping: false, CurrentState: not StateChangeCommand.PREREQUISITE }) return;
        ToastNotification.Instance?.Show("Nothing can be saved: the disk is full or protected", true, seconds);
        Enabled = false;
    }
}

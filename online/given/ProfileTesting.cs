using System.Diagnostics;
using IdentityAndSocial;
using Zolo.Engine;

/// <summary>For developers, on an object of any scene: the space key reports a win, and updates of the profile stop in the debugger.</summary>
public sealed class ProfileTesting : Component
{
    PlayerProfile? profile;

    public string m_GameName { get; init; } = "";

    protected override void Start()
    {
        profile = PlayerProfile.instance;
        if (profile is not null) profile.OnProfileUpdated += Stop;
    }

    protected override void OnDestroy()
    {
        if (profile is not null) profile.OnProfileUpdated -= Stop;
    }

    static void Stop(object? sender, PlayerProfileUpdateArgs? args)
    {
        if (Debugger.IsAttached) Debugger.Break();
    }

    protected override void Update()
    {
        if (!World.Input.WasPressed(Key.Space) || profile is not { IsProfileReady: true }) return;
        profile.UpdateGameResult(m_GameName, GameResultStatus.WIN, static updated =>
        {
            Log.Info("Result Updated " + updated);
            ProfileToastNotification.instance?.UpdateResultNotify(updated);
        });
    }
}

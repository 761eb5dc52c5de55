namespace TrovServer.Authentication;

/// <summary>What has happened to the player whom the program shows.</summary>
public enum PlayerUpdateType
{
    /// <summary>Nobody is signed in.</summary>
    NONE = 0,
    /// <summary>A sign-in has failed.</summary>
    FAILED = 1,
    /// <summary>A sign-in has begun by itself.</summary>
    LOADING = 2,
    /// <summary>The player has signed in.</summary>
    INITIAL = 3,
    /// <summary>A profile is to be shown, the player's own or another's.</summary>
    SHOW = 4,
    /// <summary>The player's own record was fetched again.</summary>
    UPDATE = 5,
    OFFLINE = 6,
}

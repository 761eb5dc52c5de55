namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;

/// <summary>The player's profile as pages beside the lobby's games. The lobby owns the buttons and says when.</summary>
public interface IProfileMenu
{
    /// <summary>For the lobby's header. It shows the player's face; what a tap does is the lobby's to say.</summary>
    Button ProfileButton { get; }
    /// <summary>The player wants to play the game of this number.</summary>
    Action<string>? OnGameOpen { get; set; }
    /// <summary>The games stand in front again.</summary>
    Action? OnProfileToGameMenu { get; set; }
    /// <summary>A login has ended well (true), or the player is a guest now.</summary>
    Action<bool>? OnProfileLogIn { get; set; }

    void ProfileButtonPass();
    void FbLogInButtonPass();
    void BackToGameMenu();
}

/// <summary>The chat, a page over the lobby.</summary>
public interface IChatRoom
{
    void ConnectToChat();
    /// <param name="back">what its back button does</param>
    void Show(Action back);
    void Hide();
}

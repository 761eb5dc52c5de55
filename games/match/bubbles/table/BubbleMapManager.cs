namespace BubbleShooter;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.LevelMaps;
using ZoloKit.UI;

/// <summary>The map over a level: from here the player goes on, chooses another level, or leaves the game.</summary>
public sealed class BubbleMapManager
{
    readonly LevelChoice choice;
    readonly int? playing;
    readonly BubbleUIManager? manager;
    readonly LevelMap map = new(LevelChoice.NumberOfLevels, "bubbles");
    readonly Notices notices = new();
    readonly LevelScreen screen = new();
    readonly PanelMotion motion;
    int chosen;

    /// <param name="playing">the level beneath; none when all are done</param>
    public BubbleMapManager(Stage stage, LevelChoice choice, int? playing, BubbleUIManager? manager)
    {
        (this.choice, this.playing, this.manager) = (choice, playing, manager);
        stage.Add(map).Solid = true;
        map.Active = false;
        stage.Add(notices);
        stage.Add(screen);
        motion = new(map) { Back = ButtonPressed_Exit };
        map.Header.Back = ButtonPressed_Exit;
        map.Header.Settings = () => SettingsPopup.Instance?.Show(IsRunning ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAMELOBBY);
        map.Chosen = ButtonPressed_ShowLevelDataScreen;
        screen.Play = ButtonPressed_PlayLevel;
    }

    public void StartMap()
    {
        if (motion.IsOpen) return;
        motion.Open(seconds: 0.2);
        int last = OfflineDataHandler.UnlockedLevel;
        map.Show(level => level > last ? -1 : OfflineDataHandler.GetLevelStarData(level),
            Math.Min(IsRunning ? playing ?? last : OfflineDataHandler.NextLevel, last));
    }

    /// <summary>Words on the map, below the level that may be opened meanwhile.</summary>
    public void Say(string text) => notices.Say(text, seconds: 3);

    bool IsRunning => manager is { IsOver: false };

    /// <summary>A level that is being played isn't left by a click too many.</summary>
    void ButtonPressed_Exit()
    {
        if (IsRunning) LevelFrame.AskToExit();
        else Hub.Instance?.CloseGame();
    }

    void ButtonPressed_ShowLevelDataScreen(int level)
    {
        chosen = level;
        screen.Show(level, choice.shortRay, isRunning: IsRunning && level == playing);
    }

    void ButtonPressed_PlayLevel()
    {
        if (chosen == playing && IsRunning)
        {
            Take();
            manager!.Actions.ShowAim();
            motion.Close();
        }
        else if (IsRunning && manager!.Match.HasBegun)
            ConfirmationPanel.instance?.ShowConfirmationPanel($"Play level {chosen + 1} now?\nLevel {playing + 1} will be lost.", Leave, null);
        else Leave();
    }

    void Leave()
    {
        Take();
        choice.Asked = chosen;
        Hub.Instance?.RestartCurrentGameLevel();
    }

    /// <summary>What was chosen on the level's page.</summary>
    void Take()
    {
        choice.shortRay = screen.shortRay;
        screen.Close();
    }
}

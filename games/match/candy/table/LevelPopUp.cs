namespace CandyMatch;

using Zolo.Engine;
using Zolo.Look;

/// <summary>What a level asks for, before it is played.</summary>
public sealed class LevelPopUp
{
    readonly GameManager flow;
    readonly Dialog dialog;
    readonly GoalUI SelectionGoalUI = new(76);
    readonly Image[] stars;
    int selectionLevel;

    /// <param name="play">starts the level</param>
    public LevelPopUp(GameManager flow, Node dialogs, Action<int> play)
    {
        this.flow = flow;
        dialog = dialogs.Add(new Dialog("Level", 540));
        stars = Stars.On(dialog.Window, 168, 84);
        dialog.Window.Add(Texts.QuietOnPaper("Your goals")).At(Dialog.Half, 244);
        dialog.Window.Add(SelectionGoalUI).At(Dialog.Half, 322);
        dialog.Window.Add(PushButton.Primary("Play", () =>
        {
            if (!dialog.IsOpen) return;
            CandyMatchAudioManager.Play(Clip.BUTTON);
            dialog.Close();
            play(selectionLevel);
        }, "play")).At(Dialog.Half, 438);
        dialog.Closed = () =>
        {
            flow.LevelManager.ResetLoadData();
            CandyMatchAudioManager.Play(Clip.CLOSE_POPUP);
        };
    }

    public void ShowLevelPopup(int level, int won)
    {
        selectionLevel = level;
        dialog.Heading = $"Level {level + 1}";
        SelectionGoalUI.ShowLevelGoal(flow.LevelManager.GetSelectionGoals(level));
        Stars.Show(stars, won);
        dialog.Open();
        CandyMatchAudioManager.Play(Clip.OPEN_POPUP);
    }
}

/// <summary>Three stars in a row, the middle one larger.</summary>
static class Stars
{
    static readonly Picture on = Pictures.Get("levelmap/star-won"), off = Pictures.Get("levelmap/star-empty");

    public static Image[] On(Node window, float y, float size) =>
    [
        .. Enumerable.Range(-1, 3).Select(i => window.Add(new Image(off)).Sized(i == 0 ? size * 1.25f : size, i == 0 ? size * 1.25f : size).At(Dialog.Half + i * size * 1.2f, i == 0 ? y - size * 0.12f : y)),
    ];

    public static void Show(Image[] stars, int won)
    {
        for (int i = 0; i < stars.Length; i++) stars[i].Art = i < won ? on : off;
    }
}

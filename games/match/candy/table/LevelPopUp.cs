namespace CandyMatch;

using Zolo.Engine;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>What a level asks for, before it is played.</summary>
public sealed class LevelPopUp
{
    readonly GameManager flow;
    readonly Dialog dialog;
    readonly GoalUI SelectionGoalUI = new(76);
    readonly StarRow stars = new(96);
    readonly Label words = Texts.BodyOnPaper("");
    int selectionLevel;

    /// <param name="play">starts the level</param>
    public LevelPopUp(GameManager flow, Node dialogs, Action<int> play)
    {
        this.flow = flow;
        dialog = dialogs.Add(new Dialog("Level", 540));
        dialog.Window.Add(stars).At(Dialog.Half, 170);
        dialog.Window.Add(words).At(Dialog.Half, 244);
        dialog.Window.Add(SelectionGoalUI).At(Dialog.Half, 322);
        dialog.Window.Add(PushButton.Primary("Play", () =>
        {
            if (!dialog.IsOpen) return;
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
        var goals = flow.LevelManager.GetSelectionGoals(level);
        SelectionGoalUI.ShowLevelGoal(goals);
        words.Text = level == 0 ? "Swap to line up three of these" : GoalWords.Of(goals.Goals) ?? "Your goals";
        stars.Show(won);
        dialog.Open();
    }
}

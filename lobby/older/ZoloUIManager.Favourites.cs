/*
 * Lets the player fill the favourite cells from the list of all games and empty them again. An
 * empty choice begins in GoToGameSelection, which scrolls to the list; a tapped game then arrives
 * in AddGameToPlayerChoice, which fills the cell and has ZoloLobbyManager save it. Search uses the
 * same scrolling and the same way out, ExitGameSelectionMode. Edit mode is separate and leads to
 * RemoveGameButton.
 */
namespace ZoloLobby;

using Zolo.Engine;
using ZoloKit.Utility;

/// <summary>Choosing favourites among all games, and letting them go again.</summary>
public sealed partial class ZoloUIManager
{
    public void GoToGameSelection(ChoiceCell cell)
    {
        FinishEditing();
        SelectedCell = cell;
        ZoloLobbyManager.instance?.MakeDefaultSort();
        HighlyRecommendedSection.Title = "Choose a game";
        cancelSelection.Active = true;
        // The mode begins only on arrival; until then the input blocker is up and a tap cannot
        // count as a choice.
        GoToAllGames(() => isGameSelectionModeEnabled = true);
    }

    /// <summary>Brings the main section to the top of the view and keeps what lies above it out of sight.</summary>
    void GoToAllGames(Action? arrived = null)
    {
        InputBlocker.Active = true;
        HighlyRecommendedSection.LeastHeight = MainScrollRect.Height;
        // Setting LeastHeight changes nothing by itself; Fit applies it, and the page needs that
        // height before it scrolls.
        HighlyRecommendedSection.Fit(HighlyRecommendedSection.Width);
        float top = HighlyRecommendedSection.Y - 12;
        MainScrollRect.ScrollTo(top, moving);
        arriving = After(moving, () =>
        {
            // The limit is set only after the scroll has ended. On the way down the offset is
            // still above it, and ClampScrollRect would jump straight to the end.
            MainScrollRect.Offset = ClampVal = top;
            MainScrollRect.Moved = ClampScrollRect;
            InputBlocker.Active = false;
            arrived?.Invoke();
        });
    }

    void ClampScrollRect()
    {
        if (MainScrollRect.Offset < ClampVal) MainScrollRect.Offset = ClampVal;
    }

    /// <summary>A game tapped while one is chosen takes the selected cell.</summary>
    public void AddGameToPlayerChoice(ZoloLobbyButton button)
    {
        ExitGameSelectionMode(false);
        PlayerChoiceEditButton.Active = true;
        if (PlayerChoiceGameIDs.Contains(button.Prefab.m_GameID))
        {
            ToastNotification.Instance?.Show("Already added!");
            return;
        }
        if (SelectedCell is not { } cell) return;
        PlaceChoice(cell, button.Prefab);
        cell.Game?.PopIn();
        ZoloLobbyManager.instance?.AddPlayerChoice(cell.Index, button.Prefab.m_GameID);
    }

    /// <summary>Ends choosing and searching alike, and shows the whole page again.</summary>
    public void ExitGameSelectionMode(bool shouldSort)
    {
        // A scroll still under way must not finish later, or its last step would set the limit and
        // start choosing again.
        arriving?.Stop();
        typing?.Stop();
        if (isInSearchMode)
        {
            isInSearchMode = false;
            bar.SearchingInputField.Text = "";
            // Comes before all buttons are shown, because it hides those that were found.
            ClearFound();
            foreach (var button in AllGameButtons) button.Active = true;
        }
        bar.ShowGames();
        isGameSelectionModeEnabled = InputBlocker.Active = cancelSelection.Active = false;
        // The limit has to go before the scroll to 0, or it would hold the page at ClampVal.
        MainScrollRect.Moved = null;
        // Must be 0 before the title is set, since the Title setter calls Fit, which takes up the
        // new height.
        HighlyRecommendedSection.LeastHeight = 0;
        HighlyRecommendedSection.Title = all;
        MainScrollRect.ScrollTo(0, moving);
        if (shouldSort) ZoloLobbyManager.instance?.MakeCustomizedSort();
    }

    public void EditPlayerChoice()
    {
        if (isInEditMode) FinishEditing();
        else StartEditing();
    }

    public void StartEditing() => Edit(true);
    public void FinishEditing() => Edit(false);

    void Edit(bool active)
    {
        if (isInEditMode == active) return;
        isInEditMode = active;
        PlayerChoiceEditButton.Text = active ? "Done" : "Edit";
        foreach (var cell in PlayerChoiceCells) cell.Edit(active);
    }

    public void RemoveGameButton(ChoiceCell cell)
    {
        if (cell.Take() is not { } button) return;
        PlayerChoiceGameIDs.Remove(button.Prefab.m_GameID);
        ZoloLobbyManager.instance?.RemoveFromPlayerChoice(button.Prefab.m_GameID);
        button.TakesInput = false;
        // The button leaves its cell and shrinks under the screen's own node, so the cell is free
        // at once.
        button.MoveUnder(Node);
        button.ScaleTo(0, moving).Then(button.Destroy);
        // When the last favourite is gone there is nothing left to edit, so the mode ends and its
        // button disappears.
        if (PlayerChoiceGameIDs.Count > 0) return;
        FinishEditing();
        PlayerChoiceEditButton.Active = false;
    }
}

namespace ZoloLobby;

using ZoloLobbyV2;

/// <summary>Finding a game by a part of its name.</summary>
public sealed partial class ZoloUIManager
{
    public void SearchForGame()
    {
        FinishEditing();
        if (isGameSelectionModeEnabled) ExitGameSelectionMode(false);
        isInSearchMode = true;
        HighlyRecommendedSection.Title = "Found";
        bar.ShowSearch();
        foreach (var button in AllGameButtons) button.Active = false;
        GoToAllGames();
    }

    /// <summary>Searches once the player has stopped typing for half a second.</summary>
    public void OnSearch(string text)
    {
        foreach (var button in ActiveButtons) button.Active = false;
        ActiveButtons.Clear();
        NoResultFoundTextObject.Active = false;
        CurrentSearchingKeyword = text;
        typing?.Stop();
        typing = After(0.5, SearchGame);
    }

    public void SearchGame()
    {
        string word = TypedName.Bare(CurrentSearchingKeyword);
        if (word.Length == 0) return;
        ActiveButtons.AddRange(AllGameButtons.Where(button => TypedName.Bare(button.Prefab.m_GameDisplayName).Contains(word, StringComparison.Ordinal)));
        foreach (var button in ActiveButtons) button.Active = true;
        NoResultFoundTextObject.Active = ActiveButtons.Count == 0;
        HighlyRecommendedSection.Fit(HighlyRecommendedSection.Width);
    }
}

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
        ClearFound();
        CurrentSearchingKeyword = text;
        typing?.Stop();
        typing = After(0.5, SearchGame);
    }

    public void SearchGame()
    {
        typing?.Stop();
        string word = TypedName.Bare(CurrentSearchingKeyword);
        if (word.Length == 0) return;
        ActiveButtons.AddRange(AllGameButtons.Where(button => TypedName.Bare(button.Prefab.m_GameDisplayName).Contains(word, StringComparison.Ordinal)));
        foreach (var button in ActiveButtons) button.Active = true;
        TypedName.Meant(ActiveButtons, word)?.IsLit = true;
        NoResultFoundTextObject.Active = ActiveButtons.Count == 0;
        HighlyRecommendedSection.Fit(HighlyRecommendedSection.Width);
    }

    /// <summary>Enter opens the game that is lit, and doesn't wait for the search.</summary>
    void OpenLit(string text)
    {
        if (ActiveButtons.Count == 0) SearchGame();
        ActiveButtons.Find(static button => button.IsLit)?.Click();
    }

    void ClearFound()
    {
        foreach (var button in ActiveButtons) button.Active = button.IsLit = false;
        ActiveButtons.Clear();
        NoResultFoundTextObject.Active = false;
    }
}

namespace Hazari;

using System.Globalization;
using Zolo.Engine;
using ZoloKit.UI;

/// <summary>
/// The seats by their points. After a deal one button goes on; at the end of the match the card says whether the player has
/// won, and offers another match.
/// </summary>
public sealed class HazariScoreCardUI : Component
{
    readonly EndPanel panel = new(640);
    Ending? ending;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(panel);
        panel.Other.Clicked = GoToLobby;
    }

    /// <summary>Fills the card for the next time it is shown.</summary>
    /// <param name="callback">told when the player goes on; at the end of the match at once</param>
    public void LoadScoreCard(IReadOnlyDictionary<int, int> scores, bool isGameOver, Action? callback)
    {
        bool hasWon = HazariUtil.HasWon(scores[0]);
        ending = !isGameOver ? null : hasWon ? Ending.Won : Ending.Lost;
        panel.Paper =
            new Standings([.. scores.OrderByDescending(static score => score.Value).Select(static score => RankedOf(score.Key, score.Value))], panel.Room);
        if (!isGameOver)
        {
            ShowOkayButton(callback);
            return;
        }
        callback?.Invoke();
        ShowNewGameButton(static () => Hub.Instance?.RestartCurrentGameLevel());
    }

    /// <summary>Everybody who has won wears the crown.</summary>
    static Ranked RankedOf(int seat, int total)
    {
        var person = ProfileLoader.instance?.allAvatarUIs[seat];
        return new(seat == 0 ? "You" : person?.AvatarName?.Text ?? "", total.ToString("N0", CultureInfo.InvariantCulture), person?.AvatarImage?.Art)
            { IsOwn = seat == 0, IsBest = HazariUtil.HasWon(total) ? true : null };
    }

    void ShowOkayButton(Action? callback) => panel.GoOnBy("Next deal", () =>
    {
        panel.Main.Clicked = null;   // one deal for each card
        callback?.Invoke();
        HideScoreCard();
    });

    void ShowNewGameButton(Action callback) => panel.GoOnBy("Play again", callback);

    public void ShowScoreCard()
    {
        if (ending is { } end) panel.Show(end, "The match ends at 1,000 points");
        else panel.ShowBetween("Scores", "First to 1,000 points");
    }

    public void HideScoreCard() => panel.Hide();

    public static void GoToLobby() => Hub.Instance?.CloseGame();
}

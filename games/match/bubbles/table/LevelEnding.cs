namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>Shows how a level ended: what is left falls, unused shots become points, and the panel comes.</summary>
public sealed class LevelEnding(BubbleMatch match, LevelReport report, BubbleTable table, LevelFrame frame)
{
    const double reportDelay = 0.6;

    /// <summary>What the buttons of the panel do.</summary>
    public required Action Retry { get; init; }
    public required Action OpenMap { get; init; }

    /// <param name="points">shown so far</param>
    public IEnumerator<Wait> Show(int points)
    {
        table.Controls.OffersMore = false;
        if (match.winLoseStatus == WinLoseStatus.Lose)
        {
            ShowResult(new(false, "Level Failed", "Retry", Retry) { Story = "Out of shots: pop every bubble" }, stars: 0);
            yield break;
        }

        frame.Celebrate();
        table.Notices.Say("Level complete!");
        foreach (var rest in match.Grid.Bubbles) table.Field.Drop(rest, rest.Bubble!.Value);
        yield return Wait.Seconds(0.7);
        for (int i = 1; i <= report.Unused; i++)
        {
            Burst();
            AudioManager.instance?.PlayLink("pop", 0.8f, i);
            table.Score.Points = points += BubbleShooterScoreManager.ForEachShotLeft;
            table.Controls.ShotsLeft = report.Unused - i;
            yield return Wait.Seconds(0.1);
        }
        int stars = match.ScoreManager.currentLevelStarCount;
        table.Score.Show(points, stars);
        bool isLast = report.Level + 1 == LevelChoice.NumberOfLevels;   // the map tells that all are done
        ShowResult(new(true, $"Level {report.Level + 1}", isLast ? "Continue" : "Next", frame.Restart) { Story = "Complete!" }, stars);
    }

    void Burst()
    {
        var random = World.Current.Random;
        var place = table.Sea.ToCanvas(new Vector2(130 + random.Next(460), 380 + random.Next(300)));
        frame.Effects.Burst(Spray.Sparks with { Count = 16, Colours = [Balls.ColourOf((BubbleColor)random.Next(1, 7))] }, place);
        frame.Effects.Rise(Texts.Big("+300", 44), place);
    }

    void ShowResult(LevelEnd end, int stars)
    {
        var paper = new StarPaper($"Score {match.ScoreManager.currentLevelScore:N0}");
        frame.End(end with
        {
            Paper = paper, Other = ("Levels", "star", OpenMap),
            Shown = () =>
            {
                ShotShow.Play(end.Won ? "match-won" : "match-lost", 1);
                paper.Win(stars);
                // An advertisement may follow the report, never the other way round.
                if (end.Won) table.After(reportDelay, report.Complete);
            },
        });
    }
}

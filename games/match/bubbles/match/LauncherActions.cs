/*
 * Joins the buttons round the launcher to the match. The constructor hangs its handlers on
 * table.Controls; a handler changes the match or the choice first and then has the table drawn
 * from it, so what is shown follows the state. Select, swap and the offer of more shots do nothing
 * unless readyForShoot is set.
 */
namespace BubbleShooter;

using Zolo.CardKit;

/// <summary>What the buttons round the launcher do. Those that change a shot work only while the launcher rests.</summary>
public sealed class LauncherActions
{
    static readonly FilmReward film = new("Sorry, ad not available now. Try Later!", IsGenerous: false) { Broken = "To continue, please watch full ad." };

    readonly BubbleMatch match;
    readonly LevelChoice choice;
    readonly LevelReport report;
    readonly BubbleTable table;

    public LauncherActions(BubbleMatch match, LevelChoice choice, LevelReport report, BubbleTable table)
    {
        (this.match, this.choice, this.report, this.table) = (match, choice, report, table);
        var controls = table.Controls;
        (controls.Selected, controls.Swapped) = (Select, ButtonPressed_SwapBubble);
        (controls.RayChanged, controls.MoreWanted) = (ButtonPressed_ShortRay, ButtonPressed_Extrabubble);
        ShowAim();
    }

    public void ShowShotsLeft() => table.Controls.ShotsLeft = match.currentLevelBubbleCounter + report.Unused;

    /// <summary>All numbers and signs round the launcher.</summary>
    public void Refresh()
    {
        ShowShotsLeft();
        table.Controls.Show(match, choice.shortRay);
        table.Launcher.Show(match);
    }

    void Select(ShootBubbleType booster)
    {
        // The match is asked only when the launcher rests; if it refuses the booster, nothing is
        // redrawn or played.
        if (!table.Touch.readyForShoot || !match.Select(booster)) return;
        table.Touch.Stop();
        ShotShow.Play("card-flip", 1);
        Refresh();
    }

    void ButtonPressed_SwapBubble()
    {
        if (!table.Touch.readyForShoot || !match.CanSwap) return;
        table.Touch.Stop();
        // The match swaps at once, but the launcher stays locked until the movement ends, so no
        // second swap can start in between.
        table.Touch.readyForShoot = false;
        match.SwapBubble();
        ShotShow.Play("card-slide", 1);
        table.Launcher.Swap(match).Then(() => table.Touch.readyForShoot = true);
    }

    void ButtonPressed_ShortRay()
    {
        // Kept in the choice, which outlives the scene, so the next level begins with the same
        // ray.
        choice.shortRay = !choice.shortRay;
        ShowAim();
    }

    /// <summary>The long or the short ray, as it was chosen here or on the map.</summary>
    public void ShowAim()
    {
        table.Field.shortRay = choice.shortRay;
        Refresh();
    }

    void ButtonPressed_Extrabubble()
    {
        if (!table.Touch.readyForShoot) return;
        table.Touch.Stop();
        // The panel only offers the film; the shots come when Earn calls back.
        ConfirmationPanel.instance?.ShowConfirmationPanel("Watch a film for 10 more shots?",
            () => film.Earn(OnRewardVideoShowComplete), null, "Watch", "No", "More shots");
    }

    void OnRewardVideoShowComplete()
    {
        // The film ends later, when the match may be decided or the table gone; then nothing is
        // added.
        if (match.winLoseStatus != WinLoseStatus.None || table.IsDestroyed) return;
        match.AddShots();
        table.Controls.OffersMore = false;
        ShotShow.Play("chips", 1);
        table.Notices.Say("10 more shots!");
        Refresh();
    }
}

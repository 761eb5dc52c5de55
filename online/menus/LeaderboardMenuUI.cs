/*
 * Shows a leaderboard in one of three states: a spinner while the board is awaited, its rows, or a
 * line of words in their place. Show(null) opens the panel and starts the wait, a later Show with
 * a board fills it, and ShowFailure ends the wait with words. Each of them goes through
 * LoadingActive, which empties the list first. Sheet fits the list's height to its rows.
 */
namespace TrovServer.UI;

using TrovServer.Leaderboard;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;
using ZoloKit.UI;

/// <summary>The leaderboard of one game over the table, with the player's own row marked.</summary>
public sealed class LeaderboardMenuUI : Component
{
    readonly BoardList rows = BoardList.OfCoins();
    readonly Sheet sheet;
    readonly Spinner m_LoadingImage = new();
    readonly Label notice = Texts.QuietOnPaper("");
    /// <summary>
    /// Set in Awake, so IsOpen, Show and Hide can only be used after it has run.
    /// </summary>
    PanelMotion motion = null!;

    public LeaderboardMenuUI() => sheet = new(rows);

    public Button BackButton { get; } = new RoundButton("back", name: "Close leaderboard");

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Node.Add(new Dim { IsFrosted = true });
        Node.Add(Texts.Title("Leaderboard")).Anchored(0.5f, 0).At(0, 56);
        Node.Add(BackButton).Anchored(0.5f, 0).At(-298, 56);
        Node.Add(sheet).Fill(0, 114, 0, 28);
        rows.Add(m_LoadingImage).Anchored(0.5f, 0.5f);
        rows.Add(notice).Anchored(0.5f, 0.5f);
        BackButton.Clicked = Hide;
        motion = new PanelMotion(Node) { Back = Hide, HoldsGame = true };
        Node.Active = false;
    }

    /// <summary>Empties the board and says why: it is on its way, or the words given.</summary>
    public void LoadingActive(bool isActive, string words = "")
    {
        Log.Info("Leaderboard LoadingActive : " + isActive);
        rows.Clear();
        sheet.Fit();
        m_LoadingImage.Active = isActive;
        notice.Text = words;
    }

    /// <summary>Without a board it is still on its way.</summary>
    public void Show(LeaderBoard? leaderBoard)
    {
        Log.Info("Lederboard Show : " + leaderBoard);
        if (leaderBoard is null)
        {
            if (!motion.IsOpen) motion.Open();
            LoadingActive(true);
            return;
        }
        if (!motion.IsOpen) return;   // closed while it was on its way
        var (entries, me) = (leaderBoard.leaderboard, leaderBoard.myInfo);
        // Positions count from 0, so a 0 may also stand for an unknown player and the name has to
        // decide. Ten entries are taken as positions 0 to 9: a player at 9 is marked in the list,
        // one at 10 gets a row apart.
        bool isKnown = me.position != 0 || me.name.Length > 0, standsApart = isKnown && me.position >= entries.Count;
        // Clears the list, so it has to come before the rows are added.
        LoadingActive(false, entries.Count > 0 || standsApart ? "" : "Nobody stands here yet.");
        if (standsApart) UpdateInfo(me, true);
        foreach (var entry in entries) UpdateInfo(entry, isKnown && !standsApart && entry.position == me.position);
        // The fit in LoadingActive measured an empty list; the new rows need another.
        sheet.Fit();
    }

    public void ShowFailure() => LoadingActive(false, "The leaderboard cannot be reached now.");

    void UpdateInfo(LeaderboardInfo info, bool isMyInfo)
    {
        var row = rows.Add(new BoardEntry(info.position, info.name, info.coin) { Level = info.level, IsMine = isMyInfo });
        WebRequest.SetSprite(info.pictureUrl, row.Face, null);
    }

    public void Hide() => motion.Close();

    /// <summary>Keeps the board in its middle, no higher than its rows need.</summary>
    sealed class Sheet : Node
    {
        readonly BoardList rows;

        /// <summary>
        /// Add runs before the field is set, so a Fit called from within it finds rows null and has
        /// to do nothing.
        /// </summary>
        public Sheet(BoardList rows) => this.rows = Add(rows.Anchored(0.5f, 0).Pivoted(0.5f, 0));

        protected override void Resized() => Fit();
        protected override void ChildrenChanged() => Fit();

        public void Fit()
        {
            // A list 900 high in a sheet of 600 gets 600, one 300 high keeps 300.
            if (rows is not null) rows.Size = new(BoardRow.Wide, Math.Min(Height, rows.FullHeight));
        }
    }
}

/*
 * Counts the days on which the lobby is started and, once there are enough, opens a panel with
 * five stars. Awake builds the panel, Start counts the day and hides it, and DayCheck, called when
 * the player returns from a game, decides whether to open it. A tap on a star goes through Choose,
 * which keeps caption, face and stars in step; RateSubmit then acts on the choice. The day last
 * counted, the number of days and a high rating are kept in Preferences, so they outlast the
 * scene.
 */
using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>
/// Asks for a rating after more than three days of play since it last asked. Many stars lead to the program's own page,
/// few to a form for what went wrong; after five stars it never asks again.
/// </summary>
public sealed class NewRateUs : Component
{
    const string dayKey = "NewRateUsDay", countKey = "newRateDayCount", starKey = "newstarcount";
    /// <summary>
    /// Stars are counted from 0, so 4 is the fifth star.
    /// </summary>
    const int lastStar = 4;

    /// <summary>
    /// One entry for each star, worst first; the length also sets how many stars there are.
    /// </summary>
    static readonly (string Text, string Face)[] moods =
        [("Not for me", "crying"), ("Could be better", "sad"), ("It is fine", "thinking"), ("I like it", "happy"), ("I love it!", "love")];

    readonly Image[] stars = new Image[moods.Length];
    Label caption = null!;
    Image emoji = null!;
    Animator emojiAnimator = null!;
    PanelMotion motion = null!;

    public static NewRateUs? instance => World.Published<NewRateUs>();

    /// <summary>The days must be counted before the lobby asks for them.</summary>
    public override int Order => -10;

    public string rateMessage { get; init; } = "How is your experience ?";
    public int dayLimit { get; init; } = 3;
    /// <summary>The program's own page. Without one nobody is asked.</summary>
    public string storeLink { get; init; } = ZoloKit.Analytics.GameConstants.GAME_URL_GPLAY;
    public string formLink { get; init; } = "";
    public Func<DateTime> Today { get; init; } = static () => DateTime.Now;
    public Action<int>? OnRateUsSubmit { get; set; }

    public int newRateDayCount { get; private set; }
    /// <summary>0 for the first star; -1 while none is chosen.</summary>
    public int starCount { get; private set; } = -1;
    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Publish();
        const float width = 600, high = 690;
        Node.Fill();
        Node.Add(new Dim { IsFrosted = true });
        var rateUsMenu = Node.Add(new DialogFrame()).Sized(width, high).Anchored(0.5f, 0.5f);
        rateUsMenu.Add(Texts.Title("Rate us", 40)).At(width / 2, 46);
        rateUsMenu.Add(new RoundButton("close", RateClose, 60, name: "Close rating")).At(width - 48, 44);
        rateUsMenu.Add(Texts.BodyOnPaper(rateMessage)).At(width / 2, 138);
        emoji = rateUsMenu.Add(new Image("hub/emoji/thinking")).Sized(190, 190).At(width / 2, 268);
        caption = rateUsMenu.Add(new Label("?", 30, 800, Palette.Plum)).At(width / 2, 392);
        for (int star = 0; star < stars.Length; star++)
        {
            // The click needs its own copy. A for loop has a single variable, so without the copy
            // each button would report 5, the value after the loop.
            int index = star;
            // The third star stands in the middle: star 0 is centred at 300 - 192 = 108 and star 4
            // at 492, with 4 between neighbouring buttons.
            var button = rateUsMenu.Add(new Button($"Star {star + 1}") { Clicked = () => StarButton(index) })
                .Sized(92, 92).At(width / 2 + (star - 2) * 96, 474);
            stars[star] = button.Add(new Image()).Sized(84, 84).At(46, 46);
        }
        rateUsMenu.Add(PushButton.Primary("Submit", RateSubmit)).Sized(280, 84).At(width / 2, 592);

        emojiAnimator = emoji.Attach(new Animator()).Clip("?", 0.3, static face => Show(face, "surprised"));
        // The clips are named "0" to "4", the same text that Choose makes from the star's number
        // to trigger them.
        for (int star = 0; star < moods.Length; star++)
        {
            string face = moods[star].Face;
            emojiAnimator.Clip(star.ToString(CultureInfo.InvariantCulture), 0.3, node => Show(node, face));
        }
        motion = new PanelMotion(Node, rateUsMenu) { Back = Hide };
    }

    static void Show(Node emoji, string face)
    {
        ((Image)emoji).Art = Pictures.Get("hub/emoji/" + face);
        emoji.PopIn(0.3);
    }

    /// <summary>
    /// Counts a calendar day once, however often the lobby starts on it. The date is only compared
    /// for being different, so the days need not follow each other: play on Monday and Thursday
    /// counts as 2.
    /// </summary>
    protected override void Start()
    {
        newRateDayCount = Preferences.GetInt(countKey, 0);
        string today = Today().ToString("MM/dd/yyyy", CultureInfo.InvariantCulture);
        if (today != Preferences.GetText(dayKey, ""))
        {
            Preferences.SetText(dayKey, today);
            Preferences.SetInt(countKey, ++newRateDayCount);
        }
        Node.Active = false;
    }

    /// <summary>The player comes back from a game: the moment to ask, if it is time.</summary>
    public void DayCheck()
    {
        // A stored 4 ends the asking for good; a stored 3, four stars, does not.
        if (storeLink.Length == 0 || Preferences.GetInt(starKey, 0) >= lastStar) return;
        // With a limit of 3 the counts 1, 2 and 3 keep the panel closed and 4 opens it.
        if (newRateDayCount <= dayLimit) { Hide(); return; }
        Show();
        // Only the stored number goes back to 0, and the next Start reads it from there. Showing
        // the panel is enough for this, whether or not the player submits.
        Preferences.SetInt(countKey, 0);
    }

    public void Show()
    {
        motion.Open(seconds: 0.3);
        // Clears the choice of an earlier opening, so that RateSubmit demands a new one.
        Choose(-1);
    }

    public void Hide() => motion.Close();
    public void RateClose() => Hide();
    public void StarButton(int starIndex) => Choose(starIndex);

    /// <summary>
    /// Fills the stars up to and including the chosen one: 2 fills the first three, and -1 fills
    /// none and brings back the question mark.
    /// </summary>
    void Choose(int star)
    {
        starCount = star;
        caption.Text = star < 0 ? "?" : moods[star].Text;
        emojiAnimator.Trigger(star < 0 ? "?" : star.ToString(CultureInfo.InvariantCulture));
        for (int i = 0; i < stars.Length; i++)
        {
            stars[i].Art = Pictures.Get(i <= star ? "look/signs/star" : "look/signs/star-empty");
            stars[i].Colour = i <= star ? Palette.Marigold.Main : Palette.Paper.Lip;
        }
    }

    public void RateSubmit()
    {
        // Without a choice the panel stays open, and neither a page nor OnRateUsSubmit is reached.
        if (starCount < 0)
        {
            ToastNotification.Instance?.Show("Please Choose a Rating", true, 1);
            return;
        }
        // Four or five stars, numbers 3 and 4, are stored and lead to the store page. Three or
        // fewer are not stored, and open the form only if there is a link to one.
        if (starCount > 2)
        {
            Preferences.SetInt(starKey, starCount);
            Browser.Open(storeLink);
        }
        else if (formLink.Length > 0) Browser.Open(formLink);
        Hide();
        // Listeners get the number counted from 0, so five stars arrive as 4.
        OnRateUsSubmit?.Invoke(starCount);
    }
}

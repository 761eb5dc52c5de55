/*
 * Runs a prize wheel with a stored allowance of free spins. Awake builds the panel and hides it,
 * and Init opens or closes it. A spin goes from OnSpinButtonClick through Spin to the booking of
 * count, wait and prize, and then to Give, which unlocks the panel and closes it. Once the
 * allowance is used up, FollowTime counts the wait down on every update and clears the counter at
 * its end, while OnWatchAdButtonClick can grant a single spin in between. The flag engage is
 * shared by both buttons and by Init, so that a spin or an ad is never interrupted by another.
 */
namespace PavrikImproved;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

public enum SpinState { USER_CAN_SPIN, USER_MUST_WATCH_AD }

/// <summary>The prize wheel: some free spins, then a wait, during which each further spin is asked for.</summary>
public sealed class PVI_SpinSystem : Component
{
    /// <summary>
    /// The count and the wait outlive the program under these keys, so a changed key makes the
    /// player start afresh.
    /// </summary>
    const string counterKey = "m_SpinCounter", clockKey = "m_keepClocking", escapeKey = "<EscapeTime>";
    const float least = 600, most = 2000;
    const double turnSeconds = 2;

    readonly PushButton spinBtnGO = new("Spin", Palette.Marigold, null, null, 232, 76), watchAdBtnGO = new("Watch", Palette.Marigold, null, "film", 232, 76);
    readonly Plate waitPlate = new();
    readonly Label watchAdMessage = new("", 20, 700) { Wraps = true }, spinsLeft = new("", 32, 800, Palette.Gold);
    WheelView spinningWheel = null!;
    PanelMotion motion = null!;
    bool engage;

    public static PVI_SpinSystem? instance => World.Published<PVI_SpinSystem>();

    /// <summary>One prize for each sector, from the top with the clock.</summary>
    public required IReadOnlyList<int> chartValues { get; init; }
    public float rotationOffset { get; init; }
    public bool clockWiseCount { get; init; } = true;
    public int haursToUnnlock { get; init; } = 24;
    public int maxSpin { get; init; } = 2;

    /// <summary>Universal time.</summary>
    public Func<DateTime> Clock { get; init; } = static () => DateTime.UtcNow;

    public bool IsOpen => motion.IsOpen;

    /// <summary>
    /// This can pass maxSpin: spins earned by ads are counted too, so it may read 3 or 4 with a
    /// maxSpin of 2 until the wait ends. Whatever subtracts it from maxSpin has to guard against a
    /// negative result.
    /// </summary>
    public int SpinCounter { get => Preferences.GetInt(counterKey, 0); private set => Preferences.SetInt(counterKey, value); }

    /// <summary>A wait is running.</summary>
    bool KeepClocking { get => Preferences.GetInt(clockKey, 0) == 1; set => Preferences.SetInt(clockKey, value ? 1 : 0); }

    /// <summary>When the wait ends; one that can't be read is over.</summary>
    DateTime EscapeTime
    {
        // The "O" format writes the time in full, and the two styles read it back as universal
        // time, so the subtraction from Clock() never mixes time zones. The fallback to the
        // present leaves no time over, which lets FollowTime end the wait.
        get =>
            DateTime.TryParse(Preferences.GetText(escapeKey, ""), CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time) ? time : Clock();
        set => Preferences.SetText(escapeKey, value.ToString("O", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Both buttons lie on the same spot, so the setter has to show exactly one of them. The plate
    /// with the waiting time goes with the ad button.
    /// </summary>
    public SpinState CurrentState
    {
        get;
        private set
        {
            field = value;
            spinBtnGO.Active = value == SpinState.USER_CAN_SPIN;
            watchAdBtnGO.Active = waitPlate.Active = value == SpinState.USER_MUST_WATCH_AD;
        }
    }

    protected override void Awake()
    {
        Publish();
        Node.Fill();
        Node.Add(new Image("cardgrid/backgrounds/festival") { Covers = true, Solid = true }).Attach(new WholeWindow());
        Node.Add(new SunRays(1500)).At(360, 580).Wide(640, 393).Opacity = 0.4f;
        spinningWheel = Node.Add(new WheelView(new(chartValues, rotationOffset, clockWiseCount))).At(360, 580).Wide(640, 393);
        Node.Add(new RoundButton("back", () => Init(false), name: "Close wheel")).At(62, 56).Wide(66, 57);
        Node.Add(new ChipCounter()).At(692, 58).Wide(1248, 60);
        var left = Node.Add(new Plate { Radius = 32 }).Sized(232, 64).At(200, 1106).Wide(148, 662);
        left.Add(new Label("Spins left", 24, 700)).At(88, 32);
        left.Add(spinsLeft).At(192, 32);
        Node.Add(spinBtnGO).At(520, 1110).Wide(1132, 666);
        Node.Add(watchAdBtnGO).At(520, 1110).Wide(1132, 666);
        Node.Add(waitPlate).Sized(232, 68).At(520, 1026).Wide(1132, 582);
        waitPlate.Add(watchAdMessage).Sized(222, 60).At(116, 34);
        (spinBtnGO.Clicked, watchAdBtnGO.Clicked) = (OnSpinButtonClick, OnWatchAdButtonClick);
        motion = new PanelMotion(Node) { Back = () => Init(false) };
        ReCalculateState();
        Node.Active = false;
    }

    public void Init(bool active)
    {
        if (!active)
        {
            if (!engage) motion.Close();
            return;
        }
        // A spin that was earned by watching is still there after a look into the lobby.
        FollowTime();
        motion.Open();
    }

    /// <summary>
    /// Derives the state from the stored counter alone, and so takes back a spin that was granted
    /// by an ad. Call it only where such a spin is used up or the wait is over.
    /// </summary>
    public void ReCalculateState()
    {
        CurrentState = SpinCounter >= maxSpin ? SpinState.USER_MUST_WATCH_AD : SpinState.USER_CAN_SPIN;
        ShowSpins();
    }

    // The one under way is not counted any more, and one that was asked for is one.
    void ShowSpins() =>
        spinsLeft.Text = Math.Max(maxSpin - SpinCounter, CurrentState == SpinState.USER_CAN_SPIN ? 1 : 0).ToString(CultureInfo.InvariantCulture);

    protected override void Update() => FollowTime();

    void FollowTime()
    {
        if (!KeepClocking) return;
        // A negative or zero remainder means that the wait is over, however long ago it ended, so
        // time spent outside the game counts as well.
        var left = EscapeTime - Clock();
        // The clock had run ahead and was put right.
        if (left > TimeSpan.FromHours(haursToUnnlock)) EscapeTime = Clock() + (left = TimeSpan.FromHours(haursToUnnlock));
        if (left > TimeSpan.Zero)
        {
            // TotalHours is cut to a whole number because Hours would drop full days: 30 hours
            // left must read 30, not 6. In the last minute the text shows 0 HRS 0 MNS.
            string text = $"FREE SPIN AVAILABLE IN {(int)left.TotalHours} HRS {left.Minutes} MNS";
            if (watchAdMessage.Text != text) watchAdMessage.Text = text;
            return;
        }
        (KeepClocking, SpinCounter, EscapeTime) = (false, 0, Clock());
        // If the wait ends in the middle of a spin, the state is left to Give. The spin under way
        // is then booked on the cleared counter, which goes from 0 to 1.
        if (!engage) ReCalculateState();
    }

    public void OnSpinButtonClick()
    {
        if (engage || !IsOpen) return;
        engage = true;
        spinBtnGO.Enabled = false;
        // Shows the number as it will be after this spin, although the counter moves only when the
        // wheel has stopped: with 2 allowed and none used it reads 1 at once.
        spinsLeft.Text = Math.Max(0, maxSpin - SpinCounter - 1).ToString(CultureInfo.InvariantCulture);
        Spin(() =>
        {
            int prize = GetPieChartValue();
            PVM3Console.Out("You get: " + prize);
            // Spin and prize are booked together, so that a window closed now costs neither.
            bool waits = SpinCounter + 1 >= maxSpin && SpinCounter < maxSpin;
            // waits has to be worked out before this step. With maxSpin 2 it is true only when the
            // counter goes from 1 to 2; an ad spin that takes it from 2 to 3 leaves the running
            // wait as it is.
            SpinCounter++;
            if (waits) (KeepClocking, EscapeTime) = (true, Clock().AddHours(haursToUnnlock));
            PVI_ChipSystem.instance!.Add(prize);
            AudioManager.instance?.PlayAudioClip("right", 1);
            After(1, () => Give(prize));
        });
    }

    void Give(int prize)
    {
        // The flag must fall before Init(false), which refuses to close the panel while it is set.
        engage = false;
        spinBtnGO.Enabled = true;
        ReCalculateState();
        Init(false);
        PVI_CoinCollector.instance!.CollectCoin(prize, static _ => PVI_ChipSystem.instance!.Sync());
    }

    /// <summary>Turns the wheel on from where it rests; it slows down for long.</summary>
    public void Spin(Action onfinish)
    {
        // Whole turns are dropped first because the target is an angle and not a distance. From
        // below 360 to at least 600 the wheel turns by more than 240 degrees, and always forward.
        spinningWheel.Angle = spinningWheel.Resting;
        float to = least + World.Random.NextSingle() * (most - least);
        spinningWheel.Tween(() => spinningWheel.Angle, angle => spinningWheel.Angle = angle, to, turnSeconds).Ease(Ease.OutCubic).Then(() =>
        {
            spinningWheel.Rest();
            onfinish();
        });
    }

    public int GetPieChartValue() => spinningWheel.Prize;

    public void OnWatchAdButtonClick()
    {
        if (engage) return;
        engage = true;
        RewardAd.ShowRewardAd(status =>
        {
            engage = false;
            // The counter stays at its limit, so only the state tells of the earned spin.
            // ShowSpins is called rather than ReCalculateState, which would withdraw it, and its
            // minimum of 1 makes the label agree with the button.
            if (status == RewardAdStatus.FULLY_WATCHED) CurrentState = SpinState.USER_CAN_SPIN;
            ShowSpins();
            RewardAd.Tell(status, "Watch Ad Successful!");
        });
    }
}

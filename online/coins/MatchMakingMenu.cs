namespace MatchMakingAnimation;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The screen on which a match is drawn: places in a row with versus marks between them, the seconds left above, the prize
/// below. Upright they stand by turns left and right. It knows nothing of matches; who uses it says who lands where.
/// </summary>
public sealed class MatchMakingMenu : Node
{
    /// <summary>No larger match fits on the screen.</summary>
    public const int MostPlayers = 6;

    /// <summary>The height that the upright frame leaves to its players.</summary>
    const float stageHigh = 900;

    readonly ShowFrame frame = new();
    readonly Node PlayerGroup = new("Players"), VsGroup = new("Versus");
    readonly Image rays = new("hub/effects/ray-wheel") { Colour = Palette.Gold };
    readonly Particles confetti = new();
    readonly Plate header = new() { Radius = 34 };
    readonly PrizePlate prize = new();
    TimedStep? countDown;
    int currentPlayerLimit;
    MatchMakingPlayer? lit;

    public MatchMakingMenu() : base("Match making")
    {
        this.Fill();
        Add(header).Sized(478, 68).At(360, 58).Wide(640, 58);
        header.Add(HeaderText).At(239, 34);
        Add(frame).Sized(688, 1000).At(360, 622).Wide(640, 338, 1248, 440);
        frame.Inside.Add(rays).Sized(760, 760).Active = false;
        Add(VsGroup);
        Add(PlayerGroup);
        Add(prize).At(360, 1206).Wide(640, 646);
        Add(confetti);
        Add(BackButton).At(62, 57).Wide(66, 57);
        ProfileSizeUpdate(4);
    }

    public List<MatchMakingPlayer> Players { get; } = [];
    public Label HeaderText { get; } = new("", 30, 700);
    public string BottomText { set => prize.Text = value; }
    public Image CoinImage => prize.Coin;
    public Button BackButton { get; } = new RoundButton("back");
    public Action? MatchStartAction { get; set; }
    public List<PlayerData> PlayerDatas { get; private set; } = [];
    public int matchStartTime { get; private set; }

    /// <summary>Makes room for so many players, the first six at most.</summary>
    public void ProfileSizeUpdate(int playerSize)
    {
        currentPlayerLimit = Math.Min(playerSize, MostPlayers);
        bool many = currentPlayerLimit > 4;
        var (apart, radius, plate, versus, high) = many ? (200f, 62f, 160f, 56f, 268f) : (320f, 88f, 172f, 84f, 340f);
        float swell = Math.Min(1.25f, 2 * stageHigh / (high * (currentPlayerLimit + 1)));
        float down = (stageHigh / swell - high) / Math.Max(1, currentPlayerLimit - 1);
        foreach (var group in new[] { PlayerGroup, VsGroup })
        {
            group.DestroyChildren();
            group.At(360, 602).Scaled(swell).Wide(640, 322, scale: 1);
        }
        Players.Clear();
        lit = null;
        rays.Active = false;
        for (int i = 0; i < currentPlayerLimit; i++)
        {
            float step = i - (currentPlayerLimit - 1) / 2f, side = (i % 2 == 0 ? -165 : 165) / swell;
            Players.Add(PlayerGroup.Add(new MatchMakingPlayer(radius, plate, CoinImage, confetti) { Landed = Light, Phase = i * 0.37f })
                .At(side, step * down).Wide(step * apart, 0));
            if (i > 0) VsGroup.Add(new Image("online/versus")).Sized(versus, versus * 1.04f).At(0, (step - 0.5f) * down).Wide((step - 0.5f) * apart, 2);
        }
    }

    /// <summary>The rays stand behind whoever has landed last.</summary>
    void Light(MatchMakingPlayer landed)
    {
        lit = landed;
        foreach (var player in Players) player.IsLit = player == landed;
        FollowLight();
        rays.Active = true;
        rays.StopMotion();
        rays.Rotation = 0;
        rays.PopIn();
        rays.TurnBy(360, 24).Ease(Ease.Linear).Repeat(-1);
    }

    /// <summary>Call it when the window has turned.</summary>
    public void FollowLight()
    {
        if (lit is not null) rays.CanvasPosition = lit.CanvasPosition;
    }

    // ---- the draw

    public void SearchPlayers(bool isActive)
    {
        foreach (var player in Players) player.SearchPlayer(isActive);
    }

    /// <summary>Lets them land one by one; without a delay each takes its own.</summary>
    public void SetPlayers(List<PlayerData> _playerDatas, Action? OnComplete, float delayTime)
    {
        if (_playerDatas.Count > MostPlayers) return;
        if (currentPlayerLimit != _playerDatas.Count) ProfileSizeUpdate(_playerDatas.Count);
        PlayerDatas = _playerDatas;
        int pending = PlayerDatas.Count;
        for (int i = 0; i < PlayerDatas.Count; i++)
            Players[i].SetPlayer(PlayerDatas[i], () => { if (--pending == 0) OnComplete?.Invoke(); }, delayTime > 0 ? delayTime : AnyDelay());

        float AnyDelay() => World.Random.Next(1, World.Random.Next(2, Math.Max(3, PlayerDatas.Count)));
    }

    /// <summary>The whole draw in one: search, landing, coins, prize.</summary>
    public void SetPlayersWithSpawnCoin(List<PlayerData> _playerDatas, Action? OnComplete)
    {
        ProfileSizeUpdate(_playerDatas.Count);
        SearchPlayers(true);
        SetPlayers(_playerDatas, () =>
        {
            StopCountDown();
            SpawnCoin(() => CoinImageFill(OnComplete, 0), 0);
        }, 0);
    }

    /// <summary>Everybody who has a coin pays it in; calls when the last one has.</summary>
    public void SpawnCoin(Action? OnComplete, float delayTime)
    {
        var paying = Players.FindAll(static player => player.CoinImage.IsActive);
        int pending = paying.Count;
        foreach (var player in paying) player.CoinVFX.SpawnCoin(() => { if (--pending == 0) OnComplete?.Invoke(); }, delayTime);
        if (pending == 0) OnComplete?.Invoke();
    }

    public void CoinImageFill(Action? OnComplete, float delayTime)
    {
        CoinImage.Filled = 0;
        CoinImage.FillTo(1, 0.15).After(delayTime).Then(() =>
        {
            CoinImage.Punch();
            OnComplete?.Invoke();
        });
    }

    // ---- the seconds left

    /// <summary>Shows the seconds down to 0 and calls a second later. A count that still runs is replaced.</summary>
    public void MatchStartCountDown(int time, Action? matchStartAction)
    {
        Log.Info("MatchStartCountDown  :  " + time);
        Log.Info(HeaderText.Text);
        countDown?.Stop();
        matchStartTime = time;
        MatchStartAction = matchStartAction;
        CountDownText();
    }

    void CountDownText()
    {
        bool isOver = matchStartTime < 0;
        if (isOver) matchStartTime = 0;
        HeaderText.Text = $"Match will start in <size=38><color=#FFE07A>{matchStartTime}</color></size> sec...";
        if (isOver)
        {
            MatchStartAction?.Invoke();
            return;
        }
        matchStartTime--;
        countDown = this.After(1, CountDownText);
    }

    public void StopCountDown()
    {
        countDown?.Stop();
        matchStartTime = 0;
    }

    /// <summary>What can be won, on a plate as wide as its words, with the coin that fills at the end.</summary>
    sealed class PrizePlate : Surface
    {
        readonly Label words = new("", 46, 800);

        public PrizePlate() : base("Prize")
        {
            var ground = Add(new Image("table/chips/coin-1", "Empty coin") { Colour = Palette.Of(0xA8888E) });
            foreach (var coin in new[] { ground, Add(Coin) }) coin.Sized(102, 102).At(52, 50);
            Add(words).Pivoted(0, 0.5f).At(118, 46);
            Text = "";
        }

        public Image Coin { get; } = new("table/chips/coin-1", "Coin") { FillWay = FillWay.FromBottom, Filled = 0 };

        public string Text
        {
            set
            {
                // The number is what matters.
                int number = value.LastIndexOf(' ') + 1;
                words.Text = number == 0 ? value : $"{value[..number]}<color=#FFE07A>{value[number..]}</color>";
                Size = new(Math.Max(96, 118 + words.Width + 46), 96);
                Active = value.Length > 0;
            }
        }

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var box = Brush.Box(0, 0, width, height);
            canvas.Glow(SKRect.Inflate(box, 3, 3), 51, 8, Palette.Of(0xFFD35A).Fade(0.5f));
            canvas.Fill(box, 48, [Palette.Plate.Light, Palette.Plate.Main]);
            canvas.Rim(box, 48, 3, [Palette.Of(0xFFD976), Palette.Of(0xFFD976)]);
        }
    }
}

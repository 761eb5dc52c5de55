namespace MatchMakingAnimation;

using System.Numerics;
using CoinFX;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;

/// <summary>One to be shown on the match-making screen.</summary>
public sealed record PlayerData(string PlayerName, string PlayerLevel, Picture? PlayerPicture = null, Picture? PlayerFrame = null);

/// <summary>A place on the match-making screen: faces run through its ring until somebody lands there, with crown and coin.</summary>
public sealed class MatchMakingPlayer : Node
{
    readonly Portrait portrait;
    readonly Strip DemoPhotos;
    readonly NamePlate plate;
    readonly Particles Particle;
    readonly float radius;

    /// <param name="prize">where its coins go</param>
    /// <param name="particles">throws the confetti</param>
    public MatchMakingPlayer(float radius, float plateWidth, Node prize, Particles particles) : base("Place")
    {
        (this.radius, Particle) = (radius, particles);
        Size = new(2 * radius);
        var middle = Size / 2;
        portrait = Add(new Portrait(radius)).At(middle);
        DemoPhotos = portrait.Round.Add(new Strip().Fill());
        FrameImage = Add(new Image((Picture?)null, "Frame")).Sized(2.18f * radius, 2.18f * radius).At(middle);
        // As large as the ring, its band lies on the ring's upper edge.
        float scale = 2.18f * radius / 160 * 0.8f;
        CrownImage = Add(new Image("table/seat/crown", "Crown")).Sized(128 * scale, 92 * scale).At(middle + new Vector2(0, -109 * scale));
        CoinImage = Add(new Image("table/chips/coin-1", "Coin")).Sized(0.67f * radius, 0.67f * radius).At(middle + new Vector2(0.78f, 0.73f) * radius);
        plate = Add(new NamePlate(plateWidth)).At(radius, 2 * radius + 53);
        CoinVFX = CoinImage.Attach(new CoinVFX(prize));
        FrameImage.Active = CrownImage.Active = CoinImage.Active = DemoPhotos.Active = false;
    }

    public Image PlayerImage => portrait.Face;
    public Image FrameImage { get; }
    public Label NameText => plate.Player;
    public Image CrownImage { get; }
    public Image CoinImage { get; }
    public CoinVFX CoinVFX { get; }

    /// <summary>Told when somebody lands here.</summary>
    public Action<MatchMakingPlayer>? Landed { get; init; }

    /// <summary>Where the running faces begin, so that neighbours don't run in step.</summary>
    public float Phase { init => DemoPhotos.Phase = value; }

    /// <summary>The light of the one who has landed last.</summary>
    public bool IsLit { set => plate.IsLit = value; }

    /// <summary>Lets the faces run, or stops them.</summary>
    public void SearchPlayer(bool isActive)
    {
        DemoPhotos.Active = isActive;
        if (!isActive) return;
        PlayerImage.Active = CrownImage.Active = CoinImage.Active = false;
        plate.Show("---", "");
    }

    public void Show(string name, string level) => plate.Show(name, level);

    /// <summary>Shows who it is, with a swelling, then the crown, then the coin.</summary>
    public void SelectionAnimation(Action? OnComplete)
    {
        PlayerImage.Active = true;
        SearchPlayer(false);
        Landed?.Invoke(this);
        this.ScaleTo(1.2f, 0.2).Then(() =>
        {
            CrownImage.Active = true;
            CrownImage.PopIn();
            this.ScaleTo(1, 0.1).Then(() =>
            {
                CoinImage.Active = true;
                CoinImage.PopIn();
                Particle.Burst(Spray.Confetti with { Count = 26, Spread = 360, Speed = (160, 520), Size = (8, 15) },
                    CanvasCentre + new Vector2(0, -0.6f * radius));
                OnComplete?.Invoke();
            });
        });
    }

    public void SetPlayer(PlayerData playerData, Action? OnComplete, float delayTime) => this.After(delayTime, () =>
    {
        FrameImage.Active = playerData.PlayerFrame is not null;
        FrameImage.Art = playerData.PlayerFrame;
        portrait.Show(playerData.PlayerPicture);
        Show(playerData.PlayerName, playerData.PlayerLevel);
        SelectionAnimation(OnComplete);
    });

    /// <summary>Faces without a face, running upwards for ever.</summary>
    sealed class Strip : Node
    {
        const float apart = 1.08f;
        const double MoveSpeed = 0.75;
        static readonly Picture[] photos = [.. new[] { "ruby", "sky", "mint", "sun" }.Select(static colour => Pictures.Get("online/faces/" + colour))];

        float way;

        public float Phase { get; set; }

        protected override void OnActive(bool active)
        {
            this.StopMotion();
            if (active) this.Tween(MoveSpeed, part => way = (part + Phase) % 1).Ease(Ease.Linear).Repeat(-1);
        }

        protected override void Draw(Painter painter)
        {
            painter.Rect(0, 0, Width, Height, Palette.Of(0x2A0B35));
            float step = Height * apart;
            for (int i = -1; i <= photos.Length; i++)
            {
                float top = i * step - way * photos.Length * step;
                if (top < -photos.Length * step + Height) top += photos.Length * step;
                if (top > Height || top < -Height * 1.3f) continue;
                var photo = photos[(i + photos.Length) % photos.Length];
                // It leaves a trail, as something quick does.
                for (int trail = 2; trail >= 0; trail--)
                    painter.Picture(photo, SKRect.Create(0, top + trail * 0.1f * Height, Width, Height),
                        SKColors.White.WithAlpha((byte)(trail == 0 ? 255 : 70 / trail)));
            }
        }
    }

    /// <summary>Name and level; gold while its player has just landed.</summary>
    sealed class NamePlate : Surface
    {
        public readonly Label Player = new("", 25, 700) { IsForeign = true, Fits = true }, Level = new("", 20, 600, Palette.Rose);

        public NamePlate(float width) : base("Name")
        {
            Size = new(width, 74);
            Add(Player).Sized(width - 20, 34).At(width / 2, 25);
            Add(Level).At(width / 2, 53);
        }

        public bool IsLit { get; set; }
        protected override string Look => IsLit ? "lit" : "";

        public void Show(string name, string level)
        {
            Player.Text = name;
            Level.Text = level.Length == 0 ? "" : "Level " + level;
            Player.Y = level.Length == 0 ? Height / 2 : 25;
        }

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var box = Brush.Box(0, 0, width, height);
            if (IsLit) canvas.Glow(SKRect.Inflate(box, 3, 3), 23, 8, Palette.Of(0xFFD35A).Fade(0.5f));
            else canvas.Shadow(Brush.Box(3, 0, width - 6, height), 20, 7, 5, 0.4f);
            canvas.Fill(box, 20, [Palette.Plate.Light, Palette.Plate.Main]);
            if (IsLit) canvas.Rim(box, 20, 3, [Palette.Of(0xFFD976), Palette.Of(0xFFD976)]);
            else canvas.Rim(box, 20, 2, [Palette.Of(0xFFE3C0).Fade(0.5f), Palette.Of(0xFFE3C0).Fade(0.14f)]);
        }
    }

    // ---- given

    public Label LevelText => plate.Level;
}

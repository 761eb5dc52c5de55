namespace ZoloKit.AdsSystem;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The house's own film: a game of the hub on a stage in its colours. The game beneath stands still meanwhile.</summary>
sealed class AdCard : Node
{
    readonly Action<bool> closed;
    readonly Dictionary<Scene, IDisposable> holds = [];
    readonly ProgressBar bar = new(420);
    readonly Label line = Texts.QuietOnPaper("");
    readonly bool rewards;
    double left = HouseAdvertiser.FilmSeconds;

    /// <param name="closed">told whether the film was seen to its end</param>
    public AdCard(Game? game, bool rewards, Action<bool> closed) : base("Advertisement")
    {
        this.closed = closed;
        this.rewards = rewards;
        this.Fill();
        Add(new Dim { IsFrosted = true });
        var frame = Add(new DialogFrame()).Sized(560, 640).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title("Play next", 40)).At(280, 46);
        frame.Add(new RoundButton("close", () => Close(), 60, name: "Close advertisement")).At(512, 44);

        var icon = GameIcon.Of(game);
        var stage = frame.Add(new Limelight(icon)).Sized(484, 370).At(280, 299);
        var subject = stage.Add(new Image(icon.Subject)).Sized(250, 250).At(242, 146);
        stage.Add(new Label(game?.DisplayName ?? "Zolo", 46, 800, Palette.Ivory) { Lip = (icon.Ground.Lip, 3), Fits = true }).Sized(450, 60).At(242, 322);
        frame.Add(bar).At(280, 524);
        frame.Add(line).At(280, 574);
        Attach(new Film(this, frame, subject));
    }

    protected override void OnActive(bool active)
    {
        if (active) HoldScenes();
    }

    /// <summary>Also those that open beneath it.</summary>
    void HoldScenes()
    {
        foreach (var scene in World.Scenes)
            if (scene != World.Persistent && !holds.ContainsKey(scene)) holds.Add(scene, scene.Hold());
    }

    void Tick(double seconds)
    {
        HoldScenes();
        left = Math.Max(0, left - seconds);
        bar.Value = (float)(1 - left / HouseAdvertiser.FilmSeconds);
        line.Text = $"{(rewards ? "Your reward comes" : "Your game goes on")} in {Math.Max(1, Math.Ceiling(left)):0}";
        if (left <= 0) Close();
    }

    void Close()
    {
        if (IsDestroyed || !Active) return;
        Active = false;
        foreach (var hold in holds.Values) hold.Dispose();
        Destroy();
        closed(left <= 0);
    }

    sealed class Film(AdCard card, Node frame, Node subject) : Component
    {
        static readonly Key[] panelKeys = [Key.Escape, Key.Enter, Key.Space];

        /// <summary>Before the back key's own question.</summary>
        public override int Order => -50;

        protected override void Start()
        {
            frame.Scale = new(0.86f);
            frame.ScaleTo(1, 0.24).Ease(Ease.OutBack).RealTime();
            subject.Rotation = -4;
            subject.TurnTo(4, 1.1).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack).RealTime();
        }

        protected override void Update()
        {
            bool leaves = World.Input.WasPressed(Key.Escape);
            foreach (var key in panelKeys) World.Input.Use(key);   // no panel beneath hears them
            if (leaves) card.Close();
            else card.Tick(World.RealDelta);
        }
    }

    /// <summary>Rays of light from behind the game's subject.</summary>
    sealed class Limelight(GameIcon icon) : Surface
    {
        const int rays = 12;

        protected override string Look => icon.Room;

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var box = Brush.Box(0, 0, width, height);
            canvas.Fill(box, 28, [icon.Ground.Light, icon.Ground.Main]);
            canvas.Save();
            canvas.ClipRoundRect(new SKRoundRect(box, 28), antialias: true);
            using var light = new SKPaint { Color = SKColors.White.WithAlpha(34), IsAntialias = true };
            var middle = new SKPoint(width / 2, height * 0.4f);
            for (int ray = 0; ray < rays; ray++)
            {
                using var wedge = new SKPathBuilder();
                wedge.MoveTo(middle);
                wedge.LineTo(Far(ray));
                wedge.LineTo(Far(ray + 0.5));
                using var path = wedge.Detach();
                canvas.DrawPath(path, light);
            }
            canvas.Restore();

            SKPoint Far(double ray)
            {
                double angle = ray / rays * Math.Tau;
                return new(middle.X + width * (float)Math.Cos(angle), middle.Y + width * (float)Math.Sin(angle));
            }
        }
    }
}

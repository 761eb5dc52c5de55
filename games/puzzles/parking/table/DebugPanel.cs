namespace VuzoVuzovo;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Utility;

/// <summary>Frame rate and level jumps, for development builds: a bolt in the corner opens them.</summary>
public sealed class DebugPanel : Node
{
    const float width = 230, line = 64;

    readonly Node jumps;

    public DebugPanel() : base("Debug")
    {
        this.Sized(120, 60).At(-88, -58);
        Add(fpsText).At(22, 30).Wide(82, -14);
        Add(new RoundButton("bolt", () => jumps!.Active ^= true, 52, name: "Level jumps")).At(96, 30);
        jumps = Add(new Plate { Radius = 24, Solid = true }.Sized(width, 6 * line + 20))
            .At(120 - width / 2, -3 * line - 14).Wide(width / 2 + 8, -3 * line - 14).Hidden();
        var well = jumps.Add(new Inset { Radius = 16 }.Sized(width - 100, 52)).At(74, 42);
        well.Add(inputField).Fill(12, 0, 8, 0);
        jumps.Add(new RoundButton("play", OnClickDebugPlay, 56, name: "Jump")).At(width - 44, 42);
        Jump(1, "From the start", static game => game.ResetCurrentLevelValue());
        Jump(2, "Level 50", static game => game.ResetCurrentLevelValueTo50());
        Jump(3, "Level 100", static game => game.ResetCurrentLevelValueTo100());
        Jump(4, "Level 150", static game => game.ResetCurrentLevelValueTo150());
        Attach(new FrameRate(fpsText));
    }

    public Label fpsText { get; } = Texts.Small("");
    public TextField inputField { get; } = new("Level", 24) { MaxLength = 9 };

    void Jump(int row, string text, Action<GameController> jump) => jumps.Add(new PushButton(text, Palette.Amethyst, () =>
    {
        if (GameController.instance is not { } game) return;
        jump(game);
        game.ReloadGame();
    }, width: width - 24, height: 58) { FontSize = 22 }).At(width / 2, 42 + row * (line + 8));

    public void OnClickDebugPlay()
    {
        if (inputField.Text.Length == 0) { ToastNotification.Instance?.Show("No Input to process!", true, -1); return; }
        if (GameController.instance is not { } game
            || !int.TryParse(inputField.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int level)) return;
        game.ResetCurrentLevelValueTo(level);
        game.LoadGameWithCheck();
    }

    sealed class FrameRate(Label text) : Component
    {
        int shown = -1;

        protected override void Update()
        {
            int now = World.RealDelta > 0 ? (int)MathF.Round(1 / World.RealDelta) : 0;
            if (now != shown) text.Text = $"FPS: {shown = now}";
        }
    }
}

namespace BubbleShooter;

using System.Numerics;
using BubbleShooterEditor;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>All that stands on the screen while a level is played, from back to front.</summary>
public sealed class BubbleTable : Node
{
    readonly TutorialHand hand = new();

    public BubbleTable(BubbleMatch match, LevelData level) : base("Play")
    {
        this.Fill();
        Add(Sea);
        Field = Sea.Add(new BubbleField(match.Grid));
        Touch = new(match, Field, Launcher, hand);
        Sea.Add(new TouchField("Finger") { Top = BubbleField.Ceiling, Bottom = AimTouch.LowestValue }).Attach(Touch);
        Sea.Add(new Shore().Fill());
        Score = Add(new ScorePlate(level)).Sized(664, 88).At(360, 152).Wide(1027, 192, 442, 140);
        Add(Controls);
        // In front of the buttons: the next bubble lies on one of them.
        var front = Add(new Sea("Cannon and hand"));
        front.Add(Launcher);
        front.Add(hand);
        front.Add(new Button("Cannon") { Clicked = () => Controls.Swapped() }).Sized(120, 100).At(Launcher.Place + new Vector2(0, 20));
        Add(Notices);
        Add(new RoundButton("question", Help.Open, name: "Help")).Anchored(1, 0).At(-144, 56).Wide(-150, 60);
    }

    public Sea Sea { get; } = new("Sea");
    public BubbleField Field { get; }
    public AimTouch Touch { get; }
    public Launcher Launcher { get; } = new(Sea.FromWide(LauncherControls.WideNext));
    public ScorePlate Score { get; }
    public LauncherControls Controls { get; } = new();
    public Notices Notices { get; } = new() { WideX = 452 };

    /// <summary>It lies over the frame, which takes it.</summary>
    public KindsPage Help { get; } = new();
}

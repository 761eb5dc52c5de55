namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Round the launcher: the boosters, the waiting bubble, the aiming line, the shots left, and the offer of more.</summary>
public sealed class LauncherControls : Node
{
    /// <summary>Where the waiting bubble lies on the wide canvas.</summary>
    public static readonly Vector2 WideNext = new(917, 596);

    readonly LauncherButton bomb, fire, next, aim;
    readonly Label left = new("", 34, 800, Palette.Of(0xFFE07A));
    readonly Button more;

    public LauncherControls() : base("Controls")
    {
        this.Fill();
        bomb = AddButton("Bomb", Balls.Bomb, 84, new(917, 440), () => Selected(ShootBubbleType.BOMB));
        fire = AddButton("Fire", Balls.Fire, 208, new(1137, 440), () => Selected(ShootBubbleType.FIRE));
        next = AddButton("Next", null, 512, WideNext, () => Swapped());
        next.Show(Palette.Marigold, sign: "swap");
        aim = AddButton("Aim", LauncherButton.Ray, 636, new(1137, 596), () => RayChanged());
        var pill = Add(new Plate { Radius = 30 }).Sized(140, 60).At(360, 1202).Wide(897, 317, scale: 1.3f);
        pill.Add(new Label("Shots", 22, 600, Palette.Rose)).At(46, 29);
        pill.Add(left).At(105, 29);
        more = Add(new PushButton("+10", Palette.Green, () => MoreWanted(), "film", width: 150, height: 72)).At(104, 1046).Wide(1173, 317).Hidden();
    }

    public Action<ShootBubbleType> Selected { get; set; } = static _ => { };
    public Action Swapped { get; set; } = static () => { };
    public Action RayChanged { get; set; } = static () => { };
    public Action MoreWanted { get; set; } = static () => { };

    public int ShotsLeft { set => left.Text = $"{value}"; }

    public bool OffersMore
    {
        set
        {
            more.Active = value;
            if (value) more.ScaleTo(1.1f, 0.5).Repeat(-1, Loop.ThereAndBack);
        }
    }

    LauncherButton AddButton(string name, Picture? face, float x, Vector2 wide, Action clicked) =>
        Add(new LauncherButton(name, face, clicked)).At(x, 1150).Wide(wide);

    /// <summary>All numbers and signs.</summary>
    public void Show(BubbleMatch match, bool shortRay)
    {
        ShowBooster(match, ShootBubbleType.BOMB, match.BombCount);
        ShowBooster(match, ShootBubbleType.FIRE, match.FireBallCount);
        fire.Filled = match.shootBubbleType == ShootBubbleType.FIRE ? 1 : match._popbubbleSequence / 7f;
        next.Opacity = match.CanSwap ? 1 : 0.55f;
        aim.Show(shortRay ? Palette.Plate : Palette.Green, sign: shortRay ? "minus" : "check");
    }

    void ShowBooster(BubbleMatch match, ShootBubbleType type, int count)
    {
        var button = ButtonOf(type);
        if (match.shootBubbleType == type) button.Show(Palette.Green, sign: "check");
        else if (count > 0) button.Show(Palette.Marigold, $"{count}");
        else button.Show(Palette.Disabled, "+");   // only good shots win one
        button.Opacity = count > 0 ? 1 : 0.55f;
        button.Calls = count > 0 && match.winLoseStatus == WinLoseStatus.None;
    }

    public LauncherButton ButtonOf(ShootBubbleType booster) => booster == ShootBubbleType.BOMB ? bomb : fire;
}

namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>"+2 Kills!" over a victim who follows quickly upon another.</summary>
public sealed class KillStreak : Component
{
    readonly Label killCountText = new("", 52, 800) { Outline = (Palette.Of(0x3A1245), 5) };
    Sequence? s;

    protected override void Awake()
    {
        Node.Add(killCountText).Hidden().TakesInput = false;
    }

    public void ShowKillStreak(int killCount, Vector2 pos)
    {
        if (GameManager.instance is null or { isFirst: true }) return;
        s?.Finish();
        killCountText.Active = true;
        (killCountText.Scale, killCountText.Opacity) = (Vector2.Zero, 1);
        // Over the head of who stood there.
        killCountText.Position = Ground.ToLayer(pos) - new Vector2(0, 122);
        killCountText.Colour = killCount switch { <= 1 => SKColors.White, 2 => Palette.Gold, _ => Palette.Of(0xFF5A5A) };
        killCountText.Text = killCount == 1 ? "+1 Kill!" : $"+{killCount} Kills!";
        s = new Sequence(killCountText).Append(killCountText.ScaleTo(1, 0.5).Ease(Ease.OutBack)).Gap(1)
            .Append(killCountText.MoveBy(new(0, -Camera.UnitsPerWorld), 0.15)).Join(killCountText.FadeTo(0, 0.15));
        s.Then(() => killCountText.Active = false);
    }
}

namespace PavrikImproved;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Shows a prize. Once the player has taken it, its coins fly to the counter.</summary>
public sealed class PVI_CoinCollector : Component
{
    readonly Node panel02 = new DialogFrame();
    readonly Label coinCount = new("", 72, 800, Palette.Plum);
    readonly PushButton collectButton = new("Collect", Palette.Marigold, null, null, 260);
    PanelMotion motion = null!;

    public static PVI_CoinCollector? instance => World.Published<PVI_CoinCollector>();

    /// <summary>The counter to which the coins fly.</summary>
    public required Node chipCoutRT { get; init; }

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Publish();
        Node.Fill();
        Node.Add(new Dim());
        Node.Add(panel02).Sized(480, 470).Anchored(0.5f, 0.5f);
        panel02.Add(Texts.Title("You get", 40)).At(240, 46);
        panel02.Add(new Image("table/chips/coin-heap")).Sized(190, 130).At(240, 176);
        panel02.Add(coinCount).At(240, 286);
        panel02.Add(collectButton).At(240, 382);
        // Whatever closes it, the prize is taken.
        motion = new PanelMotion(Node, panel02) { Back = collectButton.Click };
        Node.Active = false;
    }

    /// <param name="OnCollection">called when the coins have landed</param>
    public void CollectCoin(int coinAmount, Action<bool> OnCollection)
    {
        coinCount.Text = coinAmount.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);
        motion.Open();
        panel02.StopMotion();
        panel02.Scale = new(0.1f);
        panel02.ScaleTo(1, 1).Ease(Ease.OutBounce);
        collectButton.Clicked = () =>
        {
            collectButton.Clicked = null;
            motion.Close();
            if (PVI_CoinCollectAnimator.instance is { } animator) animator.DoAnimation(Scene.Root.Size / 2, chipCoutRT.CanvasCentre, Collected);
            else Collected();
        };

        void Collected() => OnCollection(true);
    }
}

using CoinFX;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Hands out coins that the player has earned.</summary>
/// <param name="purse">where they fly when they are collected</param>
public sealed class CoinRewardMenu(Node purse) : Component
{
    readonly Label HeaderText = Texts.Title("", 40), CoinText = new("", 64, 800, Palette.Plum);
    PanelMotion motion = null!;
    CoinVFX CoinVFX = null!;

    public Button CollectButton { get; } = PushButton.Primary("Collect");
    public Button BackButton { get; } = new RoundButton("close", size: 60, name: "Close reward");

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim());
        var PopupPanel = Node.Add(new DialogFrame()).Sized(520, 440).Anchored(0.5f, 0.5f);
        PopupPanel.Add(HeaderText).At(260, 46);
        PopupPanel.Add(BackButton).At(472, 44);
        PopupPanel.Add(new Image("table/chips/chest-open")).Sized(160, 156).At(160, 210);
        PopupPanel.Add(CoinText).At(340, 214);
        PopupPanel.Add(CollectButton).Sized(360, 88).At(260, 354);
        CoinVFX = CoinText.Attach(new CoinVFX(purse) { particleCount = 10 });
        motion = new PanelMotion(Node, PopupPanel) { Back = () => BackButton.Clicked?.Invoke() };
        Node.Active = false;
    }

    public void Show(string header, string coin, Action collectAction, Action backAction)
    {
        (HeaderText.Text, CoinText.Text) = (header, coin);
        bool isOver = false;
        CollectButton.Clicked = () => Once(() => CoinVFX.SpawnCoin(() =>
        {
            motion.Close();
            collectAction();
        }));
        BackButton.Clicked = () => Once(() =>
        {
            backAction();
            motion.Close();
        });
        motion.Open();

        void Once(Action end)
        {
            if (isOver) return;
            isOver = true;
            end();
        }
    }
}

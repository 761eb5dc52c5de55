using Zolo.Engine;
using Zolo.Look;

namespace TeenPattie;

/// <summary>The player's controls for a turn. They say what the next bet costs; the rules live at the table.</summary>
public sealed class TeenPattieBidSystem : Component
{
    const float row = 666;

    public Button packBtn { get; } = new PushButton("PACK", Palette.Ruby, width: 176, height: 76).At(120, row);
    public PushButton sideShowBtn { get; } = new PushButton("SHOW", Palette.Amethyst, width: 176, height: 76).At(312, row);
    public PushButton dummyBtn { get; } = new PushButton("SIDE\nSHOW", Palette.Amethyst, width: 176, height: 76) { Enabled = false, FontSize = 24 }.At(312, row);
    public Button minusBtn { get; } = new RoundButton("minus", size: 64).At(832, row - 2);
    public Button plusBtn { get; } = new RoundButton("plus", size: 64).At(1008, row - 2);
    public Button confirmBtn { get; } = new PushButton("CHAAL", Palette.Marigold, width: 192, height: 76).At(1152, row);
    public Label bidEditText { get; } = new Label("", 20, 700).At(920, row - 4);

    protected override void Awake()
    {
        Node.Add(new Plate { Radius = 34 }).Sized(240, 68).At(920, row - 2);
        foreach (var part in new Node[] { bidEditText, packBtn, dummyBtn, sideShowBtn, minusBtn, plusBtn, confirmBtn }) Node.Add(part);
    }

    public void ApplyMinusBtn(Action action) => minusBtn.Clicked = action;
    public void ApplyPlusBtn(Action action) => plusBtn.Clicked = action;
    public void ApplyConfirmBtn(Action action) => confirmBtn.Clicked = action;
    public void ApplyPackBtn(Action action) => packBtn.Clicked = action;
    public void ApplySlideShowBtn(Action action) => sideShowBtn.Clicked = action;

    public void SetSideShowBtnState(bool state)
    {
        sideShowBtn.Active = state;
        dummyBtn.Active = !state;
    }

    public void SetTextOnSideShowBtn(string text)
    {
        sideShowBtn.Text = text;
        sideShowBtn.FontSize = text.Contains('\n') ? 24 : 32;
    }

    /// <summary>"BLIND" above the amount; nothing to pay reads "Nil".</summary>
    public void SetBidEditText(string text, int amount) =>
        bidEditText.Text = $"{text}<size=32><color=#FFE07A>{(amount == 0 ? "Nil" : amount.ToString("N0"))}</color></size>";

    public void SetBidUI(int bid, TeenPattiePlayer client) =>
        SetBidEditText(client.IsDouble ? "DOUBLE\n" : client.IsBlind ? "BLIND\n" : "CHAAL\n", bid);

    public void ShowPanel() => Node.Active = true;
    public void HidePanel() => Node.Active = false;
}

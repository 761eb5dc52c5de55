namespace TeenPattie;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's controls for a turn. They say what the next bet costs; the rules live at the table.</summary>
public sealed class TeenPattieBidSystem : Component
{
    const float row = 666, tallRow = 1226, betRow = 1142;

    int shown;

    public Button packBtn { get; } = new PushButton("PACK", Palette.Ruby, width: 212, height: 76).At(134, tallRow).Wide(120, row, 176, 76);
    public PushButton sideShowBtn { get; } = new PushButton("SHOW", Palette.Amethyst, width: 212, height: 76).At(358, tallRow).Wide(312, row, 176, 76);
    public PushButton dummyBtn { get; } =
        new PushButton("SIDE\nSHOW", Palette.Amethyst, width: 212, height: 76) { Enabled = false, FontSize = 24 }.At(358, tallRow).Wide(312, row, 176, 76);
    public Button minusBtn { get; } = new RoundButton("minus", size: 64).At(468, betRow).Wide(818, row - 2);
    public Button plusBtn { get; } = new RoundButton("plus", size: 64).At(660, betRow).Wide(1010, row - 2);
    public Button confirmBtn { get; } = new PushButton("CHAAL", Palette.Marigold, width: 216, height: 76).At(584, tallRow).Wide(1154, row, 188, 76);
    public Label bidEditText { get; } = new Label("", 20, 700).At(564, betRow - 2).Wide(914, row - 4);

    protected override void Awake()
    {
        Node.Add(new Plate { Radius = 34 }).Sized(256, 68).At(564, betRow).Wide(914, row - 2);
        foreach (var part in new Node[] { bidEditText, packBtn, dummyBtn, sideShowBtn, showBtn, minusBtn, plusBtn, confirmBtn }) Node.Add(part);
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

    /// <summary>What the player's bet is called and costs; nothing to pay reads "Nil".</summary>
    public void SetBidUI(int bid, TeenPattiePlayer client) => Show(client.IsDouble ? "DOUBLE\n" : client.IsBlind ? "BLIND\n" : "CHAAL\n", bid);

    void Show(string text, int amount)
    {
        shown = amount;
        bidEditText.Text = $"{text}<size=30><color=#FFE07A>{(amount == 0 ? "Nil" : amount.ToString("N0"))}</color></size>";
    }

    public void ShowPanel() => Node.Active = true;
    public void HidePanel() => Node.Active = false;

    // ---- given

    /// <summary>A show in a place of its own, for a table that offers both.</summary>
    public PushButton showBtn { get; } = new PushButton("SHOW", Palette.Amethyst, width: 176, height: 76) { Active = false }.At(346, betRow).Wide(504, row);

    public void ApplyShowBtn(Action action) => showBtn.Clicked = action;

    /// <summary>All controls of a turn, or only the question for a show.</summary>
    public void SetBidButtons(bool state)
    {
        foreach (var button in new Node[] { plusBtn, minusBtn, confirmBtn, dummyBtn, packBtn }) button.Active = state;
        sideShowBtn.Active = !state;
    }

    public void SetShowBtnState(bool state) => showBtn.Active = state;

    /// <summary>The bet that the panel shows.</summary>
    public int GetBid() => shown;

    /// <summary>The bet that has to be met.</summary>
    public int GetCurrentChaal() => this.FindTagged<TeenPattieGame>(TeenPattieGame.MY_TAG_NAME).Table.LastBet.Amount;

    /// <summary>A text above an amount; without one, above the bet that has to be met.</summary>
    public void SetBidEditText(string text, int amount) => Show(text, amount == 0 ? GetCurrentChaal() : amount);

    public void ApplyBidText(string bid, TeenPattiePlayer client) => SetBidUI(int.Parse(bid), client);
}

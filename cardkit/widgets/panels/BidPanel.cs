using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>
/// Where the player chooses a bid: the number, a slider with a mark for every value, minus and plus, a hint, and the
/// button that confirms. The game that owns it decides what the buttons do.
/// </summary>
public class BidPanel : Component
{
    /// <summary>Low enough to lie between the seats and the player's hand, which both matter now.</summary>
    public const float Width = 640, Height = 222;

    const float track = 520;

    readonly SlideBar slider = new(0, track);
    readonly Label number = new("", 60, 800, Palette.Plum);
    readonly Node marks = new("Marks");
    readonly List<Label> bidbits = [];
    PanelMotion motion = null!;
    int least, most;

    public Button plusBtn { get; } = new RoundButton("plus", size: 72);
    public Button minusBtn { get; } = new RoundButton("minus", size: 72);
    public Button hintBtn { get; } = new RoundButton("hint", size: 72);
    public PushButton confirmBtn { get; } = new("Bid", Palette.Marigold, null, null, 190);

    /// <summary>On the button while 0 is chosen: what it means. Who does not know "Nil" would only click it away.</summary>
    public string NilText { get; set; } = "Bid";

    /// <summary>Raised when the finger leaves the slider.</summary>
    public Action? OnSliderPointerUpEvent { get; set; }

    protected override void Awake()
    {
        var paper = Node.Add(new Panel()).Sized(Width, Height).Anchored(0.5f, 0.5f);
        paper.Add(minusBtn).At(64, 62);
        paper.Add(number).At(160, 62);
        paper.Add(plusBtn).At(256, 62);
        paper.Add(hintBtn).At(372, 62);
        paper.Add(confirmBtn).At(522, 60);
        paper.Add(slider).At(Width / 2, 140);
        paper.Add(marks).Sized(track, 30).At(Width / 2, 186);
        slider.Changed = _ => OnSliderUpdated();
        slider.Released = _ => OnSliderPointerUp();
        motion = new PanelMotion(Node, paper);
        Node.Active = false;
    }

    public void Init(int _min, int _max)
    {
        (least, most) = (_min, _max);
        foreach (var mark in bidbits) mark.Destroy();
        bidbits.Clear();
        for (int value = _min; value <= _max; value++)
        {
            var mark = marks.Add(new Label(value.ToString(CultureInfo.InvariantCulture), 24, 700, Palette.Mauve));
            mark.Position = new(track * (value - _min) / Math.Max(1, _max - _min), 15);
            bidbits.Add(mark);
        }
        SetBidUI(_min);
    }

    public void SetBidUI(int _bid)
    {
        number.Text = _bid == 0 ? "Nil" : _bid.ToString(CultureInfo.InvariantCulture);
        confirmBtn.Text = _bid == 0 ? NilText : "Bid";
        // The slider tells of its own changes; one that comes from here must not come back.
        var told = slider.Changed;
        slider.Changed = null;
        slider.Value = (_bid - least) / (float)Math.Max(1, most - least);
        slider.Changed = told;
        for (int i = 0; i < bidbits.Count; i++) bidbits[i].Colour = least + i == _bid ? Palette.CardRed : Palette.Mauve;
        (minusBtn.Enabled, plusBtn.Enabled) = (_bid > least, _bid < most);
        motion.Main = confirmBtn;
    }

    public void ApplyBidText(string _str) => SetBidUI(int.TryParse(_str, CultureInfo.InvariantCulture, out int bid) ? bid : 0);

    public int GetBid() => int.TryParse(number.Text, CultureInfo.InvariantCulture, out int bid) ? bid : 0;

    /// <summary>Between two marks the lower one counts; a finger that all but reaches a mark means it.</summary>
    public void OnSliderUpdated() => SetBidUI(least + (int)(slider.Value * (most - least) + 0.25f));
    public void OnSliderPointerUp() => OnSliderPointerUpEvent?.Invoke();

    public void ApplyMinusBtn(Action _action) => minusBtn.Clicked = _action;
    public void ApplyPlusBtn(Action _action) => plusBtn.Clicked = _action;
    /// <summary>The action is not run any more once the panel has begun to close, however fast the finger.</summary>
    public void ApplyConfirmBtn(Action _action) => confirmBtn.Clicked = () => { if (motion.IsOpen) _action(); };

    public void ApplyHintBtn(Action _action)
    {
        motion.Main = hintBtn;   // a key bids only what was chosen or advised
        hintBtn.Clicked = () =>
        {
            _action();
            number.FinishMotion();
            number.Punch(0.5f, 0.4, 1);
        };
    }

    public void ShowPanel()
    {
        hintBtn.Enabled = true;
        motion.Open();
    }

    public void HidePanel() => motion.Close();

    // ---- given

    public void ApplySliderChange(Action _action) => OnSliderPointerUpEvent = _action;
}

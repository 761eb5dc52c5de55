namespace PokerCardGame;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Where the player chooses how much to raise by.</summary>
public sealed class RaisePanel : Node
{
    readonly SlideBar slider = new(0, 176);
    readonly Label amount = new("", 38, 800, Palette.Gold), least = new("", 20, 600, Palette.Rose),
        most = new("", 20, 600, Palette.Rose), price = new("", 28, 800, Palette.Gold);

    readonly Button minus, plus;

    /// <summary>An upright panel covers the line that says it.</summary>
    readonly Node toCall = new("To call");
    RaiseAmount value = new(0, 0);
    int pot;
    double openedAt;

    public RaisePanel() : base("Raise panel")
    {
        Size = new(664, 142);
        Solid = true;
        Attach(new OpenWindow { Back = Close });
        Add(new Plate { Radius = 24 }).Fill();
        Add(new Label("Raise by", 20, 600, Palette.Rose)).At(154, 18).Wide(200, 20);
        Add(amount).At(154, 50).Wide(200, 54);
        minus = Add(new RoundButton("minus", () => Change(() => value.Step(-1)), 60)).At(44, 40).Wide(52, 42);
        plus = Add(new RoundButton("plus", () => Change(() => value.Step(1)), 60)).At(264, 40).Wide(348, 42);
        Add(least).At(317, 40).Wide(38, 100);
        Add(most).At(606, 40).Wide(350, 100);
        Add(slider).At(452, 40).Wide(192, 100);   // its knob leaves both limits free
        AddShortcut("Half pot", 309, 76, () => value.Set(pot / 2));
        AddShortcut("Pot", 446, 200, () => value.Set(pot));
        AddShortcut("All in", 583, 324, () => value.Set(value.Most));
        Add(toCall).Sized(176, 54).At(154, 106);
        toCall.Add(new Label("To call", 20, 600, Palette.Rose)).At(88, 12);
        toCall.Add(price).At(88, 38);
    }

    public int Value => value.Value;

    /// <summary>It has stood there long enough for its amount to be meant.</summary>
    public bool IsSeen => Active && World.Current.RealNow - openedAt > 0.3;

    /// <summary>Told whenever the amount changes.</summary>
    public Action? Changed { get; set; }

    /// <summary>The player thinks again.</summary>
    public Action? Closed { get; set; }

    void Close()
    {
        Active = false;
        Closed?.Invoke();
    }

    void AddShortcut(string text, float x, float wideX, Action set) =>
        Add(new PushButton(text, Palette.Amethyst, () => Change(set), null, 126, 54) { FontSize = 22 }).At(x, 106).Wide(wideX, 160, 116, 54);

    protected override void Resized() => toCall.Active = Scene is not { Root.IsWide: true };

    public void Open(int least, int most, int pot, int call)
    {
        (value, this.pot, openedAt) = (new(least, most), pot, World.Current.RealNow);
        this.least.Text = Text(least);
        this.most.Text = Text(most);
        price.Text = Text(call);
        Active = true;
        Change(static () => { });
        this.PopIn();
    }

    void Show()
    {
        amount.Text = Text(value.Value);
        (minus.Enabled, plus.Enabled) = (value.Value > value.Least, value.Value < value.Most);
    }

    void Change(Action change)
    {
        change();
        Show();
        // What the panel sets must not come back as the player's wish.
        slider.Changed = null;
        slider.Value = value.Position;
        slider.Changed = position =>
        {
            value.Slide(position);
            Show();
            Changed?.Invoke();
        };
        Changed?.Invoke();
    }

    static string Text(int number) => number.ToString("N0", CultureInfo.InvariantCulture);
}

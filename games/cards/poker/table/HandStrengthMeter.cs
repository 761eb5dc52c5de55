namespace PokerCardGame;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Below the player's cards: what they make now, and five pieces that say how good that is.</summary>
public sealed class HandStrengthMeter : Node
{
    const int pieces = 5;

    readonly Plate plate = new() { Radius = 21 };
    readonly Label name = new("", 24, 700);
    int shown;

    public HandStrengthMeter() : base("Hand strength")
    {
        Size = new(250, 62);
        Active = false;
        Add(plate).Sized(160, 42).At(Width / 2, 20);
        Add(name).At(Width / 2, 20);
    }

    /// <summary>Between one piece and all five.</summary>
    public static int PiecesFor(float strength)
    {
        float exact = 4 * strength + 1;
        return Math.Min(pieces, (int)exact + (exact - (int)exact > 0.8f ? 1 : 0));
    }

    public void SetPlayerHandStrengthMeterValue(float strength, string? hand)
    {
        bool isNew = !Active;
        Active = true;
        name.Text = hand ?? "Your cards";
        plate.Width = name.Width + 44;
        int count = PiecesFor(strength);
        if (!isNew && count == shown) return;
        shown = 0;
        for (int i = 0; i < count; i++) this.After(0.2 * i, () => shown = Math.Min(count, shown + 1));
    }

    public void Hide() => Active = false;

    protected override void Draw(Painter painter)
    {
        for (int i = 0; i < pieces; i++)
        {
            float x = Width / 2 + (i - pieces / 2) * 26;
            painter.Rect(x - 11, 48, 22, 9, i < shown ? (shown >= 4 ? Palette.Leaf : shown >= 2 ? Palette.Gold : Palette.Ruby.Light) : Palette.Inset, 4.5f);
        }
    }
}

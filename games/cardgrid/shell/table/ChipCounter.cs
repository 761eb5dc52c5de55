namespace PavrikImproved;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's chips behind a coin. It stands by its right end and grows to the left.</summary>
public sealed class ChipCounter : Node
{
    readonly Figure figure = new("Chips", new Plate { Radius = 29 }, new Image("table/chips/coin-1").Sized(58, 58), 60, 32);

    public ChipCounter() : base("Chip counter")
    {
        Add(figure);
        figure.Pivot = new(1, 0.5f);
        Attach(new Follower(figure));
    }

    sealed class Follower(Figure figure) : Component
    {
        int shown;

        protected override void OnEnable()
        {
            if (PVI_ChipSystem.instance is not { } chips) return;
            figure.Show(shown = chips.Chips);
            chips.OnSyncUI += Show;
        }

        protected override void OnDisable()
        {
            if (PVI_ChipSystem.instance is { } chips) chips.OnSyncUI -= Show;
        }

        void Show(int balance)
        {
            if (balance == shown) return;
            figure.Show(shown = balance, 0.6);
        }
    }
}

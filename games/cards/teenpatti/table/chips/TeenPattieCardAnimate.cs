using System.Numerics;
using Zolo.Engine;

namespace TeenPattie;

/// <summary>Chips on their way: a seat's bet into the pot, the pot to its winner.</summary>
public sealed class TeenPattieCardAnimate : Component
{
    /// <summary>The chips that the table has, by value.</summary>
    static readonly string[] coins = ["table/chips/chip-50", "table/chips/chip-100", "teenpatti/chips/chip-200", "table/chips/chip-500", "table/chips/chip-1k", "teenpatti/chips/chip-2k", "table/chips/chip-5k"];

    static readonly double[] duration = [0.55, 0.75, 0.95];
    static readonly double[] movingDuration = [0.65, 0.85, 1.05, 1.25, 1.45, 2.05];

    /// <summary>Where the chips of the pot come to lie.</summary>
    public required Node coinHolder { get; init; }

    /// <summary>Where the chips of this seat start.</summary>
    public required Vector2 dummyCoins { get; init; }

    /// <summary>The chips that make up a bet, largest first.</summary>
    public static int[] ChipsOf(int amount) => amount switch
    {
        50 => [0],
        100 => [1],
        200 => [2],
        400 => [2, 2],
        800 => [3, 2, 1],
        1600 => [4, 3, 1],
        3200 => [5, 4, 2],
        6400 => [6, 4, 2, 2],
        12800 => [6, 6, 5, 3, 2, 1],
        _ => [],
    };

    public int GetNumberOfCoins(int amount) => ChipsOf(amount).Length;

    /// <summary>A bet flies into the pot; "-1" is a single chip, the boot.</summary>
    public void StartLoad(string amount, Node? bidHolder = null)
    {
        int next = 0;
        foreach (int coin in amount == "-1" ? [0] : ChipsOf(int.Parse(amount))) Throw(coin, duration[next++ % duration.Length]);
        AudioManager.instance?.PlayAudioClip("chips", 1);
    }

    void Throw(int coin, double seconds)
    {
        if (BidCoinManager.Instance?.GetTempCoin() is not { } chip) return;
        chip.Art = Pictures.Get(coins[coin]);
        chip.CanvasPosition = dummyCoins;
        chip.MoveOnCanvas(PlaceInPot(), seconds).Ease(Ease.OutCubic);
    }

    /// <summary>Somewhere on a round heap.</summary>
    Vector2 PlaceInPot()
    {
        var (sin, cos) = MathF.SinCos(World.Random.NextSingle() * MathF.Tau);
        float reach = MathF.Sqrt(World.Random.NextSingle());
        return coinHolder.ToCanvas(coinHolder.Size / 2 * (Vector2.One + new Vector2(cos, sin) * reach));
    }

    /// <summary>A chip of the seat goes to the dealer.</summary>
    public void StartTipAmountAni(Node dealer)
    {
        if (BidCoinManager.Instance?.GetTempCoin() is not { } chip) return;
        chip.Art = Pictures.Get(coins[3]);
        chip.CanvasPosition = dummyCoins;
        chip.Get<TeenPattieChip>()!.FlyHome(dealer.CanvasCentre, 0.3);
    }

    /// <summary>The pot flies to the winner. Of a shared pot each takes every other chip.</summary>
    public void StartMoving(Node bidHolder, Action? callback, int winner = 0, int winners = 1)
    {
        var chips = BidCoinManager.Instance?.coinHolder.Children.Where(static chip => chip.Active).Reverse().Where((_, i) => i % winners == winner).ToArray() ?? [];
        for (int i = 0; i < chips.Length; i++)
            chips[i].Get<TeenPattieChip>()!.FlyHome(bidHolder.CanvasCentre, movingDuration[i % movingDuration.Length]);
        AudioManager.instance?.PlayAudioClip("chips", 1);
        callback?.Invoke();
    }
}

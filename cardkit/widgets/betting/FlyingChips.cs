namespace Zolo.CardKit;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// The chips on a table: bets fly into the pot, the pot flies to its winner. They are used again and again: a bet takes
/// free ones, and each is free again when somebody has received it.
/// </summary>
public class FlyingChips : Component
{
    const int ready = 24;

    static readonly double[] coming = [0.55, 0.75, 0.95], going = [0.65, 0.85, 1.05, 1.25, 1.45, 2.05];

    readonly Dictionary<Image, Node> pots = [];

    /// <summary>Makes one chip.</summary>
    public Func<Image> chipPrefab { get; init; } = static () => new Image { Name = "Chip" }.Sized(50, 50);

    /// <summary>All that lie or fly, the last on top.</summary>
    public IEnumerable<Image> Lying => Node.Children.OfType<Image>().Where(static chip => chip.Active);

    protected override void Start()
    {
        for (int i = 0; i < ready; i++) Make().Active = false;
        Scene.Root.Turned += () =>
        {
            foreach (var (chip, pot) in pots) if (chip.Active) { chip.FinishMotion(); chip.CanvasPosition = PlaceIn(pot); }
        };
    }

    /// <summary>The chips for any amount fly from a place on the canvas into the pot. The largest comes last, to be seen on top.</summary>
    public void Bet(long amount, Vector2 from, Node pot)
    {
        int[] chips = [.. Chips.Of(amount).Reverse()];
        for (int i = 0; i < chips.Length; i++)
        {
            var chip = Take(chips[i], from);
            pots[chip] = pot;
            chip.MoveOnCanvas(PlaceIn(pot), coming[i % coming.Length]).Ease(Ease.OutCubic);
        }
        Sound();
    }

    /// <summary>The pot flies to its winner. Of a shared pot each takes every other chip.</summary>
    /// <param name="winner">0 for the first of the winners</param>
    public void Pay(Vector2 to, int winner = 0, int winners = 1)
    {
        Image[] chips = [.. Lying.Reverse().Where((_, i) => i % winners == winner)];
        for (int i = 0; i < chips.Length; i++) Send(chips[i], to, going[i % going.Length]);
        if (winner == 0) Sound();   // the others' fly at the same time
    }

    /// <summary>Only what lies in this pot flies away.</summary>
    public void Empty(Node pot, Vector2 to)
    {
        foreach (var chip in Lying.Where(chip => pots.GetValueOrDefault(chip) == pot).ToArray()) Send(chip, to, 0.6);
    }

    /// <summary>A single chip from one to another.</summary>
    public void Give(int worth, Vector2 from, Vector2 to, double seconds = 0.3) => Send(Take(worth, from), to, seconds);

    /// <summary>Takes a chip off the table.</summary>
    public static void Free(Node chip)
    {
        chip.StopMotion();
        chip.Active = false;
    }

    /// <summary>A free chip, on top of the others.</summary>
    protected Image Take()
    {
        var chip = Node.Children.OfType<Image>().FirstOrDefault(static chip => !chip.Active) ?? Make();
        chip.Active = true;
        chip.ToFront();
        return chip;
    }

    Image Take(int worth, Vector2 from)
    {
        var chip = Take();
        pots.Remove(chip);
        chip.Art = Chips.Art(worth);
        chip.CanvasPosition = from;
        return chip;
    }

    static void Send(Image chip, Vector2 to, double seconds) => chip.MoveOnCanvas(to, seconds).Ease(Ease.InOutQuad).Then(() => Free(chip));

    Image Make() => Node.Add(chipPrefab());

    /// <summary>Somewhere on a round heap.</summary>
    Vector2 PlaceIn(Node pot)
    {
        var (sin, cos) = MathF.SinCos(World.Random.NextSingle() * MathF.Tau);
        float reach = MathF.Sqrt(World.Random.NextSingle());
        return pot.ToCanvas(pot.Size / 2 * (Vector2.One + new Vector2(cos, sin) * reach));
    }

    static void Sound() => AudioManager.instance?.PlayAudioClip("chips", 1);
}

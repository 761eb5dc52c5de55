using Zolo.Engine;

/// <summary>
/// The chips that fly to the pot. They are used again and again: a bet takes free ones, and each is free again when it
/// has reached a winner.
/// </summary>
public sealed class BidCoinManager : Component
{
    const int ready = 24;

    public static BidCoinManager? Instance => World.Published<BidCoinManager>();

    /// <summary>Makes one chip.</summary>
    public Func<Image> chipPrefab { get; init; } = static () => new Image { Name = "Chip" };

    /// <summary>Holds all chips; an inactive one is free.</summary>
    public Node coinHolder => Node;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        for (int i = 0; i < ready; i++) Make().Active = false;
    }

    public Image GetTempCoin()
    {
        var coin = coinHolder.Children.OfType<Image>().FirstOrDefault(static chip => !chip.Active) ?? Make();
        coin.Active = true;
        coin.ToFront();
        return coin;
    }

    public void RemoveTempCoin(Node coin)
    {
        coin.StopMotion();
        coin.Active = false;
    }

    Image Make()
    {
        var chip = coinHolder.Add(chipPrefab());
        chip.Attach(new TeenPattieChip());
        return chip;
    }
}

/// <summary>Brings its chip back to the pool when the winner has it.</summary>
public sealed class TeenPattieChip : Component
{
    /// <summary>Flies to a place on the canvas and is free there.</summary>
    public void FlyHome(System.Numerics.Vector2 place, double seconds) =>
        Node.MoveOnCanvas(place, seconds).Ease(Ease.InOutQuad).Then(() => BidCoinManager.Instance?.RemoveTempCoin(Node));
}

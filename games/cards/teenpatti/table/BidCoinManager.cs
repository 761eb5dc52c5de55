using Zolo.CardKit;
using Zolo.Engine;

/// <summary>The chips that fly to the pot, for those who take them singly.</summary>
public sealed class BidCoinManager : FlyingChips
{
    public static BidCoinManager? Instance => World.Published<BidCoinManager>();

    /// <summary>Holds all chips; an inactive one is free.</summary>
    public Node coinHolder => Node;

    protected override void Awake() => Publish();

    // ---- given

    public Image GetTempCoin() => Take();

    public void RemoveTempCoin(Node coin) => Free(coin);
}

namespace CoinFX;

using Zolo.Engine;

/// <summary>Throws coins from its node to where they are wanted.</summary>
/// <param name="forceField">draws the coins to itself</param>
public sealed class CoinVFX(Node forceField) : Component
{
    public int particleCount { get; init; } = 5;

    /// <summary>Calls when the last coin has arrived.</summary>
    public void SpawnCoin(Action? OnComplete)
    {
        var layer = Scene.Root;
        layer.Send(Pictures.Get("table/chips/coin-1"), 46, layer.FromCanvas(Node.CanvasCentre), layer.FromCanvas(forceField.CanvasCentre), particleCount,
            allArrived: () => { if (!IsDestroyed) OnComplete?.Invoke(); });
    }

    public void SpawnCoin(Action? OnComplete, float delayTime) => After(delayTime, () => SpawnCoin(OnComplete));
}

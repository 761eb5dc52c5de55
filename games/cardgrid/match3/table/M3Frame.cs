namespace Match3;

using Zolo.CardLines;

/// <summary>A cell of the table.</summary>
public sealed class M3Frame : CellView
{
    public void DoLoading(Action? finishCallback) => Load(M3Globals.FRAME_LOAD_TIME).Then(() =>
    {
        ResetLoading();
        finishCallback?.Invoke();
    });

    /// <summary>A card would land here.</summary>
    public void Glow(bool enable) => Highlight.Active = enable;
}

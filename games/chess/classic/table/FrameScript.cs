namespace Zolo.Chess;

using Zolo.Engine;

public enum FrameType { BORDER, FLAT }

/// <summary>A mark under the pieces: the chosen one, its targets, a checked king, the last move.</summary>
public sealed class FrameScript : Image
{
    public FrameScript(int number, string art) : base("chess/" + art, "frame " + number)
    {
        Size = new(Data.dxy, Data.dxy);
        TakesInput = Active = false;
        isHighliter = number < 0;
        isCheck = number == 1;
        isTarget = number > 1;
    }

    readonly bool isTarget;

    /// <summary>Where it lies; -1 while it is not used.</summary>
    public int index { get; private set; } = -1;
    public FrameType type { get; } = FrameType.FLAT;
    public bool isHighliter { get; }
    public bool isCheck { get; }

    public void Place(int index)
    {
        this.index = index;
        Active = index >= 0;
        if (!Active) return;
        Position = Methods.Centre(index);
        if (isTarget) Art = Pictures.Get(Methods.GetPieceScript(index, true) is null ? "chess/mark-target" : "chess/mark-capture");
    }

    /// <summary>A tap on the square: the chosen piece goes there.</summary>
    public void SelectThis()
    {
        if (!isHighliter && !isCheck && type == FrameType.FLAT && index >= 0) Methods.SelectedFrame(this);
    }
}

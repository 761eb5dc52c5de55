namespace DropBalls;

using System.Numerics;
using Zolo.Engine;

/// <summary>One finger on its way: the pins under its first touch, until its stroke has decided.</summary>
public sealed class DB_TouchHandler(Pointer pointer)
{
    const float decidedAfter = 0.3f;

    readonly List<Vector3> heard = [];
    bool _isVib;

    public Pointer Pointer { get; } = pointer;
    public long FingerID => Pointer.Id;
    public List<DB_Pin> SelectedPins { get; } = [];
    /// <summary>Where each of them was touched, in its own frame.</summary>
    public List<Vector3> StartPositions { get; } = [];
    public bool isPinSelected { get; private set; }
    public Vector3 InputWorldPos { get; private set; }

    public void OnTouchDown(Vector3 _worldPos)
    {
        InputWorldPos = _worldPos;
        foreach (var pin in DB_PinPuller.instance!.Pins)
        {
            if (!pin.Contains(_worldPos)) continue;
            SelectedPins.Add(pin);
            StartPositions.Add(pin.TempLocalPos);
            isPinSelected = true;
        }
    }

    /// <summary>The finger was there since the last frame.</summary>
    public void Hear(Vector3 _worldPos) => heard.Add(_worldPos);

    public void Follow()
    {
        foreach (var place in heard) OnTouchMove(place);
        heard.Clear();
    }

    public void OnTouchMove(Vector3 _worldPos)
    {
        if (!isPinSelected || _worldPos == InputWorldPos) return;
        var puller = DB_PinPuller.instance!;
        if (!_isVib && puller.isTouchDevice) VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        _isVib = true;
        if (Vector3.Distance(_worldPos, InputWorldPos) <= decidedAfter) return;

        // The first stroke decides; what the finger does afterwards pulls nothing.
        isPinSelected = _isVib = false;
        for (int i = 0; i < SelectedPins.Count; i++)
        {
            if (!OnSwipe(Flat(StartPositions[i]), Flat(SelectedPins[i].GetLocalPos(_worldPos)), SelectedPins[i])) continue;
            puller.OnSwipeByFinger(FingerID);
            Clear();
            return;
        }
    }

    public void OnTouchUp()
    {
        _isVib = false;
        // Those it has pulled are not among them any more.
        foreach (var pin in SelectedPins) pin.Shake();
        Clear();
    }

    public bool OnSwipe(Vector2 from, Vector2 to, DB_Pin _selectedPin) => DB_PinPuller.OnSwipe(from, to, _selectedPin);

    void Clear()
    {
        SelectedPins.Clear();
        StartPositions.Clear();
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
}

using Zolo.Engine;

/// <summary>Celebrates the winner of a trick: the seat's face grows for a moment, the winning card sparkles.</summary>
public class ParticleManager : Component
{
    public static ParticleManager? Instance => World.Published<ParticleManager>();

    /// <summary>The seats' holders, in seat order.</summary>
    public IReadOnlyList<Node> AvatarPos { get; init; } = [];
    public IReadOnlyList<Node> RegularCardParticles { get; init; } = [];
    public IReadOnlyList<Node> TrumpCardParticles { get; init; } = [];

    protected override void Awake() => Publish();

    /// <summary>The player's own seat is not enlarged.</summary>
    public void InvokeWinParticle(int _pIndex, bool _state, Action? _callback)
    {
        Log.Info("_WinnerIndex " + _pIndex);
        if (_pIndex == 0) _callback?.Invoke();
        else InvokeWinParticleWithPLayerAvatar(_pIndex, _state, _callback);
    }

    public void InvokeWinParticleWithPLayerAvatar(int _pIndex, bool _state, Action? _callback)
    {
        if (AvatarPos[_pIndex].GetBelow<AvatarUI>() is not { } avatar) { _callback?.Invoke(); return; }
        // The face alone: name and score stay where they can be read.
        foreach (var part in (Node?[])[avatar.AvatarImage, avatar.BorderImage])
        {
            if (part is null) continue;
            part.FinishMotion();
            part.ScaleTo(1.5f, 0.3).Then(() => part.ScaleTo(1, 0.15));
        }
        After(0.3, () =>
        {
            _callback?.Invoke();
            avatar.SetParticle(_state);
        });
    }

    public void DisablePlayerWinParticle()
    {
        foreach (var holder in AvatarPos) holder.GetBelow<AvatarUI>()?.SetParticle(false);
    }

    public void RegularCardParticle(int _pIndex, Action? _callback) => Show(RegularCardParticles, _pIndex, _callback);
    public void DisableRegularCardParticle() => Hide(RegularCardParticles);
    public void DisableTrumpCardParticle() => Hide(TrumpCardParticles);

    static void Show(IReadOnlyList<Node> effects, int seat, Action? callback)
    {
        Log.Info("_winner " + seat);
        if (seat < effects.Count) effects[seat].Active = true;
        callback?.Invoke();
    }

    static void Hide(IReadOnlyList<Node> effects)
    {
        foreach (var effect in effects) effect.Active = false;
    }

    // ---- given

    public void TrumpCardParticle(int _pIndex, Action? _callback) => Show(TrumpCardParticles, _pIndex, _callback);
}

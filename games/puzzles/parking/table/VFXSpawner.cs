namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

public enum VFXType { DESTINATIN_EFFECT, SHOCK_EFFECT, COIN_COLLECT_EFFECT, ROAD_DRAW_EFFECT }

/// <summary>Makes the effects, each a copy of its template at a place of the yard.</summary>
public sealed class VFXSpawner(SpaceView view) : Component
{
    public static VFXSpawner? instance => World.Published<VFXSpawner>();

    public Node? spawnParent { get; init; }
    public Func<Effect>? destinationVFXFab { get; init; }
    public Func<Effect>? shockVFXFab { get; init; }
    public Func<Effect>? coinCollectVFXFab { get; init; }
    public Func<Effect>? roadVFX2Fab { get; init; }

    protected override void Awake() => Publish();

    /// <param name="_color">black keeps the effect's own colours</param>
    /// <param name="_yRot">degrees; only dust on the road is turned</param>
    public void Spawn(VFXType _type, Vector3 _postion, SKColor _color, float _yRot = 0)
    {
        var template = _type switch
        {
            VFXType.DESTINATIN_EFFECT => destinationVFXFab,
            VFXType.SHOCK_EFFECT => shockVFXFab,
            VFXType.COIN_COLLECT_EFFECT => coinCollectVFXFab,
            VFXType.ROAD_DRAW_EFFECT => roadVFX2Fab,
            _ => null,
        };
        if (template is null || spawnParent is null) return;
        var effect = template();
        effect.Position = view.Position + view.ToView(_postion);
        if (_type == VFXType.ROAD_DRAW_EFFECT)
        {
            Log.Info($"_yRot: {_yRot}");
            effect.Rotation = _yRot;
        }
        if (_color != SKColors.Black) effect.Tint(_color);
        spawnParent.Add(effect);
    }
}

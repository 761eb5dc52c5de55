namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>A car with its two pads. Colours are the four of <see cref="CarColors"/>.</summary>
public sealed record CarData(TransformData startTransform, TransformData destinationTransform, CarType CarType, SKColorF carColor, CarSkin CarSkin);

/// <summary>A plate in the road, and the posts that rise when a car drives over it.</summary>
/// <param name="colliderCenter">the middle and the size of what notices cars, in the plate's own space</param>
public sealed record BlockerTriggerData(TransformData triggerTransform, Vector3 colliderCenter, Vector3 colliderSize, List<TransformData> blockers);

/// <param name="fieldOfView">degrees from the lower to the upper edge of the canvas</param>
public sealed record CameraData(TransformData startTransform, bool orthographic, float fieldOfView, float farClipPlane, float nearClipPlane);

public enum LightType { Directional }

public sealed record DirectinalLightData(TransformData startTransform, LightType type, float shadowStrength, float lightIntensity, SKColor lightColor);

/// <summary>All of one level. <see cref="LevelReader"/> reads them from the files in levels/.</summary>
public sealed class VuzoVuzovoLevelData
{
    public CameraData? cameraData { get; set; }
    public DirectinalLightData? directinalLightData { get; set; }
    public TransformData backgroundTransform { get; set; } = TransformData.Origin;
    public List<TransformData> allBases { get; } = [];
    public List<TransformData> allCoins { get; } = [];
    public List<CarData> allCars { get; } = [];
    public List<TransformData> allBoxes { get; } = [];
    public List<TransformData> allWalls { get; } = [];
    public List<BlockerTriggerData> allBlockers { get; } = [];

    // ---- given

    /// <summary>For those who make levels: adds what stands in a scene.</summary>
    public void SetData(Node _levelContainer, Eye _camera, Space _light, Piece _gameBackground, Node _baseContainer,
        Node _carContainer, Node _coinContainer, Node _wallContainer, Node _boxContainer, Node _blockerContainer)
    {
        cameraData = new(new(_camera.Position, Vector3.One, _camera.Rotation), _camera.FlatHeight > 0, _camera.ViewAngle, _camera.Far, _camera.Near);
        directinalLightData = new(new(default, Vector3.One, LevelEditor.Along(_light.LightWay)),
            LightType.Directional, _light.ShadowDepth, _light.LightStrength, _light.Light);
        backgroundTransform = _gameBackground.transform;
        allBases.AddRange(In(_baseContainer));
        allCoins.AddRange(In(_coinContainer));
        allBoxes.AddRange(In(_boxContainer));
        allWalls.AddRange(In(_wallContainer));
        foreach (var group in _carContainer.Children)
            if (group.Get<CarPack>() is { } car) allCars.Add(new(car.start.transform, car.destination.transform, car.CarType, car.color, car.CarSkin));
        foreach (var child in _blockerContainer.Children)
            if (child.Get<RoadBlockerTrigger>() is { } plate) allBlockers.Add(new(plate.transform, plate.colliderCenter, plate.colliderSize, [.. In(child)]));

        static IEnumerable<TransformData> In(Node container) =>
            container.Children.Select(static child => child.Get<Piece>()).OfType<Piece>().Select(static piece => piece.transform);
    }
}

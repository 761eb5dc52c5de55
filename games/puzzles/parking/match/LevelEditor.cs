namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>Builds a level in a scene, and clears it away.</summary>
public sealed class LevelEditor : Component
{
    /// <summary>What is missing, be it a part of the scene or a template, is left out.</summary>
    public static void LoadLevel(VuzoVuzovoLevelData? _levelData, Node? _levelContainer, Eye? _camera, Space? _directinalLight, Piece? _background,
        Node? _baseContainer, Node? _carContainer, Node? _coinContainer, Node? _wallContainer, Node? _boxContainer, Node? _blockerContainer,
        Func<Piece>? _BasePrefab, Func<Piece>? _CoinPrefab, Func<CarPack>? _CarPrefab, Func<Piece>? _boxPrefab,
        Func<Piece>? _wallPrefab, Func<RoadBlockerTrigger>? _triggerPrefab, Func<Piece>? _blockerPrefab)
    {
        if (_levelData is null) return;
        if (_camera is not null && _levelData.cameraData is { } camera)
        {
            (_camera.Position, _camera.Rotation, _camera.ViewAngle) = (camera.startTransform.position, camera.startTransform.rotation, camera.fieldOfView);
            (_camera.Far, _camera.Near) = (camera.farClipPlane, camera.nearClipPlane);
            // What is seen without perspective is as high as the view is where the ground lies.
            _camera.FlatHeight = camera.orthographic ? 2 * MathF.Tan(camera.fieldOfView * MathF.PI / 360) * camera.startTransform.position.Length() : 0;
        }
        if (_directinalLight is not null && _levelData.directinalLightData is { } light)
        {
            (_directinalLight.LightWay, _directinalLight.Light) = (Vector3.Transform(Vector3.UnitZ, light.startTransform.rotation), light.lightColor);
            (_directinalLight.LightStrength, _directinalLight.ShadowDepth) = (light.lightIntensity, light.shadowStrength);
        }
        if (_background is not null) _background.transform = _levelData.backgroundTransform;
        Fill(_baseContainer, _BasePrefab, _levelData.allBases);
        Fill(_coinContainer, _CoinPrefab, _levelData.allCoins);
        if (_carContainer is not null && _CarPrefab is not null)
            foreach (var data in _levelData.allCars)
            {
                var car = _CarPrefab();
                (car.start.transform, car.destination.transform) = (data.startTransform, data.destinationTransform);
                (car.CarType, car.color, car.CarSkin) = (data.CarType, data.carColor, data.CarSkin);
                _carContainer.Add(car.OnNode());
            }
        Fill(_boxContainer, _boxPrefab, _levelData.allBoxes);
        Fill(_wallContainer, _wallPrefab, _levelData.allWalls);
        if (_blockerContainer is null || _triggerPrefab is null || _blockerPrefab is null) return;
        foreach (var data in _levelData.allBlockers)
        {
            var plate = _triggerPrefab();
            (plate.transform, plate.colliderCenter, plate.colliderSize) = (data.triggerTransform, data.colliderCenter, data.colliderSize);
            Fill(_blockerContainer.Add(plate.OnNode()), _blockerPrefab, data.blockers);
        }

        static void Fill(Node? container, Func<Piece>? prefab, List<TransformData> places)
        {
            if (container is null || prefab is null) return;
            foreach (var place in places)
            {
                var piece = prefab();
                piece.transform = place;
                container.Add(piece.OnNode());
            }
        }
    }

    /// <param name="_destroyImmediate">else the old level stands beside a new one until the frame ends</param>
    public static void ResetLevel(Node? _levelContainer, Eye? _camera, Space? _directinalLight, Node? _baseContainer, Node? _carContainer,
        Node? _coinContainer, Node? _wallContainer, Node? _boxContainer, Node? _blockerContainer, bool _destroyImmediate)
    {
        foreach (var container in (ReadOnlySpan<Node?>)[_baseContainer, _carContainer, _coinContainer, _wallContainer, _boxContainer, _blockerContainer])
        {
            if (container is null) continue;
            container.DestroyChildren();
            if (_destroyImmediate) foreach (var child in container.Children.ToArray()) child.Detach();
        }
    }

    /// <summary>The turn that looks along a way.</summary>
    public static Quaternion Along(Vector3 way)
    {
        var eye = new Eye { Position = default };
        eye.LookAt(way);
        return eye.Rotation;
    }

    // ---- given

    public static void InitCapture() { }
}

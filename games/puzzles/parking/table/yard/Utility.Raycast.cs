namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

public static partial class Utility
{
    /// <summary>One for each role, so that asking makes nothing new.</summary>
    static readonly Predicate<Body3D>[] wears =
        [.. Enum.GetValues<Tag>().Select(static tag => (Predicate<Body3D>)(body => VuzoVuzovoTag.Of(body)?.HasTag(tag) == true))];

    /// <summary>The nearest thing of that role on the way of a ray, whatever else lies before it.</summary>
    public static bool Raycast(Ray _ray, out Hit3D _raycastHit, float _distance, Tag _desiredTag, bool _debug = false)
    {
        var (physics, end) = (Yard.instance!.Physics, _ray.Origin + _ray.Direction * _distance);
        if (_debug)
        {
            var crossed = new List<Hit3D>();
            physics.Ray(_ray.Origin, end, crossed);
            for (int i = 0; i < crossed.Count; i++) Log.Info($"Name: {i}, {crossed[i].Body.Name}");
        }
        var hit = physics.Ray(_ray.Origin, end, wears[(int)_desiredTag]);
        _raycastHit = hit ?? default;
        return hit is not null;
    }
}

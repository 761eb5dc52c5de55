/*
 * Draws a ground, points and obstacle variants at random, lets Yard.Of build them, and starts over
 * until the hunter can walk to the exact number of guards asked for.
 */
namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Makes levels until one is complete, before anything of it is built.</summary>
public static class LevelMaker
{
    const int tries = 500;

    /// <param name="grounds">how many grounds there are to choose from</param>
    public static (SaveLoad.GameData Level, Yard Yard) Make(Vector2 size, int guards, RadiusData radius, int grounds, Random random)
    {
        for (int i = 1; ; i++)
        {
            var level = new SaveLoad.GameData { groundSpriteIndex = random.Next(0, grounds) };
            level.spawnables = ProceduralLevel.GeneratePoints(new(0, Yard.Bottom + size.Y / 2), radius, size, guards, 50, random) ?? [];
            // Yard.Of counts small and big obstacles separately in this same order, so each
            // variant must be drawn in the order of the points.
            foreach (var point in level.spawnables)
            {
                if (point.Type == SpawnType.OBSTACLE) level.objSmall.Add(random.Next(0, ObstacleShape.Small.Length));
                if (point.Type == SpawnType.OBSTACLE_BIG) level.objBig.Add(random.Next(0, ObstacleShape.Big.Length));
            }
            var yard = Yard.Of(size, level);
            if (yard.IsComplete(guards)) return (level, yard);
            // An empty list, as from a radius not above 0, gives up at once; otherwise the 500th
            // failure does. The caller then gets the incomplete level, perhaps without a hunter.
            if (level.spawnables.Count > 0 && i < tries) continue;
            Log.Error($"No level of {size} with {guards} guards can be made.");
            return (level, yard);
        }
    }
}

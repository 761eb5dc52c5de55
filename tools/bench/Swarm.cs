namespace Zolo.Bench;

using SkiaSharp;
using Zolo.Engine;

/// <summary>Five thousand sprites that move and turn.</summary>
sealed class Swarm : Scene
{
    const int many = 5000;

    protected override void Build(Stage stage)
    {
        var sheet = new SpriteSheet([Pictures.Get("look/signs/star"), Pictures.Get("look/signs/heart")], 32);
        var field = stage.Add(new SpriteField(sheet, many));
        field.Attach(new Motion(field));
    }

    sealed class Motion(SpriteField field) : Component
    {
        protected override void Start()
        {
            for (int i = 0; i < many; i++)
            {
                int taken = field.Take(i % 2, new(World.Random.Next(720), World.Random.Next(1280)));
                field[taken].Colour = i % 3 == 0 ? SKColors.Gold : SKColors.HotPink;
            }
        }

        protected override void Update()
        {
            float passed = World.Delta;
            for (int i = 0; i < many; i++)
            {
                ref var sprite = ref field[i];
                sprite.Rotation += 90 * passed;
                sprite.Place.X += 60 * passed;
                if (sprite.Place.X > 720) sprite.Place.X -= 720;
            }
        }
    }
}

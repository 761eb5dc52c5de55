namespace Zolo.Showcase;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The lit 3D corner: marbles pour into a box and come to rest.</summary>
public sealed class SpaceScene : Scene
{
    public SpaceScene() => Name = "showcase_space";

    protected override void Build(Stage stage)
    {
        stage.Room();
        var physics = new Physics3D();
        var space = new Space { Shadows = (Vector3.Zero, 5) };
        space.Eye.Position = new(0, 1, -20);
        space.Eye.ViewAngle = 28;
        space.Add(Forms.Box(5, 7.6f, 0.3f, 0.14f), new Material(Palette.Of(0xF3D9E8))).At(0, 0, 0.6f);
        space.Add(Forms.Ring(0.3f, 0.09f), new Material(Palette.Of(0xFFC048), Gloss: 0.8f, Metal: 1)).At(-1.6f, 3.1f);
        Wall(-1.6f, 0, 0.35f, 5);
        Wall(1.6f, 0, 0.35f, 5);
        Wall(0, -2.6f, 3.55f, 0.35f);

        var view = stage.Add(new SpaceView(space).Fill());
        view.Attach(new PhysicsClock(physics));
        view.Attach(new Pour(physics, view));

        void Wall(float x, float y, float width, float height)
        {
            space.Add(Forms.Box(width, height, 0.7f, 0.14f), new Material(Palette.Of(0x7B3FC9), Gloss: 0.6f)).At(x, y);
            physics.AddFixed("wall", new(x, y, 0), Shape3D.Box(width, height, 0.7f));
        }
    }

    /// <summary>A marble with every third step, and a plate pinned to the box that counts them.</summary>
    sealed class Pour(Physics3D physics, SpaceView view) : Component
    {
        static readonly SKColor[] colours = [Palette.Of(0xD81F45), Palette.Of(0xFFC928), Palette.Of(0x2459CE), Palette.Of(0x2CCFA2), Palette.Of(0xFF7A1A)];

        readonly Mesh ball = Forms.Ball();
        readonly Label count = Texts.Small("");

        protected override void Start()
        {
            view.Pin(new Plate().Sized(190, 56), () => new(0, -2.6f, -0.4f)).Add(count).At(95, 28);
            Run(All());
        }

        IEnumerator<Wait> All()
        {
            for (int i = 0; i < 110; i++)
            {
                float size = 0.24f + World.Random.NextSingle() * 0.1f;
                var body = physics.AddFree("marble", new(World.Random.NextSingle() - 0.5f, 3.4f, 0), Shape3D.Ball(size / 2));
                body.Freedom = Freedom.Upright;
                view.Space.Add(new Solid(ball, new Material(colours[i % colours.Length], Gloss: 0.9f)).Scaled(size).On(body));
                count.Text = $"{i + 1} marbles";
                yield return Wait.Seconds(0.06);
            }
        }
    }
}

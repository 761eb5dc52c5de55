namespace Zolo.Showcase;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Every widget and effect of the house on one screen, upright or wide: to look at, to press, and to measure.</summary>
public sealed class ShowcaseScene : Scene
{
    public ShowcaseScene() => Name = "showcase";

    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new Image("look/logo").Scaled(0.9f).At(104, 54));
        stage.Add(Texts.Title("Showcase")).Anchored(0.5f, 0).At(0, 56);
        var leave = new LeaveQuestion();
        var purse = stage.Add(new Purse()).Anchored(1, 0).At(-118, 56);

        var effects = new Particles();
        var board = stage.Add(new Board().Fill(28, 104, 28, 24));
        board.Add(new Block("Buttons", ControlBlocks.Buttons()));
        board.Add(new Block("Controls", ControlBlocks.Controls()));
        board.Add(new Block("Texts", TextBlocks.Texts()));
        board.Add(new Block("List", TextBlocks.List()));
        board.Add(new Block("Pictures", PictureBlocks.Images()));
        board.Add(new Block("Motion", PictureBlocks.Motion()));
        board.Add(new Block("Effects", new EffectsBlock(effects, purse)));
        board.Add(new Block("And more", ControlBlocks.More(Visit, leave.Ask)));
        stage.Add(effects);
        stage.Add(leave);
    }

    /// <summary>Opens another scene over this one, with a way back.</summary>
    void Visit(Scene other)
    {
        World.Open(other);
        var hold = Hold();
        other.Root.Add(new RoundButton("back", () => { World.Close(other); hold.Dispose(); })).At(62, 56);
    }

    /// <summary>Sets its blocks in two columns, or four in a wide window.</summary>
    sealed class Board : Node
    {
        protected override void Resized() => Arrange();
        protected override void ChildrenChanged() => Arrange();

        void Arrange()
        {
            if (Children.Count == 0) return;
            int columns = Width > Height ? 4 : 2, rows = (Children.Count + columns - 1) / columns;
            var gap = new Vector2(20, 14);
            var cell = (Size + gap) / new Vector2(columns, rows) - gap;
            float scale = Math.Min(cell.X / Block.Wide, cell.Y / Block.High);
            for (int i = 0; i < Children.Count; i++)
                Children[i].At(new Vector2(i % columns, i / columns) * (cell + gap) + cell / 2).Scaled(scale);
        }
    }

    /// <summary>A heading with its marigold stroke, and what it is about below.</summary>
    sealed class Block : Node
    {
        public const float Wide = 312, High = 270, Head = 40;

        public Block(string heading, Node content) : base(heading)
        {
            Size = new(Wide, High);
            var text = Add(Texts.Quiet(heading));
            text.Pivoted(0, 0.5f).At(2, 12);
            Add(content.Sized(Wide, High - Head)).At(Wide / 2, Head + (High - Head) / 2);
        }

        protected override void Draw(Painter painter) => painter.Rect(2, 28, 26, 3, Palette.Marigold.Light, 1.5f);
    }
}

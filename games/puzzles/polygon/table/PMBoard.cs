namespace PolygonMarge;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The cells with their cards. The one under the card in the hand is lit, and whatever would merge with it wears gold.</summary>
public sealed class PMBoard : Node
{
    public const float Across = 117.3f, CardSize = 141.3f;

    const float reach = 62;

    static readonly Vector2 middle = new(360, 318);

    readonly PMGame game;
    readonly Marks marks;
    readonly Node cards = new("Cards"), numbers = new("Numbers");
    readonly Particles sparks = new();
    readonly Dictionary<PMCell, PMCard> views = [];

    public PMBoard(PMGame game) : base("Board")
    {
        this.game = game;
        Size = new(720, 680);
        Add(new Image("polygon/board")).Fill();
        marks = Add(new Marks(game)).Fill();
        Add(cards).Fill();
        Add(sparks);
        Add(numbers).Fill();
    }

    public PMGame Game => game;

    public static Vector2 PlaceOf(PMCell cell) => middle + cell.Place * Across;

    /// <summary>The cell at a place of this node, filled or not.</summary>
    public PMCell? CellAt(Vector2 place) => game.AllCells.FirstOrDefault(cell => Vector2.Distance(PlaceOf(cell), place) < reach);

    public PMCell? Lit
    {
        get => marks.Lit;
        set => marks.Light(value is { IsFilled: false } ? value : null, game.Current);
    }

    /// <summary>The card comes to lie in its cell.</summary>
    public Awaited Take(PMCard card, PMCell cell)
    {
        Lit = null;
        card.MoveUnder(cards);
        views[cell] = card;
        card.TurnTo(0, 0.15);
        card.ScaleTo(CardSize / card.Width, 0.15);
        return card.MoveTo(PlaceOf(cell), 0.15).Ease(Ease.OutCubic);
    }

    /// <summary>The group slides into its root and becomes one card of the next number.</summary>
    /// <param name="link">how many merges came before it</param>
    public IEnumerator<Wait> Show(PMMerge merge, int link)
    {
        var place = PlaceOf(merge.Root);
        foreach (var cell in merge.Group)
        {
            if (cell == merge.Root || !views.Remove(cell, out var card)) continue;
            card.MoveTo(place, 0.2).Ease(Ease.InCubic).Then(card.Destroy);
        }
        yield return Wait.Seconds(0.2);
        AudioManager.instance?.PlayLink("right", 0.9f, link);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        views[merge.Root].Number = merge.Number;
        views[merge.Root].ToFront();
        views[merge.Root].Punch(0.25f);
        sparks.Burst(Spray.Sparks, place);
        numbers.Rise(Texts.Big($"+{merge.Score}", 52), place - new Vector2(0, 50));
        yield return Wait.Seconds(0.3);
    }

    /// <summary>The hollows, the lit one, and golden rims.</summary>
    sealed class Marks(PMGame game) : Node("Marks")
    {
        static readonly Picture empty = Pictures.Get("polygon/cell-empty"), lit = Pictures.Get("polygon/cell-highlight");
        static readonly Picture rim = Pictures.Drawn(":polygon rim", 180, 180, static canvas =>
        {
            using var outline = new SKPathBuilder();
            for (int i = 0; i < 6; i++)
            {
                float angle = i * MathF.PI / 3;
                var corner = new SKPoint(90 + 76 * MathF.Sin(angle), 90 - 76 * MathF.Cos(angle));
                if (i == 0) outline.MoveTo(corner);
                else outline.LineTo(corner);
            }
            outline.Close();
            using var path = outline.Detach();
            using var glow = new SKPaint { IsAntialias = true, Color = Palette.Gold, StrokeJoin = SKStrokeJoin.Round,
                StrokeWidth = 10, Style = SKPaintStyle.StrokeAndFill, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6) };
            canvas.DrawPath(path, glow);
            glow.MaskFilter = null;
            canvas.DrawPath(path, glow);
        });

        const double startsAfter = 0.25;

        IReadOnlyList<PMCell> group = [];

        public PMCell? Lit { get; private set; }

        public void Light(PMCell? cell, int number)
        {
            if (Lit == cell) return;
            Lit = cell;
            group = cell is not null && game.GroupAt(cell, number) is { Count: >= 3 } found ? found : [];
        }

        /// <summary>At the start the hollows spring up one after the other. Cards can be placed meanwhile.</summary>
        float Grown(int cell)
        {
            return Easing.At(Ease.OutElastic, Math.Clamp((float)(Scene!.Now - startsAfter - cell * 0.04) / 0.9f, 0, 1));
        }

        protected override void Draw(Painter painter)
        {
            for (int i = 0; i < game.AllCells.Count; i++)
                if (game.AllCells[i] is { IsFilled: false } cell && Grown(i) is > 0 and var grown) Centred(painter, empty, cell, CardSize * grown, 0.47f);
            foreach (var cell in group) if (cell != Lit) Centred(painter, rim, cell, 152, 0.5f);
            if (Lit is not null) Centred(painter, lit, Lit, CardSize * 1.1f, 0.47f);
        }

        static void Centred(Painter painter, Picture art, PMCell cell, float size, float height)
        {
            var place = PlaceOf(cell);
            painter.Picture(art, SKRect.Create(place.X - size / 2, place.Y - size * height, size, size));
        }
    }
}

namespace TwentyNine;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The trump card over the table: an empty place, then a back, then the suit. Whoever may ask for it presses it.</summary>
public sealed class TrumpPlace : Button
{
    static readonly Vector2 home = new(360, 93), wideHome = new(806, 408), aloft = new(360, 500), wideAloft = new(640, 262);

    readonly Image back = new((Picture?)null, "Trump back"), glow = new("cards/glow-playable", "Trump glow");
    readonly Node face = new("Trump face");
    readonly Image sign = new((Picture?)null, "Trump sign"), joker = new("cards/joker-red", "Joker");
    readonly Node empty = new EmptyPlace();
    Action? ask;
    TimedStep? peek;
    bool isOwn, isLifted;

    public TrumpPlace() : base("Trump card")
    {
        this.Sized(98, 137).At(home).Wide(wideHome);
        Add(empty).Fill();
        Add(glow).Sized(98 * 1.2f, 137 * 1.14f).At(Size / 2).Hidden();
        foreach (var side in (Node[])[face, back]) Add(side).Sized(98, 137).At(Size / 2).Hidden();
        face.Add(new CardPaper()).Fill();
        face.Add(sign).Sized(82, 82).At(Size / 2);
        face.Add(joker).Sized(98, 137).At(Size / 2);
        Enabled = false;
        Clicked = Press;
    }

    /// <summary>The player may ask for the trump now.</summary>
    public bool IsOffered => ask is not null;

    /// <summary>The player has chosen this trump, and may look at it while nobody else does.</summary>
    public bool IsOwn { set { isOwn = value; Allow(); } }

    Vector2 Home => Scene!.Root.IsWide ? wideHome : home;
    Vector2 Aloft => Scene!.Root.IsWide ? wideAloft : aloft;

    bool IsThere => back.Active || face.Active;

    public void Clear()
    {
        Withdraw();
        IsOwn = false;
        this.StopMotion();
        back.Art ??= CardBuilder.instance!.cardBackImage;
        (Position, Scale, isLifted) = (Home, Vector2.One, false);
        back.Active = face.Active = false;
        empty.Active = true;
    }

    public void AssignTrumpCard(TNCardType trump, bool isShown)
    {
        peek?.Stop();
        bool appears = !IsThere;
        Draw(trump);
        (back.Active, face.Active, empty.Active) = (!isShown, isShown, false);
        back.Scale = face.Scale = Vector2.One;
        if (appears) this.PopIn();
        Allow();
    }

    void Allow() => Enabled = ask is not null || (isOwn && back.Active);

    void Press()
    {
        if (ask is not { } asked) { Peek(); return; }
        Withdraw();
        asked();
    }

    /// <summary>Turns it up for its owner for a moment, as a seventh card that lies aside.</summary>
    void Peek()
    {
        if (!back.Active) return;
        peek = Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(Turn(back, face));
            yield return Wait.Seconds(2);
            yield return Wait.For(Turn(face, back));
            Allow();
        }
    }

    static IEnumerator<Wait> Turn(Node from, Node to)
    {
        from.ScaleTo(new Vector2(0, 1), 0.12).Ease(Ease.InCubic);
        yield return Wait.Seconds(0.12);
        (from.Active, to.Active, from.Scale, to.Scale) = (false, true, Vector2.One, new(0, 1));
        to.ScaleTo(1, 0.13).Ease(Ease.OutCubic);
        yield return Wait.Seconds(0.13);
    }

    void Draw(TNCardType trump)
    {
        joker.Active = trump == TNCardType.NONE;
        sign.Active = !joker.Active;
        if (sign.Active) sign.Art = Pictures.Get("cards/trump-" + trump.ToString().ToLowerInvariant());
    }

    /// <summary>Lets the player ask for it.</summary>
    public void Offer(Action ask)
    {
        (this.ask, glow.Active) = (ask, true);
        Allow();
        glow.Opacity = 1;
        glow.FadeTo(0.3f, 0.5).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        this.ScaleTo(1.08f, 0.5).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
    }

    public void Withdraw()
    {
        if (ask is null) return;
        (ask, glow.Active) = (null, false);
        Allow();
        glow.StopMotion();
        this.StopMotion();
        Scale = Vector2.One;
    }

    /// <summary>Flies over the table, turns, and goes back to its place.</summary>
    public IEnumerator<Wait> Reveal(TNCardType trump, Action turned)
    {
        Withdraw();
        AssignTrumpCard(trump, isShown: false);
        isLifted = true;
        this.MoveTo(() => Aloft, 0.35).Ease(Ease.InOutCubic);
        this.ScaleTo(2.3f, 0.35).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.45);
        back.ScaleTo(new Vector2(0, 1), 0.14).Ease(Ease.InCubic);
        yield return Wait.Seconds(0.15);
        AssignTrumpCard(trump, isShown: true);
        face.Scale = new(0, 1);
        face.ScaleTo(1, 0.2).Ease(Ease.OutBack);
        turned();
        yield return Wait.Seconds(1.3);
        isLifted = false;
        this.MoveTo(() => Home, 0.35).Ease(Ease.InOutCubic);
        this.ScaleTo(1, 0.35);
        yield return Wait.Seconds(0.35);
    }

    /// <summary>The window may have turned while it lies over the table.</summary>
    public void StayAloft()
    {
        if (isLifted) Position = Aloft;
    }

    sealed class CardPaper : Surface
    {
        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            canvas.Shadow(Brush.Box(3, 0, width - 6, height), 9, 6, 5, 0.4f);
            canvas.Fill(Brush.Box(0, 2, width, height - 2), 9, Palette.Of(0xCBAA80));
            canvas.Fill(Brush.Box(0, 0, width, height - 2), 9, [SKColors.White, Palette.Of(0xFFF6E4)]);
        }
    }

    sealed class EmptyPlace : Surface
    {
        public EmptyPlace() => Add(new Label("?", 54, 800, Palette.Gold)).At(49, 68);

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            using var dashes = SKPathEffect.CreateDash([9, 6], 0);
            using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke,
                StrokeWidth = 2.5f, Color = Palette.Gold.Fade(0.8f), PathEffect = dashes };
            var box = Brush.Box(1.5f, 1.5f, width - 3, height - 3);
            canvas.Fill(box, 9, Palette.Inset.Fade(0.42f));
            canvas.DrawRoundRect(box, 9, 9, line);
        }
    }
}

namespace TicTacToe;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>A cross or a circle that draws itself, stroke by stroke.</summary>
public sealed class TTTGamePiece : Node
{
    public const float Side = 280;
    const double tweenTime = 0.3;

    static readonly Picture cross = Pictures.Get("tictactoe/cross"), circle = Pictures.Get("tictactoe/circle");
    static readonly Pen crossPen = new(ToneOf(SYMBOLS.CROSS), new(-4, -8)), circlePen = new(ToneOf(SYMBOLS.CIRCLE), new(0, -9));

    float filled;

    public TTTGamePiece()
    {
        Size = new(Side, Side);
        TakesInput = false;
    }

    public SYMBOLS sym { get; private set; } = SYMBOLS.NOT_ANYTHING;

    public static Picture? PictureOf(SYMBOLS symbol) => symbol switch { SYMBOLS.CROSS => cross, SYMBOLS.CIRCLE => circle, _ => null };

    /// <summary>Crosses are ruby, circles are sky.</summary>
    public static PlayerTone ToneOf(SYMBOLS symbol) => Palette.Players[symbol == SYMBOLS.CROSS ? 0 : 2];

    public static Side SideOf(SYMBOLS symbol) => new(symbol == SYMBOLS.CROSS ? "Cross" : "Circle", ToneOf(symbol).Main, PictureOf(symbol));

    /// <summary>Draws the symbol at a place.</summary>
    public void Initiate(SYMBOLS symbol, Vector2 position)
    {
        Clear();
        sym = symbol;
        Position = position;
        this.Tween(tweenTime, t => filled = t).Ease(symbol == SYMBOLS.CROSS ? Ease.Linear : Ease.InOutSine);
    }

    /// <summary>Shows the finished symbol at once.</summary>
    public void Show(SYMBOLS symbol)
    {
        Clear();
        (sym, filled) = (symbol, 1);
    }

    public void Clear()
    {
        this.StopMotion();
        (sym, filled, Opacity, Scale) = (SYMBOLS.NOT_ANYTHING, 0, 1, Vector2.One);
    }

    public void FadeOut() => this.FadeTo(0, 0.3);

    protected override void Draw(Painter painter)
    {
        if (filled >= 1) painter.Picture(PictureOf(sym), new SKRect(0, 0, Side, Side));
        else if (filled > 0 && sym == SYMBOLS.CROSS) crossPen.Draw(painter, Stroke);
        else if (filled > 0 && sym == SYMBOLS.CIRCLE) circlePen.Draw(painter, Turn);
    }

    /// <summary>The second stroke begins when the first is done.</summary>
    void Stroke(SKCanvas canvas, SKPaint paint)
    {
        float first = Math.Min(1, filled * 2) * 162, second = (filled * 2 - 1) * 162;
        canvas.DrawLine(59, 59, 59 + first, 59 + first, paint);
        if (second > 0) canvas.DrawLine(221, 59, 221 - second, 59 + second, paint);
    }

    void Turn(SKCanvas canvas, SKPaint paint) => canvas.DrawArc(SKRect.Create(54, 54, 172, 172), -90, 360 * filled, false, paint);

    /// <summary>A thick line of enamel: its lip below, its colour, a light on top.</summary>
    sealed class Pen(PlayerTone tone, Vector2 light)
    {
        readonly SKPaint lip = Line(42, tone.Dark, tone.Dark), body = Line(42, tone.Light, tone.Main, tone.Main),
            shine = Line(9, Brush.White(0.8f), Brush.White(0.12f));

        static SKPaint Line(float width, params SKColor[] colours) => new()
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round,
            Shader = SKShader.CreateLinearGradient(new(0, 36), new(0, 244), colours, null, SKShaderTileMode.Clamp),
        };

        public void Draw(Painter painter, Action<SKCanvas, SKPaint> line)
        {
            Layer(lip, new(0, 8));
            Layer(body, Vector2.Zero);
            Layer(shine, light);

            void Layer(SKPaint paint, Vector2 offset)
            {
                paint.Color = painter.Shade(SKColors.White);
                painter.Canvas.Save();
                painter.Canvas.Translate(offset.X, offset.Y);
                line(painter.Canvas, paint);
                painter.Canvas.Restore();
            }
        }
    }
}

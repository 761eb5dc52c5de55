using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

namespace Connect4;

/// <summary>The colour that a side plays, and its piece.</summary>
public sealed record C4Side(Picture Piece, SKColor Colour)
{
    public static readonly C4Side Red = new(Pictures.Get("connectfour/piece-ruby"), Palette.Players[0].Main);
    public static readonly C4Side Yellow = new(Pictures.Get("connectfour/piece-sun"), Palette.Players[1].Main);
}

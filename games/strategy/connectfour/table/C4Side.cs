namespace Connect4;

using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The two colours.</summary>
public static class C4Side
{
    public static readonly Side Red = new("Red", Palette.Players[0].Main, Pictures.Get("connectfour/piece-ruby"));
    public static readonly Side Yellow = new("Yellow", Palette.Players[1].Main, Pictures.Get("connectfour/piece-sun"));
}

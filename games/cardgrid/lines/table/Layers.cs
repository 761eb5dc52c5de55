namespace Zolo.CardLines;

/// <summary>What rises above the table while a line is shown, the lowest first.</summary>
static class Layers
{
    public const int Darkness = 1, Light = 2, Cells = 3, Cards = 4, Words = 5, Held = 6;
}

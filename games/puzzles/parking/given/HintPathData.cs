namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;

/// <summary>A way to show as a hint. No level has one.</summary>
public sealed record HintPathData(List<Vector3> pathPositions, SKColorF pathColor);

namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>How a node appears.</summary>
public partial class Node
{
    bool drawsComponents;

    /// <summary>Fades the node and its children as one picture; without it each fades by itself, which is cheaper.</summary>
    public bool FadesAsOne { get; set; }

    /// <summary>Draws the node's own picture; (0, 0) is its upper left corner.</summary>
    protected virtual void Draw(Painter painter) { }

    /// <summary>Draws over the children: a gloss, a rim.</summary>
    protected virtual void DrawOver(Painter painter) { }

    /// <summary>Everything below it lies inside its rectangle (shadows aside), so it is skipped while scrolled out of sight.</summary>
    public bool IsSelfContained { get; set; }

    internal float OpacityInTree => Opacity * (Parent?.OpacityInTree ?? 1);

    internal void Render(Painter painter, bool lifted)
    {
        if (!activeSelf || Opacity <= 0 || (layer > 0 && !lifted)) return;
        var (outerMatrix, outerAlpha) = (painter.Matrix, painter.Alpha);
        var matrix = LocalMatrix * outerMatrix;
        float alpha = outerAlpha * Math.Min(1, Opacity);
        painter.Enter(matrix, alpha);
        if (IsSelfContained && painter.IsOutside(DrawnBounds))
        {
            painter.Enter(outerMatrix, outerAlpha);
            return;
        }
        bool asOne = FadesAsOne && alpha < 1, saved = Clips || asOne;
        if (Clips) painter.BeginClip(size, ClipRadius);
        if (asOne) { painter.BeginLayer(DrawnBounds); alpha = 1; }

        try
        {
            Draw(painter);
            if (drawsComponents)
                for (int i = 0; i < components.Count; i++)
                    if (components[i].running) components[i].CallDraw(painter);
        }
        catch (Exception problem) { Recover(painter, matrix, alpha, problem); }
        for (int i = 0; i < children.Count; i++) children[i].Render(painter, lifted: false);
        if (saved || children.Count > 0) painter.Enter(matrix, alpha);
        try { DrawOver(painter); }
        catch (Exception problem) { Recover(painter, matrix, alpha, problem); }

        if (asOne) painter.EndLayer();
        if (Clips) painter.EndClip();
        painter.Enter(outerMatrix, outerAlpha);
    }

    bool hasComplained;

    /// <summary>What cannot be drawn is missing; everything else still shows.</summary>
    void Recover(Painter painter, in Matrix3x2 matrix, float alpha, Exception problem)
    {
        painter.Recover();
        painter.Enter(matrix, alpha);
        if (!hasComplained) Log.Error($"{Path} cannot be drawn: {problem}");
        hasComplained = true;
    }

    /// <summary>Where the node and its children may draw, for fading as one; wide enough for shadows.</summary>
    protected virtual SKRect DrawnBounds => new(-80, -80, size.X + 80, size.Y + 80);
}

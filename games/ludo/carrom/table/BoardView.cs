namespace CARROM;

using System.Numerics;
using Zolo.Engine;

/// <summary>The board as it is seen: its pucks follow the physics, fall into the pockets and come back.</summary>
public sealed class BoardView : Node
{
    static readonly Spray sparks = Spray.Sparks with { Gravity = 0 };

    readonly Node[] pockets;
    readonly Particles effects = new();
    readonly Node ground = new Node("Ground").Fill(), pucks = new("Pucks");
    readonly Dictionary<Pawn, Disc> discs = [];
    FlatSpace space = null!;

    public BoardView() : base("Board")
    {
        this.Sized(Measures.Drawing, Measures.Drawing);
        Pivot = Measures.Middle / Size;
        Add(new Image("carrom/board")).Fill();
        // What has fallen lies under the board: a pocket shows only what is in its hole.
        pockets = [.. Measures.Pockets.Select(place => Add(new Node("Pocket") { Clips = true, ClipRadius = Measures.PocketRadius })
            .Sized(2 * Measures.PocketRadius, 2 * Measures.PocketRadius).At(OnDrawing(place)))];
        Add(ground);
        Add(pucks).Fill();
        Add(effects);
    }

    /// <summary>Lays something on the wood, under the pucks.</summary>
    public void LayUnder(Node mark) => ground.Add(mark);

    internal static Vector2 OnDrawing(Vector2 place) => Measures.Middle + new Vector2(place.X, -place.Y);

    public void Lay(CarromBoard board, FlatSpace space)
    {
        this.space = space;
        foreach (var pawn in board.Pawns)
        {
            var disc = discs[pawn] = pucks.Add(new Disc(Disc.ArtOf(pawn.Type), Measures.PuckWidth)).Named($"Puck {pawn.Id}");
            space.Bind(pawn.Body, disc);
            disc.PopIn().After(0.02 * pawn.Id);
        }
        board.Potted += (pawn, pocket) =>
        {
            space.Release(discs[pawn]);
            Fall(discs[pawn], pocket, 0.8);
        };
        board.Returned += PutBack;
    }

    /// <summary>A piece drops into a pocket, rattles there and is gone.</summary>
    public void Fall(Disc disc, Vector2 pocket, double seconds)
    {
        var hole = pockets[Array.IndexOf(Measures.Pockets, pocket)];
        effects.Burst(sparks, hole.Position);
        disc.StopMotion();
        disc.MoveUnder(hole);
        (disc.HasShadow, disc.Opacity, disc.Scale) = (false, 1, Vector2.One);
        disc.MoveTo(hole.Size / 2, 0.16);
        disc.ScaleTo(0.9f, 0.16);
        disc.FadeTo(0.5f, seconds);
        disc.Tween(seconds, t => disc.Rotation = 20 * MathF.Sin(t * 4 * MathF.PI) * (1 - t)).Ease(Ease.Linear).Then(() => disc.Active = false);
    }

    /// <summary>Takes a fallen piece out of its pocket, also while it still rattles.</summary>
    public static void LiftOut(Disc disc, Node home)
    {
        disc.StopMotion();
        disc.MoveUnder(home, keepPlace: false);
        (disc.Active, disc.HasShadow, disc.Opacity, disc.Rotation, disc.Scale) = (true, true, 1, 0, Vector2.One);
    }

    void PutBack(Pawn pawn)
    {
        var disc = discs[pawn];
        LiftOut(disc, pucks);
        space.Bind(pawn.Body, disc);
        disc.PopIn();
    }
}

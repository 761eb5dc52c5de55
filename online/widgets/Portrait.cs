namespace Zolo.Online;

using Zolo.Engine;

/// <summary>A player's picture in a brass ring. One of any shape fills the round; without one it shows a placeholder.</summary>
public sealed class Portrait : Node
{
    public Portrait(float radius, Picture? face = null) : base("Portrait")
    {
        Size = new(2 * radius);
        float ring = 2.18f * radius;   // the ring's drawing has a margin
        Round = Add(new Node("Round") { Clips = true, ClipRadius = 0.4f * ring }).Sized(0.8f * ring, 0.8f * ring).At(Size / 2);
        Face = Round.Add(new Image((Picture?)null, "Face") { Covers = true }.Fill());
        Add(new Image("table/seat/ring-brass", "Ring")).Sized(ring, ring).At(Size / 2);
        Show(face);
    }

    public static Picture Unknown => Pictures.Get("online/faces/unknown");

    /// <summary>What the ring lies round.</summary>
    public Node Round { get; }
    public Image Face { get; }

    public void Show(Picture? face) => Face.Art = face ?? Unknown;
}

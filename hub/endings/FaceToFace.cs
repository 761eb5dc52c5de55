namespace ZoloKit.UI;

using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>For the end panel: two who have played against each other, between them the score and how the player feels.</summary>
public sealed class FaceToFace : Node
{
    const float face = 132, width = 484;

    /// <param name="winner">0 or 1, -1 for a draw</param>
    public FaceToFace(Ranked left, Ranked right, int winner, string feeling) : base("Face to face")
    {
        Size = new(width, 206);
        AddSeat(left, 84, winner == 0, winner == 1);
        AddSeat(right, width - 84, winner == 1, winner == 0);
        bool isScored = left.Score.Length > 0;
        Add(new Image("hub/emoji/" + feeling)).Sized(112, 112).At(width / 2, isScored ? 62 : 100);
        if (isScored) Add(new Label($"{left.Score} : {right.Score}", 48, 800, Palette.Plum) { Fits = true }).Sized(152, 64).At(width / 2, 154);
    }

    void AddSeat(Ranked seat, float x, bool hasWon, bool hasLost)
    {
        var holder = Add(new Node(seat.Name)).Sized(168, Height).At(x, Height / 2).Scaled(hasLost ? 0.88f : 1);
        float middle = 34 + face / 2;
        holder.Add(new Image(seat.Face, "Face") { Clips = true, ClipRadius = face / 2 }).Sized(face - 14, face - 14).At(84, middle);
        holder.Add(new SeatRing { Colour = seat.Colour }).Sized(face, face).At(84, middle);
        if (hasWon) holder.Add(new Image("look/signs/crown", "Top score") { Colour = Palette.Of(0xF0A21C) }).Sized(64, 64).At(84, 14);
        if (seat.Badge is not null) holder.Add(new Image(seat.Badge, "Badge")).Sized(42, 42).At(84 + face * 0.38f, middle + face * 0.38f);
        holder.Add(new Label(seat.Name, 26, 700, Palette.Plum) { IsForeign = true, Fits = true }).Sized(168, 34).At(84, Height - 16);
    }
}

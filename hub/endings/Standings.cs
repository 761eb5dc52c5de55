namespace ZoloKit.UI;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>A seat in the order of a result.</summary>
/// <param name="Score">as it is written; none where only the order counts</param>
public sealed record Ranked(string Name, string Score = "", Picture? Face = null)
{
    /// <summary>The player at this screen; the line stands out.</summary>
    public bool IsOwn { get; init; }

    /// <summary>Wears the crown. By default whoever has the first score.</summary>
    public bool? IsBest { get; init; }

    /// <summary>It was still playing when the match ended: its line has no number.</summary>
    public bool HasNoPlace { get; init; }

    /// <summary>The sign that the seat has played with.</summary>
    public Picture? Badge { get; init; }

    /// <summary>The ring round its face.</summary>
    public SKColor Colour { get; init; } = SeatRing.Brass;
}

/// <summary>For the end panel: everybody's rank, the best first.</summary>
public sealed class Standings : Node
{
    const float gap = 8;

    public Standings(IReadOnlyList<Ranked> seats, float width = 484, float line = 76) : base("Standings")
    {
        Size = new(width, seats.Count * (line + gap) - gap);
        int rank = 0;
        for (int i = 0; i < seats.Count; i++)
        {
            // Who has the same shares the rank, but not with a winner who was told apart.
            if (i == 0 || seats[i].Score == "" || seats[i].Score != seats[i - 1].Score || (rank == 1 && seats[i].IsBest == false)) rank = i + 1;
            Add(new Line(seats[i], rank, width, line)).At(width / 2, i * (line + gap) + line / 2);
        }
    }

    sealed class Line : Node
    {
        readonly bool isOwn;

        public Line(Ranked seat, int rank, float width, float high) : base("Rank " + rank)
        {
            Size = new(width, high);
            float middle = high / 2, face = high - 14;
            if (isOwn = seat.IsOwn) Add(new Plate { Radius = 24 }).Fill();
            SKColor ink = seat.IsOwn ? Palette.Ivory : Palette.Plum;
            if (seat.IsBest ?? rank == 1)
                Add(new Image("look/signs/crown", "Top score") { Colour = seat.IsOwn ? Palette.Gold : Palette.Of(0xE08A10) }).Sized(44, 44).At(38, middle);
            else if (!seat.HasNoPlace) Add(new Label(rank.ToString(CultureInfo.InvariantCulture), 30, 800, ink)).At(38, middle);

            float left = 74;
            if (seat.Face is not null)
            {
                Add(new Image(seat.Face, "Face") { Clips = true, ClipRadius = face / 2 }).Sized(face - 8, face - 8).At(left + face / 2, middle);
                Add(new SeatRing { Colour = seat.Colour }).Sized(face, face).At(left + face / 2, middle);
                left += face + 14;
            }
            float end = width - 24;
            if (seat.Score.Length > 0)
            {
                Add(new Label(seat.Score, 34, 800, seat.IsOwn ? Palette.Gold : Palette.Plum) { Align = Align.Right, Fits = true })
                    .Sized(130, 44).At(end - 65, middle);
                end -= 138;
            }
            if (seat.Badge is not null)
            {
                Add(new Image(seat.Badge, "Badge")).Sized(40, 40).At(end - 20, middle);
                end -= 48;
            }
            Add(new Label(seat.Name, 27, 700, ink) { IsForeign = true, Align = Align.Left, Fits = true }).Sized(end - left, 38).At((left + end) / 2, middle);
        }

        protected override void Draw(Painter painter)
        {
            if (!isOwn) painter.Rect(0, 0, Width, Height, Palette.Of(0xB9742C).Fade(0.13f), 24);
        }
    }
}

namespace ZoloUI;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using static Zolo.Look.Brush;

/// <summary>
/// One player's badge in a board game: face, name, a word on what they are doing, the sign they play with, their score.
/// Its rim lights up when it is their turn.
/// </summary>
public sealed class BoardGameProfile : Button
{
    public static readonly SKColor OnTurn = Palette.Gold, Waiting = Palette.Gold.WithAlpha(0);

    /// <summary>What a plate says once its place is known.</summary>
    public static readonly IReadOnlyList<string> Places = ["1st", "2nd", "3rd", "4th"];

    float face = 100;

    readonly Plate plate = new() { Radius = 46 };
    readonly Rim border = new();
    readonly Node picture = new("Face"), indicator = new("Indicator"), score = new Inset { Radius = 16 };
    readonly Image profileImage = new(Faces.You.Picture);
    readonly SeatRing ring = new();
    readonly Image sign = new(), badge = new();
    readonly Label nameText = new("", 28, 700) { IsForeign = true, Fits = true }, noteText = Texts.Quiet(""), scoreText = new("0", 34, 800, Palette.Gold);
    readonly ThinkingBubble thinking = new() { Active = false };
    bool isLeft = true, isPlaced;

    public BoardGameProfile(string name) : base(name)
    {
        Clicked = () => OnProffileButtonClicked?.Invoke();
        Add(plate);
        Add(border);
        Add(picture).Sized(face, face);
        picture.Add(profileImage).Fill(8, 8, 8, 8);
        picture.Add(ring).Fill();
        picture.Add(badge).Sized(34, 34);
        Add(nameText);
        Add(noteText);
        Add(thinking);
        Add(indicator).Sized(56, 56).Add(sign).Fill();
        Add(score).Sized(72, 60).Add(scoreText).At(36, 30);
    }

    public Action? OnProffileButtonClicked { get; set; }

    // What it shows now, for whoever shows it again.
    public string PlayerName => nameText.Text;
    public Picture? FacePicture => profileImage.Art;
    public Picture? Badge => badge.Art;
    public SKColor Colour => ring.Colour;
    /// <summary>None where the plate has no score.</summary>
    public string Score => score.Active ? scoreText.Text : "";

    /// <summary>The face is at the left end.</summary>
    public bool IsLeft => isLeft;

    /// <summary>Shows or hides the sign of a computer player who is thinking.</summary>
    public bool IsThinking { get => thinking.Active; set { thinking.Active = value; Arrange(); } }

    public void SetProfile(Picture? sprite, bool isDefault) => profileImage.Art = isDefault ? Faces.You.Picture : sprite;

    public void SetName(string name)
    {
        Log.Info("SetName  :  " + name);
        nameText.Text = name;
        Arrange();
    }

    /// <summary>A word under the name, such as "Your turn"; nothing takes it away.</summary>
    public void SetNote(string note)
    {
        noteText.Text = note;
        Arrange();
    }

    public void SetScore(string score) => scoreText.Text = score;

    public void SetBorderColor(SKColor color)
    {
        border.StopMotion();
        border.Tween(() => border.Colour, colour => border.Colour = colour, color, 0.2);
    }

    /// <summary>The player's colour; it is worn by the ring round the face.</summary>
    public void SetIndicatorColor(SKColor color, bool isAcive) => ring.Colour = color;

    /// <summary>The piece that the player plays with.</summary>
    public void SetIndicator(Picture? piece)
    {
        sign.Art = piece;
        Arrange();
    }

    /// <summary>A small sign on the face, so that players differ without their colours.</summary>
    public void SetBadge(Picture? sign) => badge.Art = sign;

    /// <summary>What the player has gathered, such as pieces at home: at the end of a long plate, under the name on a short one.</summary>
    public Node? Count { get; set { field = value; Add(value!); Arrange(); } }

    /// <summary>Room at the end of the plate that something else has taken, such as a die; name and count make way.</summary>
    public float Lent
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Arrange();
        }
    }

    /// <summary>A clock round the face.</summary>
    public Node? Clock
    {
        get;
        set
        {
            field = value;
            Add(value!).TakesInput = false;
            picture.ToFront();
            Arrange();
        }
    }

    /// <summary>Shows a sign below the name and the note.</summary>
    public void AddUnderName(Node sign)
    {
        underName = Add(sign);
        Arrange();
    }

    Node? underName;

    /// <summary>Puts the badge where a table wants it; the face fits its height.</summary>
    internal void Place(float left, float top, float width, float height, bool isLeft)
    {
        isPlaced = true;
        (face, this.isLeft, plate.Radius) = (height - 4, isLeft, height / 2);
        Size = new(width, height);
        Position = new Vector2(left, top) + Size / 2;
        Arrange();
    }

    public void ScoreSetActive(bool isActive) { score.Active = isActive; Arrange(); }
    public void IndicatorSetActive(bool isAcive) { indicator.Active = isAcive; Arrange(); }

    /// <summary>Lays the badge out for the left side, the face first, or for the right one, the other way round.</summary>
    public void IsLeftSide(bool isLeft)
    {
        this.isLeft = isLeft;
        Arrange();
    }

    protected override void Resized() => Arrange();

    void Arrange()
    {
        if (scoreText is null) return;
        float middle = Height / 2;
        plate.Size = border.Size = Size;
        plate.Position = border.Position = Size / 2;
        picture.Size = new(face, face);
        picture.Position = Side(face / 2, middle);
        if (Clock is not null) (Clock.Size, Clock.Position) = (new(face * 1.316f), picture.Position);
        badge.Position = new(isLeft ? face - 14 : 14, face - 14);
        bool isShort = Width < 400, counted = isShort && Count is not null;
        bool isSigned = underName is { Active: true } && underName.Parent == this, hasRoom = !isSigned || Height > 100;   // for a third line
        bool noted = hasRoom && (noteText.Text.Length > 0 || counted || (isPlaced && IsThinking));
        if (Count is not null)
        {
            float fits = counted ? Math.Min(1, (Width - face - 44 - Lent) / Count.Width) : 1;
            Count.Scale = new(fits);
            Count.Position = counted ? Side(face + 20 + Count.Width * fits / 2, middle + 20) : Side(Width - 22 - Lent - Count.Width / 2, middle);
        }
        noteText.Active = hasRoom && !counted && !(isPlaced && IsThinking);
        float room = Math.Max(0, Width - face - 44 - Lent - Signs - (Count is null || counted ? 0 : Count.Width + 12));
        nameText.Longest = room;
        float noteShrunk = Math.Min(1, room / Math.Max(1, noteText.Width));
        noteText.Scale = new(noteShrunk);
        // A sign below them moves both up.
        nameText.Position = Side(face + 20 + nameText.Width / 2, noted && isSigned ? middle - 31 : isSigned ? middle - 19 : noted ? middle - 15 : middle);
        noteText.Position = Side(face + 20 + noteText.Width * noteShrunk / 2, isSigned ? middle - 5 : middle + 18);
        if (isSigned) underName!.Position = Side(face + 14 + underName.Width / 2, noted ? middle + 27 : middle + 18);
        // At a table it takes the place of the note, or stands beside the sign: the end of the plate may hold a tray.
        thinking.Size = isPlaced ? new(60, 39) : new(96, 62);
        thinking.Position = !isPlaced ? Side(face + 20 + nameText.Width + 72, middle)
            : isSigned ? Side(face + 52 + underName!.Width, underName.Y - 2)
            : Side(face + 50, middle + 21);
        thinking.Mirrored = !isLeft;
        score.Position = Side(Width - 56, middle);
        indicator.Position = Side(Width - (score.Active ? 132 : 52), middle);
    }

    /// <summary>What score and sign take of the end of the plate. A game may have put a sign of its own into the indicator.</summary>
    float Signs => indicator.Active && (sign.Art is not null || indicator.Children.Count > 1) ? score.Active ? 148 : 68 : score.Active ? 80 : 0;

    Vector2 Side(float along, float down) => new(isLeft ? along : Width - along, down);

    /// <summary>A glowing line round the plate.</summary>
    sealed class Rim : Node
    {
        const float reach = 40;

        Picture? glow;

        public SKColor Colour { get; set; } = Waiting;

        protected override void Resized() => glow = Glow(Width, Height);

        protected override void Draw(Painter painter)
        {
            if (Colour.Alpha > 0) painter.Picture(glow, new SKRect(-reach, -reach, Width + reach, Height + reach), Colour);
        }

        static Picture Glow(float width, float height) => Pictures.Drawn($":badge glow {width:0}x{height:0}", width + 2 * reach, height + 2 * reach, canvas =>
        {
            var box = Box(reach, reach, width, height);
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Outer, 9);
            using var glow = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = White(0.75f) };
            canvas.DrawRoundRect(box, height / 2, height / 2, glow);
            canvas.Rim(box, height / 2, 4, [SKColors.White, SKColors.White]);
        });
    }

    // ---- given

    /// <summary>The factor that brings a place to the side of its badge.</summary>
    public static float GetOffsetPosX(float posX, bool isLeft) => posX < 0 == isLeft ? -1 : 1;
}
